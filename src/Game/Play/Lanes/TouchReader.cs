using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>A finger at the moment that is being played.</summary>
/// <param name="Point">Where it is in the world.</param>
public readonly record struct PlayFinger(int Index, FingerPhase Phase, Vector2 Point)
{
    public bool IsUp => Phase is FingerPhase.Ended or FingerPhase.Cancelled;

    public bool IsKey => new Finger(Index, Phase, default, 0).IsKey;

    public bool IsTouch => new Finger(Index, Phase, default, 0).IsTouch;
}

/// <summary>Sorts what the fingers do into the course of the song, so that each is judged at its own time.</summary>
public sealed class TouchReader
{
    private readonly GameController play;
    private readonly List<PlayFinger> fingers = [];
    private readonly List<(double SongTime, Finger Finger)> waiting = [];

    internal TouchReader(GameController play) => this.play = play;

    /// <summary>The fingers of this moment: those that were there, then the one that came or went.</summary>
    public IReadOnlyList<PlayFinger> Fingers => fingers;

    /// <summary>More happened in this frame than has been played.</summary>
    public bool IsAnyoneWaiting => waiting.Count > 0;

    /// <summary>Takes in what happened since the last frame.</summary>
    internal void Collect()
    {
        foreach (var finger in play.World.Input.Fingers)
        {
            if (finger.Phase != FingerPhase.Stationary && !play.World.Touches.Takes(finger) && !CameBeside(finger))
                Insert(play.musicController.GetChartTimeAt(finger.Time), finger);
        }
    }

    /// <summary>Goes to the next moment at which a finger did something.</summary>
    internal bool TryTakeNext(double before, out double songTime)
    {
        songTime = 0;
        if (waiting.Count == 0 || waiting[0].SongTime > before)
            return false;
        (songTime, var finger) = waiting[0];
        waiting.RemoveAt(0);
        Take(finger);
        return true;
    }

    /// <summary>Lets the fingers come and go without a play that answers.</summary>
    internal void Ignore()
    {
        Collect();
        while (TryTakeNext(double.MaxValue, out _))
            EndMoment();
    }

    /// <summary>From here on, who came rests and who went is gone.</summary>
    internal void EndMoment()
    {
        for (var i = fingers.Count - 1; i >= 0; i--)
        {
            if (fingers[i].IsUp)
                fingers.RemoveAt(i);
            else
                fingers[i] = fingers[i] with { Phase = FingerPhase.Stationary };
        }
    }

    /// <summary>A press on the frame beside the picture is none on a lane.</summary>
    private bool CameBeside(in Finger finger) =>
        finger.Phase == FingerPhase.Began && !new Bounds(Vector2.Zero, play.World.Screen.Size).Contains(finger.Position);

    private void Insert(double songTime, in Finger finger)
    {
        var place = waiting.Count;
        while (place > 0 && waiting[place - 1].SongTime > songTime)
            place--;
        waiting.Insert(place, (songTime, finger));
    }

    private void Take(in Finger finger)
    {
        var point = play.mainCamera.ScreenToWorld(finger.Position);
        var taken = new PlayFinger(finger.Index, finger.Phase, point);
        for (var i = 0; i < fingers.Count; i++)
        {
            if (fingers[i].Index != finger.Index)
                continue;
            fingers[i] = taken;
            return;
        }
        if (finger.Phase is FingerPhase.Began or FingerPhase.Moved)
            fingers.Add(taken);
    }
}
