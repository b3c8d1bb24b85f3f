namespace Quadrille.Game.Shell.Activities;

/// <summary>Base of all kinds of activity.</summary>
public abstract class GameActivity : IGameActivity
{
    /// <summary>Made when somebody asks: most activities come and go without.</summary>
    public string Id => field ??= Guid.NewGuid().ToString();

    public virtual bool DiscardIfUnhandled => false;

    public abstract IActivityPayload Payload { get; }
}
