namespace Quadrille.Game.Shell.Triggers;

/// <summary>An animation trigger that every beat fires, too.</summary>
public sealed class AnimationTick : AnimationTrigger, ITick
{
    public void Tick(int bpm) => Trigger();
}
