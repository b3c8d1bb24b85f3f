/*
 * Polls the input in each step: a lamp gets its lit or dark sprite by whether its key is held, and
 * news of wheel and fingers goes to one text, where the last message written in a step stays.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>Lights a lamp for each lane key, and tells what the wheel and the clock of the fingers say.</summary>
internal sealed class LaneLamps : Component
{
    private static readonly Key[] Keys = [Key.D, Key.F, Key.J, Key.K];

    public Text Report { get; set; } = null!;

    public List<Image> Lamps { get; } = [];

    public List<Sprite> Dark { get; } = [];

    public List<Sprite> Lit { get; } = [];

    protected override void OnStep()
    {
        // Lamps, Dark and Lit need an entry for each key, in the order of Keys, before the first
        // step runs.
        for (var lane = 0; lane < Keys.Length; lane++)
            Show(Lamps[lane], World.Input.IsDown(Keys[lane]) ? Lit[lane] : Dark[lane]);
        if (World.Input.Wheel.Y != 0)
            Report.Content = $"The wheel turned by {World.Input.Wheel.Y:0.##}";
        foreach (var finger in World.Input.Fingers)
        {
            if (finger.Phase == FingerPhase.Began)
                Report.Content = $"Finger {finger.Index} came {(World.Audio.Now - finger.Time) * 1000:0.0} ms before this frame";
        }
    }

    private static void Show(Image lamp, Sprite sprite)
    {
        lamp.Sprite = sprite;
        lamp.FitSprite();
    }
}
