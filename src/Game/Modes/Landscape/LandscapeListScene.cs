using Quadrille.Engine;

namespace Quadrille.Game.Modes.Landscape;

/// <summary>All songs for the wide stage. Before a play the player chooses a side of the screen.</summary>
public sealed class LandscapeListScene : FreePlayScene
{
    protected override string Title => "LANDSCAPE";

    protected override GameMode Mode => GameMode.FreePlayLandscape;

    public override IEnumerable<string> Needs => [.. base.Needs, ControlModePaper.Markers];

    protected override SceneObject BuildRow() => SongRowPaper.Build<GameLandscapeSongUI>(Mode);

    protected override void Fill(SceneObject page)
    {
        base.Fill(page);
        ControlModePaper.Build();
    }
}
