namespace Quadrille.Game.Modes.Duel;

/// <summary>A song of the duel list: before the play comes the question who sings on which side. A duel has no high score.</summary>
public sealed class TwoDuelistSongUI : SongUI
{
    public override void SetInfo(int number, Song shown, int stars, int adsLeft, bool isFavorite, bool isUnlocked, int totalAds)
    {
        base.SetInfo(number, shown, stars, adsLeft, isFavorite, isUnlocked, totalAds);
        highScore.Object.SetActive(false);
    }

    protected override void GoOn(PlayChoice choice) => TwoDuelistSongUIDetail.ins!.Show(choice);
}
