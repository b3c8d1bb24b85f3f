/*
 * Shows touches by way of a pool: in each step the fingers that are down take rings from the front
 * of the list, and the rings left over are hidden, not destroyed, so a later touch can use them
 * again.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>Shows a ring under every finger.</summary>
internal sealed class FingerRings : Component
{
    private readonly List<SceneObject> rings = [];

    protected override void OnStep()
    {
        var shown = 0;
        foreach (var finger in World.Input.Fingers)
        {
            if (finger.IsDown)
                Place(shown++, finger.Position);
        }
        for (; shown < rings.Count; shown++)
            rings[shown].SetActive(false);
    }

    private void Place(int number, Vector2 pixels)
    {
        // Numbers come from zero without gaps, so one new ring is enough here.
        if (number == rings.Count)
            rings.Add(Make());
        rings[number].SetActive(true);
        rings[number].Transform.Position = new Vector3(pixels, 0);
    }

    private SceneObject Make()
    {
        var ring = Object.Child("ring");
        ring.Rect.Size = new Vector2(150);
        ring.Add<RoundBox>(box => (box.Color, box.Outline) = (PaperColors.Glow.WithAlpha(0.3f), new Outline(PaperColors.Glow, 6)));
        return ring;
    }
}
