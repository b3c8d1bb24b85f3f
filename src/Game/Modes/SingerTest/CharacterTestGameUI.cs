namespace Quadrille.Game.Modes.SingerTest;

/// <summary>The display of a singers' test: no health, and no misses to count.</summary>
public sealed class CharacterTestGameUI : GameUI
{
    public override void UpdateScoreInfo()
    {
        var play = GameController.THIS!;
        var level = LevelController.ins!;
        textInfo.SetText(
            $"{level.GetCurrentSong().songName} · Speed ×{play.GetSpeedRate():0.#}\nScore {play.score:#,##0} · Accuracy {play.GetAccuracy():0.##} %");
    }
}
