using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Tweens of what stands in the world and of the camera that sees it.</summary>
public static class DrawingTweens
{
    private static readonly TweenProperty Tint = new TweenProperty<Renderer>(
        r => new(r.Color.R, r.Color.G, r.Color.B, r.Color.A), (r, v) => r.Color = new Color(v.X, v.Y, v.Z, v.W));

    private static readonly TweenProperty Alpha = new TweenProperty<Renderer>(r => new(r.Alpha), (r, v) => r.Alpha = v.X);

    private static readonly TweenProperty CameraSize = new TweenProperty<Camera>(c => new(c.OrthographicSize), (c, v) => c.OrthographicSize = v.X);

    public static Tween ColorTo(this Renderer renderer, Color color, float seconds) =>
        renderer.World.Tweens.To(renderer, Tint, new Vector4(color.R, color.G, color.B, color.A), seconds);

    public static Tween FadeTo(this Renderer renderer, float alpha, float seconds) =>
        renderer.World.Tweens.To(renderer, Alpha, new Vector4(alpha), seconds);

    /// <summary>Zooms: a smaller half height shows less, larger.</summary>
    public static Tween SizeTo(this Camera camera, float orthographicSize, float seconds) =>
        camera.World.Tweens.To(camera, CameraSize, new Vector4(orthographicSize), seconds);
}
