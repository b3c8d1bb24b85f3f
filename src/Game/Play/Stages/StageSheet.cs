using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>A sheet of the backdrop that moves less than the stage when the view slides to a singer.</summary>
public sealed class StageSheet : Component
{
    /// <summary>0 moves with the stage, 1 stands still like the sky.</summary>
    public float distance;

    private float home;

    protected override void OnStart() => home = Transform.LocalX;

    protected override void OnStep()
    {
        if (Object.Parent?.Transform is { } stage)
            Transform.LocalX = home - distance * stage.X / Math.Max(stage.LocalScale.X, 0.1f);
    }
}
