namespace Quadrille.Engine;

/// <summary>Keeps its rectangle, a child of the canvas, where neither notches nor rounded corners cover the screen.</summary>
public sealed class SafeArea : Component
{
    private float widest = float.PositiveInfinity;
    private float foot;

    /// <summary>In canvas units: on a wider screen the area stands in the middle.</summary>
    public float Widest
    {
        get => widest;
        set
        {
            widest = value;
            Fit();
        }
    }

    /// <summary>In canvas units: what lies below belongs to somebody else.</summary>
    public float Foot
    {
        get => foot;
        set
        {
            foot = value;
            Fit();
        }
    }

    protected override void OnEnable()
    {
        World.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisable() => World.Screen.Resized -= Fit;

    private void Fit()
    {
        var (screen, area) = (World.Screen.Size, World.Screen.SafeArea);
        Object.Rect.Stretch(area.Min / screen, area.Max / screen);
        var margin = Math.Max(0, Object.Rect.Size.X - widest) / 2;
        Object.Rect.Stretch(area.Min / screen, area.Max / screen, margin, foot, margin, 0);
    }
}
