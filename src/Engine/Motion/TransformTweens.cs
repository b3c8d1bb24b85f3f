/*
 * Offers tweens of a transform's position, scale and turn, and of a UI rectangle's anchored
 * position, as extension methods. A static TweenProperty pairs a getter with a setter and carries
 * the value in a Vector4, so that the same tween code serves them all. The public methods pack
 * their goal the same way for To, or describe the swings in a ShakeForm for Shake; both hand over
 * to the Tweens of the world the object is in. The properties are shared objects because a shake
 * looks for another one on the same target by comparing them.
 */
using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Tweens that move, scale and turn.</summary>
public static class TransformTweens
{
    private static readonly TweenProperty World = new TweenProperty<Transform>(t => t.Position.AsVector4(), (t, v) => t.Position = v.AsVector3());
    /// <summary>
    /// The one number fills all four components, but only X is written back. As y is not touched,
    /// this can run beside a tween of WorldY.
    /// </summary>
    private static readonly TweenProperty WorldX = new TweenProperty<Transform>(t => new(t.X), (t, v) => t.X = v.X);
    /// <summary>
    /// The y coordinate travels in the X component: MoveYTo with 5 has the end (5, 5, 5, 5), and
    /// the setter takes v.X.
    /// </summary>
    private static readonly TweenProperty WorldY = new TweenProperty<Transform>(t => new(t.Y), (t, v) => t.Y = v.X);
    private static readonly TweenProperty Local = new TweenProperty<Transform>(t => t.LocalPosition.AsVector4(), (t, v) => t.LocalPosition = v.AsVector3());
    private static readonly TweenProperty LocalX = new TweenProperty<Transform>(t => new(t.LocalX), (t, v) => t.LocalX = v.X);
    private static readonly TweenProperty LocalY = new TweenProperty<Transform>(t => new(t.LocalY), (t, v) => t.LocalY = v.X);
    private static readonly TweenProperty Scale = new TweenProperty<Transform>(t => t.LocalScale.AsVector4(), (t, v) => t.LocalScale = v.AsVector3());
    /// <summary>
    /// A plain number and not a direction, so no shortest way is sought: from 0 to 720 it passes
    /// through two full turns.
    /// </summary>
    private static readonly TweenProperty Angle = new TweenProperty<Transform>(t => new(t.LocalAngle), (t, v) => t.LocalAngle = v.X);
    /// <summary>
    /// The three angles change side by side, each as its own number in degrees.
    /// </summary>
    private static readonly TweenProperty Rotation = new TweenProperty<Transform>(t => t.LocalRotation.AsVector4(), (t, v) => t.LocalRotation = v.AsVector3());
    private static readonly TweenProperty Anchored = new TweenProperty<UiRect>(r => r.AnchoredPosition.AsVector4(), (r, v) => r.AnchoredPosition = v.AsVector2());
    /// <summary>
    /// Puts the present Y back with the new X, so that a tween of AnchoredY on the same rectangle
    /// keeps its effect.
    /// </summary>
    private static readonly TweenProperty AnchoredX = new TweenProperty<UiRect>(r => new(r.AnchoredPosition.X), (r, v) => r.AnchoredPosition = r.AnchoredPosition with { X = v.X });
    private static readonly TweenProperty AnchoredY = new TweenProperty<UiRect>(r => new(r.AnchoredPosition.Y), (r, v) => r.AnchoredPosition = r.AnchoredPosition with { Y = v.X });

    /// <summary>
    /// Sets z as well: to stay at the same depth, pass the present z in the position.
    /// </summary>
    public static Tween MoveTo(this Transform transform, Vector3 position, float seconds) => To(transform, World, position.AsVector4(), seconds);

    public static Tween MoveXTo(this Transform transform, float x, float seconds) => To(transform, WorldX, new(x), seconds);

    public static Tween MoveYTo(this Transform transform, float y, float seconds) => To(transform, WorldY, new(y), seconds);

    public static Tween LocalMoveTo(this Transform transform, Vector3 position, float seconds) => To(transform, Local, position.AsVector4(), seconds);

    public static Tween LocalMoveXTo(this Transform transform, float x, float seconds) => To(transform, LocalX, new(x), seconds);

    public static Tween LocalMoveYTo(this Transform transform, float y, float seconds) => To(transform, LocalY, new(y), seconds);

    public static Tween AnchorMoveTo(this UiRect rect, Vector2 position, float seconds) => To(rect, Anchored, position.AsVector4(), seconds);

    public static Tween AnchorMoveXTo(this UiRect rect, float x, float seconds) => To(rect, AnchoredX, new(x), seconds);

    public static Tween AnchorMoveYTo(this UiRect rect, float y, float seconds) => To(rect, AnchoredY, new(y), seconds);

    /// <summary>
    /// Scales z too, unlike the ShakeScale that takes a single strength.
    /// </summary>
    public static Tween ScaleTo(this Transform transform, float scale, float seconds) => ScaleTo(transform, new Vector3(scale), seconds);

