using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Writes the game's version into a text.</summary>
public sealed class GameVersionInfo : Component
{
    public Text gameVersionText = null!;

    protected override void OnStart() => gameVersionText.Content = "version " + GameConstants.appVersion;
}
