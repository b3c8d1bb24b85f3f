namespace Quadrille.Engine;

/// <summary>The curves behind <see cref="Ease"/>.</summary>
public static class Easing
{
    /// <summary>The share of the way (0 at the start, 1 at the end) that is done after a share of the time.</summary>
    public static float Apply(this Ease ease, float time)
    {
        if (time <= 0)
            return 0;
        if (time >= 1)
            return 1;
        return ease switch
        {
            Ease.Linear => time,
            Ease.InQuad => time * time,
            Ease.OutQuad => Mirror(Ease.InQuad, time),
            Ease.InOutQuad => Join(Ease.InQuad, time),
            Ease.InCubic => time * time * time,
            Ease.OutCubic => Mirror(Ease.InCubic, time),
            Ease.InOutCubic => Join(Ease.InCubic, time),
            Ease.InSine => 1 - MathF.Cos(time * MathF.PI / 2),
            Ease.OutSine => Mirror(Ease.InSine, time),
            Ease.InOutSine => Join(Ease.InSine, time),
            Ease.InBack => time * time * (2.70158f * time - 1.70158f),
            Ease.OutBack => Mirror(Ease.InBack, time),
            Ease.InOutBack => Join(Ease.InBack, time),
            Ease.InElastic => Mirror(Ease.OutElastic, time),
            Ease.OutElastic => MathF.Pow(2, -10 * time) * MathF.Sin((time - 0.075f) * (MathF.Tau / 0.3f)) + 1,
            Ease.InOutElastic => Join(Ease.InElastic, time),
            Ease.InBounce => Mirror(Ease.OutBounce, time),
            Ease.OutBounce => Bounce(time),
            Ease.InOutBounce => Join(Ease.InBounce, time),
            _ => 0,
        };
    }

    /// <summary>The same curve run backwards: what was slow at the start is slow at the end.</summary>
    private static float Mirror(Ease ease, float time) => 1 - ease.Apply(1 - time);

    /// <summary>The curve for the first half of the way, its mirror for the second.</summary>
    private static float Join(Ease ease, float time) =>
        time < 0.5f ? ease.Apply(time * 2) / 2 : 1 - ease.Apply(2 - time * 2) / 2;

    private static float Bounce(float time)
    {
        const float steepness = 7.5625f;
        var middle = time switch
        {
            < 1 / 2.75f => 0,
            < 2 / 2.75f => 1.5f / 2.75f,
            < 2.5f / 2.75f => 2.25f / 2.75f,
            _ => 2.625f / 2.75f,
        };
        var floor = time switch
        {
            < 1 / 2.75f => 0,
            < 2 / 2.75f => 0.75f,
            < 2.5f / 2.75f => 0.9375f,
            _ => 0.984375f,
        };
        return steepness * (time - middle) * (time - middle) + floor;
    }
}
