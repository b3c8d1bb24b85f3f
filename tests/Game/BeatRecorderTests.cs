using Quadrille.Engine;

namespace Quadrille.Tests.Game;

public sealed class BeatRecorderTests : IDisposable
{
    private readonly GameDriver game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheBeatsOfASongAreHeardAndSaved()
    {
        game.GoTo("BeatRecorder");
        var song = game.World.Find<AudioSource>()!.Clip!;
        // A song is read beside the game, which runs much faster here than it is heard.
        SpinWait.SpinUntil(() => song.LengthReady > 12);
        game.Press("START");
        game.Run(10);
        // The beats stay those of the song that was heard.
        game.World.Find<Selector>()!.GoOn();
        game.Press("FINISH");
        game.Run(3);
        var beats = DataFileStore.Instance.LoadNumbers(LevelController.ins!.allSongs[0].id)!;
        Assert.InRange(beats.Length, 5, 50);
        Assert.Equal(beats.Order(), beats);
        Assert.InRange(beats[^1], 5, 10.1f);
        Faults.None(game.Errors);
    }
}
