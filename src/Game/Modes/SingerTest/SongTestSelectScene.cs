using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>The songs of the second test: all that have a voice.</summary>
public sealed class SongTestSelectScene : FreePlayScene
{
    protected override string Title => "SINGER TEST 2";

    protected override GameMode Mode => GameMode.CharacterTestV2;

    protected override SceneObject BuildRow() => SongRowPaper.Build<CharacterTestSongUIV2>(Mode);
}
