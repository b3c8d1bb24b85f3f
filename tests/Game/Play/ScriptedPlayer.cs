using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>Plays a song with four fingers: early, late, forgotten and wrong ones among them.</summary>
internal sealed class ScriptedPlayer : ScriptedHand
{
    private readonly GameController play;
    private readonly bool isUpper;

    /// <param name="forget">Notes in this stretch of the song are not played.</param>
    /// <param name="errors">Below 1 no other note is forgotten and no wrong lane touched; 0 hits each at its very moment.</param>
    /// <param name="isUpper">Plays the second half of a duel.</param>
    public ScriptedPlayer(World world, GameController play, (float From, float To) forget = default, double errors = 1, bool isUpper = false) : base(world, play)
    {
        (this.play, this.isUpper) = (play, isUpper);
        var notes = play.musicController.levelData.boxes.FindAll(note => note.mustHitSection != isUpper);
        for (var i = 0; i < notes.Count; i++)
        {
            var note = notes[i];
            if ((i % 9 == 4 && errors >= 1) || (note.start_time > forget.From && note.start_time < forget.To))
                continue;
            var due = note.start_time + GameConstants.DTPMUSIC + GameConstants.DTCDEF + errors * ErrorOf(i);
            Tap(due, note.note_id % 4, Math.Max(0.0413, note.length + errors * ErrorOf(i + 5)));
            if (i % 13 == 5 && errors >= 1)
                Tap(due + 0.0171, (note.note_id + 1) % 4, 0.0391);
        }
        Sort();
    }

    private static double ErrorOf(int note) => (note * 7919 % 241 - 120) / 1013.0;

    private void Tap(double songTime, int lane, double length)
    {
        Add(songTime, now => Touch(lane, FingerPhase.Began, now));
        Add(songTime + length, now => Touch(lane, FingerPhase.Ended, now));
    }

    private Finger Touch(int lane, FingerPhase phase, double now) =>
        new(isUpper ? lane + 4 : lane, phase, play.mainCamera.WorldToScreen(play.GetPressPoint(lane, isUpper)), now);
}
