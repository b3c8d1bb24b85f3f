using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Widgets;

/// <summary>A screen of 540 × 960 pixels with one canvas, and a hand that touches it. Places are canvas units from the lower left corner.</summary>
public abstract class WidgetTestBase
{
    protected const float PixelsPerUnit = 0.5f;

    protected WidgetTestBase()
    {
        World = new World(new WorldOptions { FaultsThrow = true, ScreenWidth = 540, ScreenHeight = 960 });
        Canvas = Quadrille.Engine.Canvas.Make("canvas");
    }

    protected World World { get; }

    protected SceneObject Canvas { get; }

    /// <summary>When the next touch happens, in seconds.</summary>
    protected double Time { get; set; }

    /// <summary>Adds a widget's object around a place.</summary>
    protected static SceneObject Add(SceneObject parent, string name, Vector2 place, Vector2 size)
    {
        var child = parent.Child(name);
        child.Rect.Place(Vector2.Zero, place, size);
        return child;
    }

    protected void Down(float x, float y, int finger = 0) => Feed(x, y, finger, FingerPhase.Began);

    protected void Move(float x, float y, int finger = 0) => Feed(x, y, finger, FingerPhase.Moved);

    protected void Up(float x, float y, int finger = 0) => Feed(x, y, finger, FingerPhase.Ended);

    protected void Tap(float x, float y)
    {
        Down(x, y);
        Up(x, y);
    }

    private void Feed(float x, float y, int finger, FingerPhase phase)
    {
        World.Input.Feed(new Finger(finger, phase, new Vector2(x, y) * PixelsPerUnit, Time));
        World.Step(0.016);
    }
}
