using System.Numerics;

namespace Quadrille.Engine;

/// <summary>The eye on the flat world: upright, without perspective.</summary>
public sealed class Camera : Component
{
    /// <summary>Half of the field's width that every picture shows at least, in units.</summary>
    public const float HalfFieldWidth = 3.2f;

    /// <summary>The camera that the picture is taken with.</summary>
    public static Camera? Main => World.Current.State<MainCamera>().Camera.OrNone();

    /// <summary>Half of the visible height in units.</summary>
    public float OrthographicSize { get; set; } = 5.69f;

    public Color Background { get; set; } = Color.Black;

    /// <summary>Shows the world beside the picture too where the window is wider; otherwise bars cover it.</summary>
    public bool IsWide { get; set; }

    public Matrix4x4 ViewProjection
    {
        get
        {
            var aspect = World.Screen.Aspect;
            var turn = Matrix4x4.CreateRotationZ(-Transform.Rotation * (MathF.PI / 180));
            return Matrix4x4.CreateTranslation(-Transform.X, -Transform.Y, 0) * turn
                * Matrix4x4.CreateScale(1 / (OrthographicSize * aspect), 1 / OrthographicSize, 1);
        }
    }

    /// <summary>The half height at which the field is wide enough on a picture of this shape.</summary>
    public static float SizeFor(float aspect, float widestAspect = 0.6f) => HalfFieldWidth / Math.Min(aspect, widestAspect);

    public Vector2 ScreenToWorld(Vector2 pixels)
    {
        var onScreen = pixels / World.Screen.Size * 2 - Vector2.One;
        Matrix4x4.Invert(ViewProjection, out var inverse);
        var point = Vector3.Transform(new Vector3(onScreen, 0), inverse);
        return new Vector2(point.X, point.Y);
    }

    public Vector2 WorldToScreen(Vector2 world)
    {
        var onScreen = Vector3.Transform(new Vector3(world, 0), ViewProjection);
        return (new Vector2(onScreen.X, onScreen.Y) + Vector2.One) / 2 * World.Screen.Size;
    }

    protected override void OnCreate() => World.State<MainCamera>().Camera = this;

    private sealed class MainCamera
    {
        public Camera? Camera;
    }
}
