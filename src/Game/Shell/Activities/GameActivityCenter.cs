using System.Reflection;

namespace Quadrille.Game.Shell.Activities;

/// <summary>Hands what happens in the game to everybody who handles it, once a frame.</summary>
/// <remarks>An activity that nobody takes waits, over scenes too, until somebody registers for its kind.</remarks>
public sealed class GameActivityCenter : Singleton<GameActivityCenter>
{
    private List<GameActivity> pendingActivities = [];
    private List<IGameActivityHandler> handlers = [];

    public void PushActivity(GameActivity activity)
    {
        if (!pendingActivities.Exists(pending => pending.Id == activity.Id))
            pendingActivities.Add(activity);
    }

    public void Register(IGameActivityHandler handler)
    {
        if (!handlers.Exists(known => known.Id == handler.Id))
            handlers.Add(handler);
    }

    /// <summary>Takes effect from the next activity on: the list that is being walked stays as it is.</summary>
    public void Unregister(IGameActivityHandler handler) => handlers = handlers.FindAll(known => known.Id != handler.Id);

    protected override void OnStep()
    {
        if (pendingActivities.Count > 0 && handlers.Count > 0)
            HandOut();
    }

    private void HandOut()
    {
        var handled = new HashSet<string>();
        foreach (var activity in pendingActivities.ToArray())
        {
            var takers = handlers.FindAll(handler => Handles(handler, activity));
            if (takers.Count > 0 || activity.DiscardIfUnhandled)
                handled.Add(activity.Id);
            foreach (var taker in takers)
                taker.Handle(activity);
        }
        pendingActivities = pendingActivities.FindAll(activity => !handled.Contains(activity.Id));
    }

    private static bool Handles(IGameActivityHandler handler, GameActivity activity) =>
        handler.GetType().GetCustomAttribute<HandlesActivityAttribute>(inherit: false)?.CanHandle(activity.GetType()) == true;
}
