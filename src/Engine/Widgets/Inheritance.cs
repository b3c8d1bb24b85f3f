using System.Numerics;

namespace Quadrille.Engine;

/// <summary>What widgets have from those above them in the tree.</summary>
internal record struct Inheritance(Canvas Canvas, Color Tint)
{
    /// <summary>How far all is moved without leaving its place, as a pressed button sinks with what it carries. Units around the canvas.</summary>
    public Vector2 Shift { get; set; }

    /// <summary>Screen pixels outside of which nothing is seen or touched.</summary>
    public Bounds? Clip { get; set; }

    /// <summary>True where nothing of the branch can be seen. Of two windows that lie apart, one in the other, nothing is left.</summary>
    public readonly bool IsHidden => Tint.A <= 0 || Clip is { } clip && (clip.Max.X <= clip.Min.X || clip.Max.Y <= clip.Min.Y);

    /// <summary>True where no finger reaches the branch.</summary>
    public bool IsOutOfReach { get; set; }

    /// <summary>Shows and feels nothing of the branch outside of a rectangle.</summary>
    public void ClipTo(UiRect rect)
    {
        var corner = rect.LocalMin;
        var matrix = rect.WorldMatrix;
        matrix.Translation += Shift;
        var area = Canvas.ToScreen(Bounds.Of(corner, corner + rect.Size, matrix));
        Clip = Clip is { } outer ? new Bounds(Vector2.Max(outer.Min, area.Min), Vector2.Min(outer.Max, area.Max)) : area;
    }
}

/// <summary>A component that changes how everything on its object and below looks and answers.</summary>
internal interface IBranchRoot
{
    void Bequeath(ref Inheritance inheritance);
}
