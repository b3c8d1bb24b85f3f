namespace Quadrille.Game.Shell.Routines;

/// <summary>The shared host on which objects that are no components run their routines; it outlives every scene.</summary>
public sealed class RoutineFunction : SingletonComponent<RoutineFunction>
{
    /// <summary>Calls after a time of the game, never inside this call.</summary>
    public void PlayAfterTime(float time, Action? func) => StartRoutine(DelayedCall.WaitThenInvoke(time, func));
}
