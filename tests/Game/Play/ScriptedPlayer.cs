using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>Plays a song with fingers that come and go at times which lie on no frame's grid: early, late, forgotten and wrong ones among them.</summary>
internal sealed class ScriptedPlayer
{
    private readonly World world;
    private readonly GameController play;
    private readonly List<(double SongTime, int Lane, FingerPhase Phase)> moves = [];
    private readonly bool isUpper;
    private double lastSongTime = double.MinValue;

    /// <param name="forget">Notes in this stretch of the song are not played.</param>
    /// <param name="errors">Below 1 no other note is forgotten and no wrong lane touched; 0 hits each at its very moment.</param>
    /// <param name="isUpper">Plays the second half of a duel.</param>
    public ScriptedPlayer(World world, GameController play, (float From, float To) forget = default, double errors = 1, bool isUpper = false)
    {
        (this.world, this.play, this.isUpper) = (world, play, isUpper);
        var notes = play.musicController.levelData.boxes.FindAll(note => note.mustHitSection != isUpper);
        for (var i = 0; i < notes.Count; i++)
        {
            var note = notes[i];
            if ((i % 9 == 4 && errors >= 1) || (note.start_time > forget.From && note.start_time < forget.To))
                continue;
            var due = note.start_time + GameConstants.DTPMUSIC + GameConstants.DTCDEF + errors * ErrorOf(i);
            Add(due, note.note_id % 4, Math.Max(0.0413, note.length + errors * ErrorOf(i + 5)));
            if (i % 13 == 5 && errors >= 1)
                Add(due + 0.0171, (note.note_id + 1) % 4, 0.0391);
        }
        moves.Sort(static (one, other) => one.SongTime.CompareTo(other.SongTime));
    }

    /// <summary>Moves the fingers of the coming frame, each with its own moment.</summary>
    public void Feed(double frameSeconds)
    {
        var now = play.musicController.GetChartTime();
        var until = now + frameSeconds;
        var from = now < lastSongTime ? now : Math.Max(now, lastSongTime);
        foreach (var (songTime, lane, phase) in moves)
        {
            if (songTime < from || songTime >= until)
                continue;
            var place = play.mainCamera.WorldToScreen(play.GetPressPoint(lane, isUpper));
            world.Input.Feed(new Finger(isUpper ? lane + 4 : lane, phase, place, world.Audio.Now + songTime - now));
        }
        lastSongTime = until;
    }

    private static double ErrorOf(int note) => (note * 7919 % 241 - 120) / 1013.0;

    private void Add(double songTime, int lane, double length)
    {
        moves.Add((songTime, lane, FingerPhase.Began));
        moves.Add((songTime + length, lane, FingerPhase.Ended));
    }
}
