using System.Diagnostics;
using Quadrille.Fairground;

namespace Quadrille.Tests.Game;

/// <summary>The game with all its services, for which a small server on this machine answers.</summary>
internal sealed class OnlineGame : IDisposable
{
    public OnlineGame()
    {
        DataFolder.Prepare(Folder, Server.Address);
        Game = new GameDriver(Folder);
        Game.Run(0.5);
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("quadrille-fair-").FullName;

    public FairServer Server { get; } = new();

    public GameDriver Game { get; }

    /// <summary>Servers live in real time, whatever the game's clock says.</summary>
    public void Await(Func<bool> condition, double limit = 20)
    {
        for (var watch = Stopwatch.StartNew(); !condition(); Thread.Yield())
        {
            Assert.True(watch.Elapsed.TotalSeconds < limit, "The server's answer never came.");
            Game.Run(1 / 60.0);
        }
    }

    public void Dispose()
    {
        Game.Dispose();
        Server.Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
