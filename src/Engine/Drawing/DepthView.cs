using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A window into depth: the flat pictures below its object stand in space, x to the right, y up, z away from the eye.</summary>
/// <remarks>
/// It has its place in the drawing order as any picture; on a canvas it stands in a <see cref="Showcase"/>. Inside, far pictures come
/// before near ones. A picture below another one in the tree is glued on it and goes with it; among equals the order decides. Layers
/// go before all. An object belongs to the view that it wakes in.
/// </remarks>
public sealed class DepthView : Renderer
{
    internal static readonly Matrix3x2 BareSheet = Matrix3x2.Identity;

    [NotCopied] private readonly List<Renderer> pictures = [];
    private Matrix3x2 flatToScreen = Matrix3x2.Identity;

    /// <summary>Where the eye is, in the view's own measures. It looks straight ahead, and what it looks at lies at the view's place on the picture.</summary>
    public Vector3 Eye { get; set; }

    /// <summary>Distance at which things are seen in their own size; nearer ones are larger. 0: no perspective, all have their own size.</summary>
    public float FullSizeDistance { get; set; }

    /// <summary>What colours are multiplied by where the light ends.</summary>
    public Color Night { get; set; } = Color.White;

    /// <summary>Distance from the eye at which the light begins to fade.</summary>
    public float DuskBegin { get; set; }

    /// <summary>Distance from the eye at which it has ended.</summary>
    public float DuskEnd { get; set; } = float.PositiveInfinity;

    public override Bounds Bounds => new(Transform.WorldMatrix.Translation, Transform.WorldMatrix.Translation);

    /// <summary>From the view's own measures to screen pixels; the fourth number divides the others.</summary>
    public Matrix4x4 ToScreen => Perspective() * InDepth(flatToScreen);

    /// <summary>The line of sight through a point of the flat picture, in the view's own measures.</summary>
    /// <param name="place">In the units around the view, such as <see cref="Camera.ScreenToWorld"/> gives them.</param>
    public Ray RayThrough(Vector2 place)
    {
        var point = Transform.ToLocal(place);
        return FullSizeDistance > 0
            ? new Ray(Eye, new Vector3(point, FullSizeDistance))
            : new Ray(Eye + new Vector3(point, 0), Vector3.UnitZ);
    }

    /// <summary>Where a point is seen, in the units around the view.</summary>
    /// <param name="point">In the view's own measures, before the eye.</param>
    public Vector2 PlaceOf(Vector3 point)
    {
        var seen = Vector4.Transform(new Vector4(point, 1), Perspective());
        return Transform.ToWorld(new Vector2(seen.X, seen.Y) / seen.W);
    }

    /// <summary>The view that shows what stands on an object.</summary>
    internal static DepthView? Above(SceneObject picture) => picture.Parent?.GetInParents<DepthView>();

    /// <summary>What a picture in a view is glued on: the outermost picture of those it lies on, or itself.</summary>
    internal static Transform BottomOf(Renderer picture)
    {
        var bottom = picture.Object;
        for (var at = bottom.Parent; at != null && at.Get<DepthView>() == null; at = at.Parent)
        {
            if (at.Get<Renderer>() != null)
                bottom = at;
        }
        return bottom.Transform;
    }

    internal void Add(Renderer picture) => pictures.Add(picture);

    internal void Remove(Renderer picture) => pictures.Remove(picture);

    internal override void Draw(DrawList list)
    {
        flatToScreen = Transform.WorldMatrix * list.View.ToScreen;
        if (!Matrix4x4.Invert(Transform.SpaceMatrix, out var toView))
            return;
        Sort();
        foreach (var picture in pictures)
        {
            list.EnterSheet(this, picture.Transform.SpaceMatrix * toView);
            picture.Draw(list);
        }
        list.LeaveDepth();
    }

    /// <summary>A colour as it is seen at a distance.</summary>
    internal Color LightAt(float z)
    {
        var share = (z - Eye.Z - DuskBegin) / (DuskEnd - DuskBegin);
        return share > 0 ? Color * Color.Lerp(Color.White, Night, Math.Min(share, 1)) : Color;
    }

    private static Matrix4x4 InDepth(in Matrix3x2 flat) => new(
        flat.M11, flat.M12, 0, 0,
        flat.M21, flat.M22, 0, 0,
        0, 0, 1, 0,
        flat.M31, flat.M32, 0, 1);

    private static bool IsInFront(Renderer one, Renderer other)
    {
        if (one.SortingLayer != other.SortingLayer)
            return one.SortingLayer > other.SortingLayer;
        return one.Distance != other.Distance ? one.Distance < other.Distance : DrawingOrder.IsInFront(one, other);
    }

    private void Sort()
    {
        foreach (var picture in pictures)
            picture.Distance = picture.Bottom.SpaceMatrix.M43;
        pictures.Settle(IsInFront);
    }

    /// <summary>From the view's measures to its flat picture, not yet divided by the distance.</summary>
    private Matrix4x4 Perspective()
    {
        var toEye = Matrix4x4.CreateTranslation(-Eye);
        // The card leaves out what has a depth below 0 or above the divisor: here, all that is nearer than a hundredth unit.
        return FullSizeDistance > 0
            ? toEye * new Matrix4x4(FullSizeDistance, 0, 0, 0, 0, FullSizeDistance, 0, 0, 0, 0, 1, 1, 0, 0, -0.01f, 0)
            : toEye * new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1);
    }
}
