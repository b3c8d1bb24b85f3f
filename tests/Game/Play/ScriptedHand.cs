using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>Moves of a player at moments of a song that lie on no frame's grid.</summary>
internal abstract class ScriptedHand(World world, GameController play)
{
    private readonly List<(double SongTime, Func<double, Finger> MakeFinger)> moves = [];
    private double lastSongTime = double.MinValue;

    protected World World => world;

    /// <summary>Moves the fingers of the coming frame, each with its own moment. What was played once isn't played again after a way back.</summary>
    public void Feed(double frameSeconds)
    {
        var now = play.musicController.GetChartTime();
        var until = now + frameSeconds;
        var from = now < lastSongTime ? now : Math.Max(now, lastSongTime);
        foreach (var (songTime, makeFinger) in moves)
        {
            if (songTime >= from && songTime < until)
                world.Input.Feed(makeFinger(world.Audio.Now + songTime - now));
        }
        lastSongTime = until;
    }

    /// <param name="makeFinger">Gets the moment on the sound card's clock.</param>
    protected void Add(double songTime, Func<double, Finger> makeFinger) => moves.Add((songTime, makeFinger));

    /// <summary>Puts the moves into the order in which they happen.</summary>
    protected void Sort() => moves.Sort(static (one, other) => one.SongTime.CompareTo(other.SongTime));
}
