using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>Moves a layer of a stage along with the stage, by a part of its way, which gives depth.</summary>
public sealed class ParallaxBackground : Component
{
    /// <summary>1 goes along fully, 0 stands still.</summary>
    public float parallaxEffectMultiplier;

    private SceneObject? followed;
    private Vector3 lastFollowedPosition;

    [HookCall]
    public void SetValue(float value) => parallaxEffectMultiplier = value;

    protected override void OnLateStep()
    {
        if (GameController.THIS?.background.OrNone() is not { } background)
            return;
        var place = background.Transform.Position;
        if (followed != background)
            (followed, lastFollowedPosition) = (background, place);
        var way = (place - lastFollowedPosition) * parallaxEffectMultiplier;
        lastFollowedPosition = place;
        if (way.X != 0 || way.Y != 0)
            Transform.Position += way with { Z = 0 };
    }
}
