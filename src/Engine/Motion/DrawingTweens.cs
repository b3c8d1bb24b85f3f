using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Tweens of what is seen, in the world or on a canvas, and of the camera.</summary>
public static class DrawingTweens
{
    private static readonly TweenProperty Tint = new TweenProperty<ITinted>(
        t => new(t.Color.R, t.Color.G, t.Color.B, t.Color.A), (t, v) => t.Color = new Color(v.X, v.Y, v.Z, v.W));

    private static readonly TweenProperty Alpha = new TweenProperty<ITinted>(t => new(t.Color.A), (t, v) => t.Color = t.Color.WithAlpha(v.X));

    private static readonly TweenProperty CameraSize = new TweenProperty<Camera>(c => new(c.OrthographicSize), (c, v) => c.OrthographicSize = v.X);

    public static Tween ColorTo<T>(this T tinted, Color color, float seconds) where T : Component, ITinted =>
        tinted.World.Tweens.To(tinted, Tint, new Vector4(color.R, color.G, color.B, color.A), seconds);

    public static Tween FadeTo<T>(this T tinted, float alpha, float seconds) where T : Component, ITinted =>
        tinted.World.Tweens.To(tinted, Alpha, new Vector4(alpha), seconds);

    /// <summary>Zooms: a smaller half height shows less, larger.</summary>
    public static Tween SizeTo(this Camera camera, float orthographicSize, float seconds) =>
        camera.World.Tweens.To(camera, CameraSize, new Vector4(orthographicSize), seconds);
}
