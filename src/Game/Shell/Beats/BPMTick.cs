using Quadrille.Engine;

namespace Quadrille.Game.Shell.Beats;

/// <summary>Tells its listeners of each beat of the music that it follows; by itself that of the time since it was made.</summary>
public class BPMTick : Component
{
    /// <summary>Objects that carry a listener, each once.</summary>
    public List<SceneObject> listTick = [];

    private double madeAt;
    private double? lastBeat;

    /// <summary>The beats of the music.</summary>
    public TempoMap Tempos { get; set; } = new(0);

    /// <summary>The present tempo. Setting it leaves no other.</summary>
    public virtual int bpm
    {
        get => Tempos.TempoAt(Second);
        set => Tempos = new TempoMap(value);
    }

    /// <summary>Seconds; 0 without a tempo.</summary>
    public float timePerBeat => bpm > 0 ? 60f / bpm : 0;

    /// <summary>Beats that the music has come to.</summary>
    public virtual double Beat => Tempos.BeatAt(Second);

    /// <summary>False while the music stands still, and its beat with it. In a pause nobody follows what is heard.</summary>
    public virtual bool GoesOn => Clock.Scale > 0;

    /// <summary>Seconds of the music since its first beat.</summary>
    protected virtual double Second => Clock.Now - madeAt;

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

    protected override void OnCreate() => madeAt = Clock.Now;

    protected override void OnStep()
    {
        // Without a tempo there is no beat.
        if (bpm <= 0 || Clock.Scale == 0)
            return;
        var beat = Math.Floor(Beat);
        // Where the music jumps, the next beat has yet to come. Only where it begins anew the first one is there at once.
        if (lastBeat == null || beat == lastBeat + 1 || (beat == 0 && lastBeat > 0))
            NotifyTick(bpm);
        lastBeat = beat;
    }
}