    public static Tween ScaleTo(this Transform transform, Vector3 scale, float seconds) => To(transform, Scale, scale.AsVector4(), seconds);

    /// <summary>Turns around z relative to the parent, counter-clockwise; more than 360 degrees are full turns.</summary>
    public static Tween RotateTo(this Transform transform, float degrees, float seconds) => To(transform, Angle, new(degrees), seconds);

    /// <summary>Turns around all three axes relative to the parent.</summary>
    public static Tween RotateTo(this Transform transform, Vector3 degrees, float seconds) => To(transform, Rotation, degrees.AsVector4(), seconds);

    /// <summary>Shakes the local position by up to the strength, on x and y.</summary>
    public static Tween ShakePosition(this Transform transform, float seconds, float strength, int vibrations = 10, float randomness = 90, bool fadeOut = true) =>
        ShakePosition(transform, seconds, new Vector3(strength, strength, 0), vibrations, randomness, fadeOut);

    /// <summary>
    /// The number of swings is vibrations times seconds, rounded, but at least 2: 10 a second for
    /// half a second makes 5.
    /// </summary>
    public static Tween ShakePosition(this Transform transform, float seconds, Vector3 strength, int vibrations = 10, float randomness = 90, bool fadeOut = true) =>
        Shake(transform, Local, seconds, new(strength.AsVector4(), vibrations, randomness, fadeOut));

    /// <summary>Shakes the turn around z by up to the strength, in degrees.</summary>
    public static Tween ShakeRotation(this Transform transform, float seconds, float strength, int vibrations = 10, float randomness = 90, bool fadeOut = true) =>
        ShakeRotation(transform, seconds, new Vector3(0, 0, strength), vibrations, randomness, fadeOut);

    /// <summary>
    /// On z a swing is weakened by the cosine of its random turn: with a strength of 20 and a turn
    /// of 60 degrees it reaches 10, before any fading.
    /// </summary>
    public static Tween ShakeRotation(this Transform transform, float seconds, Vector3 strength, int vibrations = 10, float randomness = 90, bool fadeOut = true) =>
        Shake(transform, Rotation, seconds, new(strength.AsVector4(), vibrations, randomness, fadeOut));

    /// <summary>
    /// The strength is added to the scale and does not multiply it: 0.2 on a scale of 1 stays
    /// between 0.8 and 1.2. With 0 for z, the depth keeps its scale.
    /// </summary>
    public static Tween ShakeScale(this Transform transform, float seconds, float strength, int vibrations = 10, float randomness = 90, bool fadeOut = true) =>
        ShakeScale(transform, seconds, new Vector3(strength, strength, 0), vibrations, randomness, fadeOut);

    public static Tween ShakeScale(this Transform transform, float seconds, Vector3 strength, int vibrations = 10, float randomness = 90, bool fadeOut = true) =>
        Shake(transform, Scale, seconds, new(strength.AsVector4(), vibrations, randomness, fadeOut));

    /// <summary>Turns the object by the strength and lets it swing back to where it was.</summary>
    /// <param name="transform">The object.</param>
    /// <param name="seconds">Until it is at rest.</param>
    /// <param name="strength">The first and widest turn, in degrees.</param>
    /// <param name="vibrations">Swings a second.</param>
    /// <param name="elasticity">How far it swings to the other side, 0 to 1.</param>
    public static Tween PunchRotation(this Transform transform, float seconds, Vector3 strength, int vibrations = 10, float elasticity = 1) =>
        Shake(transform, Rotation, seconds, new(strength.AsVector4(), vibrations, 0, true, elasticity));

    /// <summary>
    /// A randomness of 0 keeps the swings on the line of the strength, and they fade. For 0.3 over
    /// one second with 10 vibrations, the first goes out by 0.3 and the second by -0.27 at
    /// elasticity 1; at elasticity 0 the second only returns to rest.
    /// </summary>
    public static Tween PunchScale(this Transform transform, float seconds, Vector3 strength, int vibrations = 10, float elasticity = 1) =>
        Shake(transform, Scale, seconds, new(strength.AsVector4(), vibrations, 0, true, elasticity));

    /// <summary>
    /// Rectangles come through here as transforms too; the Anchored properties then need the target
    /// to be a UiRect, so pass those only with one.
    /// </summary>
    private static Tween To(Transform transform, TweenProperty property, Vector4 end, float seconds) =>
        transform.Object.World.Tweens.To(transform, property, end, seconds);

    /// <summary>
    /// The property decides what the strength means: units of position, degrees or scale. Shakes
    /// and punches that share one can find each other and take over the same resting value.
    /// </summary>
    private static Tween Shake(Transform transform, TweenProperty property, float seconds, in ShakeForm form) =>
        transform.Object.World.Tweens.Shake(transform, property, form, seconds);
}
