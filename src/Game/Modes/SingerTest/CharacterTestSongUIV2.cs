namespace Quadrille.Game.Modes.SingerTest;

/// <summary>A song of which a stretch is sung, always at its hardest.</summary>
public sealed class CharacterTestSongUIV2 : SongUI
{
    protected override void LaunchSong(Song wanted) => new PlayChoice
    {
        Mode = gameMode,
        Difficulty = GameDifficulty.hard,
        IsSwapped = swapCharacterSelect.isSwapCharacter,
    }.Start(wanted);
}
