namespace Quadrille.Game.Modes.Duel;

/// <summary>A song of the duel list: its play button first asks who sings on which side. A duel has no high score.</summary>
public sealed class TwoDuelistSongUI : SongUI
{
    public override void SetInfo(int number, Song shown, int stars, int adsLeft, bool isFavorite, bool isUnlocked, int totalAds)
    {
        base.SetInfo(number, shown, stars, adsLeft, isFavorite, isUnlocked, totalAds);
        highScore.Object.SetActive(false);
    }

    /// <summary>Starts the duel with what the row says.</summary>
    public void StartPlaySong(Song wanted) => base.LaunchSong(wanted);

    protected override void LaunchSong(Song wanted) => TwoDuelistSongUIDetail.ins!.Show(this, wanted);
}
