using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A window on an overlay canvas with a small world of its own behind it, such as a singer on a podium.</summary>
public sealed class Showcase : Widget
{
    [NotCopied] private RootGroup? room;
    [NotCopied] private SceneObject? inside;

    /// <summary>What is shown: objects of the world, put below this one. It is seen nowhere else.</summary>
    public SceneObject Inside
    {
        get
        {
            if (inside != null)
                return inside;
            room = new RootGroup(World, isLive: true) { Drawing = new DrawingOrder() };
            inside = new SceneObject($"inside {Object.Name}", parent: null, room, isWidget: false);
            inside.SetActive(IsWorking);
            return inside;
        }
    }

    /// <summary>Units of the small world from the left edge to the right one.</summary>
    public float UnitsAcross { get; set; } = 2 * Camera.HalfFieldWidth;

    /// <summary>The point of the small world in the middle of the window.</summary>
    public Vector2 Center { get; set; }

    internal override void Draw(in WidgetPainter painter, in Inheritance inheritance)
    {
        if (room == null)
            return;
        var own = inheritance;
        own.ClipTo(Rect);
        if (own.IsHidden)
            return;
        var toScreen = Matrix3x2.CreateTranslation(-Center)
            * Matrix3x2.CreateScale(Rect.Size.X / UnitsAcross)
            * Matrix3x2.CreateTranslation(Rect.LocalMin + Rect.Size / 2)
            * WidgetPainter.MatrixOf(this, inheritance);
        var outer = painter.List.View;
        painter.List.View = new DrawView(toScreen, own.Clip);
        room.Drawing.DrawWorld(painter.List);
        painter.List.View = outer;
    }

    protected override void OnEnable() => inside?.SetActive(true);

    protected override void OnDisable() => inside?.SetActive(false);

    protected override void OnDestroy() => room?.DestroyAll();
}
