using Quadrille.Engine;

namespace Quadrille.Game.Modes.Duel;

/// <summary>All songs for two. Before a duel the players choose who sings with whom.</summary>
public sealed class DuelListScene : FreePlayScene
{
    protected override string Title => "DUEL";

    protected override GameMode Mode => GameMode.TwoDuelist;

    protected override SceneObject BuildRow() => SongRowPaper.Build<TwoDuelistSongUI>(Mode);

    protected override void Fill(SceneObject page)
    {
        base.Fill(page);
        DuelDetailPaper.Build();
    }
}
