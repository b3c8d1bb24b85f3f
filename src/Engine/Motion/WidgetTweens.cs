/*
 * Starts tweens on widgets: each extension method passes its widget as target to the world's
 * Tweens.To, with a shared property that reads and writes one number.
 */
using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Tweens of what only widgets have.</summary>
public static class WidgetTweens
{
    /// <summary>
    /// The number fills all four parts of the vector, but only X is written back.
    /// </summary>
    private static readonly TweenProperty BranchAlpha = new TweenProperty<WidgetGroup>(g => new(g.Alpha), (g, v) => g.Alpha = v.X);
    private static readonly TweenProperty Fill = new TweenProperty<Image>(i => new(i.FillAmount), (i, v) => i.FillAmount = v.X);
    private static readonly TweenProperty SliderValue = new TweenProperty<Slider>(s => new(s.Value), (s, v) => s.Value = v.X);

    /// <summary>Fades everything below the group at once.</summary>
    public static Tween FadeTo(this WidgetGroup group, float alpha, float seconds) =>
        group.World.Tweens.To(group, BranchAlpha, new Vector4(alpha), seconds);

    /// <summary>
    /// The target is the image itself, so Tweens.Kill doesn't find this tween by the image's scene
    /// object.
    /// </summary>
    public static Tween FillTo(this Image image, float amount, float seconds) =>
        image.World.Tweens.To(image, Fill, new Vector4(amount), seconds);

    public static Tween ValueTo(this Slider slider, float value, float seconds) =>
        slider.World.Tweens.To(slider, SliderValue, new Vector4(value), seconds);
}
