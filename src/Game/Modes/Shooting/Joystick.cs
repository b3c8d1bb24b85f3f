using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>A stick on the screen: it leans to where the finger goes from the place at which it came down.</summary>
public sealed class Joystick : Component, ITouchListener
{
    /// <summary>Canvas units from the middle to where the stick leans no further.</summary>
    public float reach = 110;

    /// <summary>What shows how it leans.</summary>
    public UiRect knob = null!;

    /// <summary>−1 to 1; 0 in the middle, as is <see cref="Vertical"/>.</summary>
    public float Horizontal { get; private set; }

    public float Vertical { get; private set; }

    bool ITouchListener.TouchBegan(Touch touch) => true;

    void ITouchListener.TouchHeld(Touch touch)
    {
        var lean = (touch.Position - touch.Start) / (reach * touch.Widget.Canvas!.PixelsPerUnit);
        Lean(lean.Length() > 1 ? Vector2.Normalize(lean) : lean);
    }

    void ITouchListener.TouchEnded(Touch touch) => Lean(Vector2.Zero);

    void ITouchListener.TouchLost(Touch touch) => Lean(Vector2.Zero);

    private void Lean(Vector2 way)
    {
        (Horizontal, Vertical) = (way.X, way.Y);
        knob.AnchoredPosition = way * reach;
    }
}
