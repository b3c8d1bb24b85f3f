using Quadrille.Engine;

namespace Quadrille.Game.Menus.Weeks;

/// <summary>The best score of a song or a week; hidden while there is none.</summary>
public sealed class HighScore : Component
{
    public string id = "";
    public GameMode gameMode;

    public void RefreshInfo(GameMode mode, string scoreId)
    {
        (gameMode, id) = (mode, scoreId);
        var best = PlayerProgressPrefs.GetHighScore(mode, scoreId);
        Object.GetInChildren<Text>(includeInactive: true)!.SetText($"Best {best:#,###0}");
        Object.SetActive(best > 0);
    }

    protected override void OnStart() => RefreshInfo(gameMode, id);
}
