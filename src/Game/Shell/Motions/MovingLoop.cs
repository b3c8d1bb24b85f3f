using Quadrille.Engine;

namespace Quadrille.Game.Shell.Motions;

/// <summary>Swings its object from side to side around the middle of the world, a widget around its anchor. Chance sets where it begins.</summary>
public sealed class MovingLoop : Component
{
    /// <summary>Half of the way.</summary>
    public float range = 3;

    /// <summary>Radians a second.</summary>
    public float speed = 2;

    private float phase;

    protected override void OnEnable()
    {
        phase = World.Random.NextSingle();
        speed = World.Random.Next(2) == 0 ? speed : -speed;
    }

    protected override void OnStep()
    {
        var x = range * MathF.Cos((float)(Clock.Now * speed % MathF.Tau) + phase);
        if (Transform is UiRect rect)
            rect.AnchoredPosition = rect.AnchoredPosition with { X = x };
        else
            Transform.X = x;
    }
}
