using Quadrille.Engine;

namespace Quadrille.Game.Menus.Leaderboard;

/// <summary>Leads to the leaderboard of a mode; not there while the services are off.</summary>
public sealed class LeaderboardButtonController : Component
{
    public Color leaderboardBackgroundColor;

    /// <summary>Asked at the press: one screen may show several modes.</summary>
    public Func<GameMode> gameMode = null!;

    public static Button Build(SceneObject parent, Func<GameMode> mode, Color color)
    {
        var button = Paper.RoundButton(parent, "podium");
        button.Object.Add<LeaderboardButtonController>(board => (board.gameMode, board.leaderboardBackgroundColor) = (mode, color.WithAlpha(0.25f)));
        button.OnClick.Add(button.Object.Need<LeaderboardButtonController>().OnClicked);
        return button;
    }

    public void OnClicked()
    {
        LeaderboardController.gameMode = gameMode();
        LeaderboardController.backgroundColor = leaderboardBackgroundColor;
        SceneController.ins?.LoadScene(SceneController.SCENE_LEADERBOARD);
        AnalyticsEvents.Instance.NavigationMenu.OnClick($"Leaderboard_{LeaderboardController.gameMode}");
    }

    protected override void OnStart() => Object.SetActive(ServiceSettings.IsCloudOn);
}
