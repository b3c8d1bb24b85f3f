using Quadrille.Engine;

namespace Quadrille.Game.Shell.Beats;

/// <summary>Counts beats and tells its listeners.</summary>
public class BPMTick : Component
{
    public int bpm;

    /// <summary>Seconds.</summary>
    public float timePerBeat;

    /// <summary>Objects that carry a listener, each once.</summary>
    public List<SceneObject> listTick = [];

    private int beatCount;
    private float elapsedTime;

    public void Add(SceneObject? listener)
    {
        if (listener.IsAlive() && listener.Get<ITick>() != null && !listTick.Contains(listener))
            listTick.Add(listener);
    }

    public void AddRange(List<SceneObject> listeners)
    {
        foreach (var listener in listeners)
            Add(listener);
    }

    public void Remove(SceneObject? listener)
    {
        if (listener?.Get<ITick>() != null)
            listTick.Remove(listener);
    }

    public void NotifyTick(int tempo)
    {
        for (var i = 0; i < listTick.Count; i++)
        {
            if (listTick[i] is { IsDestroyed: false, ActiveSelf: true } listener)
                listener.Get<ITick>()?.Tick(tempo);
        }
    }

    protected override void OnStart() => timePerBeat = 60f / bpm;

    protected override void OnStep()
    {
        // Without a tempo there is no beat.
        if (bpm <= 0)
            return;
        timePerBeat = 60f / bpm;
        elapsedTime += Clock.Delta;
        if (elapsedTime <= timePerBeat * beatCount)
            return;
        beatCount = (int)(elapsedTime / timePerBeat) + 1;
        NotifyTick(bpm);
    }
}
