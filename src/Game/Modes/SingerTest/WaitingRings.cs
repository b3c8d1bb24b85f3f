/*
 * Follows the waiting note of the current WaitingGameController and lets three rings grow and fade
 * over it in a staggered loop, hidden while no note waits.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>Rings that spread from the note that waits for the player.</summary>
public sealed class WaitingRings : Component
{
    private const float Seconds = 1.2f;

    private readonly SpriteRenderer[] rings = new SpriteRenderer[3];
    private float age;

    protected override void OnCreate()
    {
        for (var i = 0; i < rings.Length; i++)
            rings[i] = TrialStage.Add(Object, "ring", Vector2.Zero, DrawingOrders.Notes - 1, 0.8f);
    }

    protected override void OnStep()
    {
        var note = (GameController.THIS as WaitingGameController)?.WaitingNote;
        // Age falls to 0 while nothing waits, so the next wait begins with the first ring alone.
        age = note == null ? 0 : age + Clock.Delta;
        for (var i = 0; i < rings.Length; i++)
        {
            // Rings start 0.4 seconds apart. At age 0.6 the parts are 0.5, about 0.17 and about
            // -0.17, so the third is still hidden.
            var part = (age - i * Seconds / rings.Length) / Seconds;
            rings[i].Enabled = note != null && part >= 0;
            if (note != null)
                Spread(rings[i], note, part % 1);
        }
    }

    private static void Spread(SpriteRenderer ring, BoxBase note, float part)
    {
        ring.Color = PaperColors.Lanes[note.lane].WithAlpha((1 - part) * 0.9f);
        ring.Transform.Position = note.Transform.Position;
        ring.Transform.UniformScale = (0.75f + 0.75f * part) / 0.8f;
    }
}
