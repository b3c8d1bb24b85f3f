using System.Numerics;
using Quadrille.Engine;
using Quadrille.Game.Modes.Shooting;
using Quadrille.Tests.Game.Play;

namespace Quadrille.Tests.Game.Modes.Shooting;

/// <summary>A mouse hand at the range: it goes from note to note in their order.</summary>
internal sealed class ScriptedShooter : ScriptedHand
{
    /// <summary>By which it is there before a note, if the one before leaves it so long.</summary>
    private const double SecondsAhead = 0.09;

    /// <summary>By which it lets a note pass its line before it leaves.</summary>
    private const double SecondsBehind = 0.01;

    private readonly ShottingGameController play;

    /// <param name="errors">0 holds the trigger from the start and forgets nothing; 1 presses for each note, early, late or not at all.</param>
    public ScriptedShooter(World world, ShottingGameController play, double errors) : base(world, play)
    {
        this.play = play;
        var notes = play.musicController.levelData.boxes.FindAll(static note => note is { mustHitSection: true, note_id: >= 0 });
        var free = notes[0].start_time - 0.5;
        Add(free, FingerPhase.Began, 0);
        for (var i = 0; i < notes.Count; i++)
        {
            // One shot takes a whole chord.
            if (i > 0 && notes[i].start_time == notes[i - 1].start_time)
                continue;
            var due = notes[i].start_time + play.GetNoteTimeOffset();
            var x = -2.4f + 1.6f * (notes[i].note_id % 4);
            free = Math.Max(free, due - SecondsAhead);
            if (errors == 0)
            {
                Add(free, FingerPhase.Moved, x);
                free = due + SecondsBehind;
                continue;
            }
            Add(free - 0.0317, FingerPhase.Ended, x);
            if (i % 9 == 4)
                continue;
            var press = Math.Max(free, due + ErrorOf(i));
            Add(press - 0.0011 - Math.Abs(ErrorOf(i + 2)), FingerPhase.Moved, x + (float)ErrorOf(i + 3) * 9);
            Add(press, FingerPhase.Began, x);
            free = press;
        }
        Sort();
    }

    private static double ErrorOf(int note) => (note * 7919 % 241 - 120) / 1300.0;

    private void Add(double songTime, FingerPhase phase, float x) => Add(songTime, now => new Finger(0, phase, PixelOf(x), now));

    private Vector2 PixelOf(float sightX) => play.mainCamera.WorldToScreen(new(sightX, -2));
}
