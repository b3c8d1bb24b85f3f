using System.Numerics;

namespace Quadrille.Engine;

/// <summary>What the measures of a canvas are laid on.</summary>
public enum CanvasSpace
{
    /// <summary>The screen, over the whole world.</summary>
    Overlay,

    /// <summary>A board that stands in the world and is drawn in its order.</summary>
    World,
}

/// <summary>The root of widgets. It gives them canvas units, draws them in the order of the tree and lays them out.</summary>
public sealed class Canvas : Renderer, IOverlay
{
    /// <summary>The design shape: a screen that is wider than this is fitted by its height, any other by its width.</summary>
    public static readonly Vector2 DefaultReferenceSize = new(1080, 1920);

    [NotCopied] private readonly LayoutPass layout = new();
    private CanvasSpace space;
    private Vector2 referenceSize = DefaultReferenceSize;
    private float? match;

    public CanvasSpace Space
    {
        get => space;
        set
        {
            if (space == value)
                return;
            var wasWorking = IsWorking;
            if (wasWorking)
                OnDisable();
            space = value;
            if (wasWorking)
                OnEnable();
        }
    }

    /// <summary>The size in canvas units that the screen has at least, in the direction that is matched.</summary>
    public Vector2 ReferenceSize
    {
        get => referenceSize;
        set
        {
            referenceSize = value;
            Fit();
        }
    }

    /// <summary>0 scales with the screen's width, 1 with its height. Follows from the screen's shape until it is set.</summary>
    public float MatchWidthOrHeight
    {
        get => match ?? (World.Screen.Aspect > referenceSize.X / referenceSize.Y ? 1 : 0);
        set
        {
            match = value;
            Fit();
        }
    }

    /// <summary>Width and height in canvas units.</summary>
    public Vector2 Size => Object.Rect.Size;

    /// <summary>Pixels of the screen to one canvas unit.</summary>
    public float PixelsPerUnit => Transform.WorldScale.X * PixelsPerWorldUnit;

    public override Bounds Bounds
    {
        get
        {
            var corner = Object.Rect.LocalMin;
            return Bounds.Of(corner, corner + Size, Transform.WorldMatrix);
        }
    }

    /// <summary>Pixels of the screen to one unit of what lies around the canvas.</summary>
    internal float PixelsPerWorldUnit => space == CanvasSpace.Overlay ? 1 : World.Screen.Height / (2 * (Camera.Main?.OrthographicSize ?? 1));

    internal LayoutPass Layout => layout;

    /// <summary>Makes a root object for widgets, filling the screen; its children are widgets too.</summary>
    /// <param name="order">Higher lies over lower.</param>
    public static SceneObject Make(string name, int order = 0)
    {
        var root = new SceneObject(name, isWidget: true);
        root.Add<Canvas>(canvas => canvas.Order = order).Fit();
        return root;
    }

    /// <summary>Brings all layout groups up to date at once instead of at the end of the frame.</summary>
    public void LayOut() => layout.Run();

    internal override void Draw(DrawList list)
    {
        var state = new DrawState(Texture.White, space == CanvasSpace.Overlay ? DrawSpace.Overlay : DrawSpace.World, Mask);
        new WidgetPainter(list, state).Draw(Object, new Inheritance(this, Color));
    }

    void IOverlay.Draw(DrawList list) => Draw(list);

    /// <summary>From screen pixels to the place around the canvas.</summary>
    internal Vector2 FromScreen(Vector2 pixels) =>
        space == CanvasSpace.Overlay ? pixels : Camera.Main?.ScreenToWorld(pixels) ?? pixels;

    /// <summary>The screen pixels that an upright area around the canvas covers.</summary>
    internal Bounds ToScreen(Bounds area) => space == CanvasSpace.World && Camera.Main is { } camera
        ? new Bounds(camera.WorldToScreen(area.Min), camera.WorldToScreen(area.Max))
        : area;

    protected override void OnEnable()
    {
        World.Touches.Add(this);
        if (space == CanvasSpace.World)
        {
            base.OnEnable();
            return;
        }
        World.Drawing.Add((IOverlay)this);
        World.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnLateStep()
    {
        // An overlay that belongs to something in the world, such as a stage, doesn't slide and grow with it.
        if (Object.Parent != null)
            Fit();
        layout.Run();
    }

    protected override void OnDisable()
    {
        World.Touches.Remove(this);
        if (space == CanvasSpace.World)
        {
            base.OnDisable();
            return;
        }
        World.Drawing.Remove((IOverlay)this);
        World.Screen.Resized -= Fit;
    }

    /// <summary>Fills the screen, whatever its size, with about as many units as the design has.</summary>
    private void Fit()
    {
        if (space == CanvasSpace.World)
            return;
        var screen = World.Screen.Size;
        var ratio = screen / referenceSize;
        var scale = MathF.Pow(ratio.X, 1 - MatchWidthOrHeight) * MathF.Pow(ratio.Y, MatchWidthOrHeight);
        Transform.WorldPlace = new WorldPlace(new Vector3(screen / 2, 0), 0, new Vector3(scale));
        Object.Rect.SizeDelta = screen / scale;
    }
}
