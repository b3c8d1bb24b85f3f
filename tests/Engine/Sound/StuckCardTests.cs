/*
 * Disposes a world whose sound card blocks while it is being closed. The closing action opens a
 * second game on the same folder and then waits for the test, so the world must end and give up
 * its store without the card's help.
 */
using Quadrille.Engine;
using Quadrille.Tests.Engine.Storage;

namespace Quadrille.Tests.Engine.Sound;

public class StuckCardTests
{
    [Fact]
    public async Task ACardThatNeverClosesKeepsNeitherTheGameNorWhatItSaved()
    {
        var folder = Directory.CreateTempSubdirectory("quadrille-stuck-");
        var reason = new TaskCompletionSource<string>();
        var end = new TaskCompletionSource();
        var card = new StuckCard(() =>
        {
            // While it is being closed, the player starts the game again.
            using (var next = new OtherGame(folder.FullName))
                reason.SetResult(next.ReadOnlyReason);
            end.Task.Wait();
        });
        Effort.AssertEnds(() => new World(new WorldOptions { DataFolder = folder.FullName, SoundCard = card }).Dispose());
        // An empty reason means that the second game could write. Only then is the card let go.
        Assert.Equal("", await reason.Task);
        end.SetResult();
        folder.Delete(recursive: true);
    }

    private sealed class StuckCard(Action close) : ISoundCard
    {
        public bool IsRunning => true;

        public double Latency => 0;

        public bool TryStart(FillSound fill) => true;

        public void Stop() { }

        public void Dispose() => close();
    }
}
