using Quadrille.Engine;

namespace Quadrille.Game.Shell.Activities;

/// <summary>Base of the components that handle activities for as long as they live. Each class declares its own kinds.</summary>
public abstract class ActivityHandler : Component, IGameActivityHandler
{
    public string Id { get; } = Guid.NewGuid().ToString();

    public abstract void Handle(IGameActivity activity);

    protected override void OnStart() => GameActivityCenter.Instance?.Register(this);

    protected override void OnDestroy()
    {
        if (!World.IsQuitting)
            GameActivityCenter.Instance?.Unregister(this);
    }
}
