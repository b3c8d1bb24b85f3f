using System.Reflection;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Activities;

/// <summary>Hands what happens in the game to everybody who handles it, once a frame.</summary>
/// <remarks>
/// An activity that nobody takes waits, over scenes too, until somebody registers for its kind; until then no frame
/// looks at it. One that is taken is handed out once, whatever its handlers make of it.
/// </remarks>
public sealed class GameActivityCenter : Singleton<GameActivityCenter>
{
    private readonly List<GameActivity> pendingActivities = [];
    private Taker[] handlers = [];
    private GameActivity? onItsWay;

    /// <summary>Something has come since the last look at what waits.</summary>
    private bool isDue;

    public void PushActivity(GameActivity activity)
    {
        if (activity == onItsWay || pendingActivities.Contains(activity))
            return;
        pendingActivities.Add(activity);
        isDue = true;
    }

    public void Register(IGameActivityHandler handler)
    {
        if (Array.Exists(handlers, known => known.Handler.Id == handler.Id))
            return;
        handlers = [.. handlers, new Taker(handler, handler.GetType().GetCustomAttribute<HandlesActivityAttribute>(inherit: false))];
        isDue = true;
    }

    /// <summary>Takes effect from the next activity on: the list that is being walked stays as it is.</summary>
    public void Unregister(IGameActivityHandler handler) => handlers = Array.FindAll(handlers, known => known.Handler.Id != handler.Id);

    /// <summary>At the end of the frame, so that whatever shows how a play stands is never behind it.</summary>
    protected override void OnLateStep()
    {
        if (!isDue || handlers.Length == 0)
            return;
        isDue = false;
        var place = 0;
        // What a handler pushes waits for the next frame.
        for (var left = pendingActivities.Count; left > 0; left--)
        {
            var activity = pendingActivities[place];
            if (activity.DiscardIfUnhandled || IsWanted(activity))
                HandOut(place);
            else
                place++;
        }
    }

    private bool IsWanted(GameActivity activity)
    {
        foreach (var taker in handlers)
        {
            if (taker.Takes(activity))
                return true;
        }
        return false;
    }

    private void HandOut(int place)
    {
        var activity = onItsWay = pendingActivities[place];
        pendingActivities.RemoveAt(place);
        foreach (var taker in handlers)
        {
            if (taker.Takes(activity))
                Hand(activity, taker.Handler);
        }
        onItsWay = null;
    }

    private void Hand(GameActivity activity, IGameActivityHandler handler)
    {
        try
        {
            handler.Handle(activity);
        }
        catch (Exception fault) when (fault is not OutOfMemoryException)
        {
            World.Log.Error($"{handler.GetType().Name} failed to handle a {activity.GetType().Name}: {fault}");
        }
    }

    /// <summary>A handler with what its class declares.</summary>
    private readonly record struct Taker(IGameActivityHandler Handler, HandlesActivityAttribute? Kinds)
    {
        public bool Takes(GameActivity activity) => Kinds?.CanHandle(activity.GetType()) == true;
    }
}
