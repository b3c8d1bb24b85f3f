namespace Quadrille.Game.Modes.Meal;

/// <summary>The display of a meal: its line tells of the dish that is open.</summary>
public sealed class FoodGameUI : GameUI
{
    public override void UpdateScoreInfo()
    {
        if (GameController.THIS is not FoodGameController { currentDisk: { IsDestroyed: false } dish } play)
            return;
        textInfo.SetText(
            $"{dish.song.songName} · Speed ×{play.GetSpeedRate():0.#}\nScore {LevelController.ins!.currentScore + play.score:#,##0} · Misses {play.card.missCount} · Accuracy {play.GetAccuracy():0.##} %");
    }

    /// <summary>At the table there is no song whose progress could be shown.</summary>
    protected override void ApplyHudVisibility()
    {
        base.ApplyHudVisibility();
        if (GameController.THIS is FoodGameController { currentDisk: null })
            World.Find<MusicTimeBar>()?.Object.SetActive(false);
    }
}
