namespace Quadrille.Game.Shell.Activities;

/// <summary>Something that happened in the game, on its way to whoever cares.</summary>
public interface IGameActivity
{
    string Id { get; }

    /// <summary>What achievements judge.</summary>
    IActivityPayload Payload { get; }

    /// <summary>It is dropped even when nobody takes it.</summary>
    bool DiscardIfUnhandled { get; }
}

/// <summary>Common type of what activities carry.</summary>
public interface IActivityPayload;

/// <summary>Receives the activities that its class declares with <see cref="HandlesActivityAttribute"/>.</summary>
public interface IGameActivityHandler
{
    string Id { get; }

    void Handle(IGameActivity activity);
}

/// <summary>Names the kinds of activity that a handler class takes. Derived classes declare their own.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class HandlesActivityAttribute(params Type[] activityTypes) : Attribute
{
    /// <summary>Kinds are told apart by their names: a derived kind is another one.</summary>
    public bool CanHandle(Type activityType) => Array.Exists(activityTypes, type => type.Name == activityType.Name);
}
