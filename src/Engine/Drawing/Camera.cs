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

    /// <summary>From the world to screen pixels.</summary>
    public Matrix3x2 ToScreen =>
        Matrix3x2.CreateTranslation(-Transform.X, -Transform.Y)
        * Matrix3x2.CreateRotation(-Transform.Rotation * (MathF.PI / 180))
        * Matrix3x2.CreateScale(World.Screen.Height / (2 * OrthographicSize))
        * Matrix3x2.CreateTranslation(World.Screen.Size / 2);

    /// <summary>The half height at which the field is wide enough on a picture of this shape.</summary>
    public static float SizeFor(float aspect, float widestAspect = 0.6f) => HalfFieldWidth / Math.Min(aspect, widestAspect);

    public Vector2 ScreenToWorld(Vector2 pixels) =>
        Matrix3x2.Invert(ToScreen, out var toWorld) ? Vector2.Transform(pixels, toWorld) : Vector2.Zero;

    public Vector2 WorldToScreen(Vector2 world) => Vector2.Transform(world, ToScreen);

    protected override void OnCreate() => World.State<MainCamera>().Camera = this;

    private sealed class MainCamera
    {
        public Camera? Camera;
    }
}
