namespace Quadrille.Engine;

/// <summary>Plays the clips of a controller on its object and what is below it.</summary>
/// <remarks>
/// A trigger acts at once. The animator begins with the first clip when its object comes on; a value that no track of a
/// clip writes stays as the clip before left it.
/// </remarks>
public sealed class Animator : Component
{
    [NotCopied] private readonly Dictionary<AnimationClip, ClipPlay> plays = [];
    [NotCopied] private ClipPlay? current;
    [NotCopied] private float time;
    [NotCopied] private int nextEvent;
    [NotCopied] private int beginnings;
    [NotCopied] private bool hasEnded;
    private readonly Dictionary<string, float> numbers = [];
    private AnimatorController controller = new();
    private string waitingTrigger = "";

    /// <summary>Another controller starts with its first clip.</summary>
    public AnimatorController Controller
    {
        get => controller;
        set
        {
            controller = value;
            plays.Clear();
            current = null;
            if (IsWorking)
                Begin();
        }
    }

    /// <summary>The controller's clips. New ones are this animator's own.</summary>
    public IReadOnlyList<AnimationClip> Clips
    {
        get => controller.Clips;
        set => Controller = new AnimatorController { Clips = value, Triggers = controller.Triggers };
    }

    /// <summary>Clips by trigger, for those triggers that aren't named like their clip.</summary>
    public Dictionary<string, string> Triggers
    {
        get => controller.Triggers;
        set => Controller = new AnimatorController { Clips = controller.Clips, Triggers = value };
    }

    /// <summary>False waits for a trigger when the object comes on.</summary>
    public bool PlayOnEnable { get; set; } = true;

    /// <summary>1 is normal, 0 holds the pose.</summary>
    public float Speed { get; set; } = 1;

    public AnimationClip? CurrentClip => current?.Clip;

    /// <summary>Seconds that the present clip has come to.</summary>
    public float ClipTime => time;

    public bool HasParameter(string name) => controller.HasParameter(name);

    /// <summary>Length of a clip in seconds; 0 when there is none of this name.</summary>
    public float ClipLength(string name) => controller.FindClip(name)?.Length ?? 0;

    /// <summary>Starts the trigger's clip. While the animator is off, the latest trigger waits.</summary>
    public void SetTrigger(string name)
    {
        if (!IsWorking)
            waitingTrigger = name;
        else if (hasEnded || current == null || !current.Clip.Ignores.Contains(name))
            Begin(controller.FindTriggered(name), name);
    }

    /// <summary>Takes back a trigger that waits.</summary>
    public void ResetTrigger(string name)
    {
        if (waitingTrigger == name)
            waitingTrigger = "";
    }

    public void SetFloat(string name, float value) => numbers[name] = value;

    public float GetFloat(string name, float fallback = 0) => numbers.GetValueOrDefault(name, fallback);

    /// <summary>Shows a clip from any point on.</summary>
    /// <param name="clipName">The clip.</param>
    /// <param name="normalizedTime">0 at its start, 1 at its end.</param>
    public void Play(string clipName, float normalizedTime = 0)
    {
        Begin(controller.FindClip(clipName), clipName);
        if (normalizedTime <= 0 || current == null)
            return;
        time = normalizedTime * current.Clip.Length;
        while (nextEvent < current.Clip.Events.Count && current.Clip.Events[nextEvent].Time < time)
            nextEvent++;
        Pose();
    }

    /// <summary>Takes the present clip to one of its seconds, for whoever leads it by another clock than the game's.</summary>
    /// <remarks>A loop goes round, and makes no calls where that clock has jumped. Any other clip makes them all, and goes back only to the last one that it has made.</remarks>
    public void LeadTo(double second)
    {
        if (current is not { Clip: var clip })
            return;
        if (clip is not { Loop: true, Length: > 0 })
        {
            Advance((float)(Math.Max(second, nextEvent > 0 ? clip.Events[nextEvent - 1].Time : 0) - time));
            return;
        }
        var ahead = Math.IEEERemainder(second - time, clip.Length);
        if (ahead is > -0.1 and < 1)
            Advance((float)Math.Max(0, ahead));
        else
            Play(clip.Name, (float)(second / clip.Length - Math.Floor(second / clip.Length)));
    }

    protected override void OnEnable() => Begin();

    protected override void OnDisable()
    {
        // Switched off by itself, it holds its pose and goes on from there.
        if (!Object.IsActive)
            current = null;
    }

    protected override void OnStep()
    {
        if (current == null)
            return;
        var name = current.Clip.Speed;
        var speed = Speed * (name.Length == 0 ? 1 : GetFloat(name, 1));
        // At 0 it stands still, or somebody else leads it.
        if (speed != 0)
            Advance(Clock.Delta * speed);
    }

    private void Advance(float seconds)
    {
        if (current == null || hasEnded)
            return;
        time += seconds;
        while (CallEvents(current) && time >= current.Clip.Length && GoOn(current.Clip))
        {
        }
        Pose();
    }

    private void Begin()
    {
        var trigger = waitingTrigger;
        waitingTrigger = "";
        if (trigger.Length > 0)
            Begin(controller.FindTriggered(trigger), trigger);
        else if (PlayOnEnable && current == null && controller.Clips.Count > 0)
            Begin(controller.Clips[0], "");
    }

    private void Begin(AnimationClip? clip, string name)
    {
        if (clip == null)
        {
            World.Log.Once(LogLevel.Error, $"The animator of \"{Object.Name}\" has no clip \"{name}\".");
            return;
        }
        if (!plays.TryGetValue(clip, out current))
            plays.Add(clip, current = new ClipPlay(clip, Object));
        beginnings++;
        hasEnded = false;
        nextEvent = 0;
        time = 0;
        Pose();
    }

    private void Pose() => current?.Pose(Math.Min(time, current.Clip.Length));

    /// <summary>Makes the calls that are due. False when one of them began another clip.</summary>
    private bool CallEvents(ClipPlay play)
    {
        var events = play.Clip.Events;
        var beginning = beginnings;
        while (nextEvent < events.Count && events[nextEvent].Time <= time)
        {
            play.Call(nextEvent++);
            if (beginning != beginnings || current != play)
                return false;
        }
        return true;
    }

    /// <summary>Goes on behind the end of a clip. True when there may be more to do in this frame.</summary>
    private bool GoOn(AnimationClip clip)
    {
        var rest = time - clip.Length;
        var beginning = beginnings;
        if (clip.Loop)
            nextEvent = 0;
        else if (clip.Next.Length > 0)
            Begin(controller.FindClip(clip.Next), clip.Next);
        // Nothing follows, or what should follow isn't there.
        hasEnded = !clip.Loop && beginning == beginnings;
        time = hasEnded ? clip.Length : rest;
        return !hasEnded && clip.Length > 0;
    }
}
