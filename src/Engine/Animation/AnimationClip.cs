namespace Quadrille.Engine;

/// <summary>A named movement: tracks that write values over time, and events on the way.</summary>
public sealed class AnimationClip
{
    private List<ClipEvent> events = [];

    public string Name { get; set; } = "";

    /// <summary>Seconds.</summary>
    public float Length { get; set; }

    public bool Loop { get; set; }

    /// <summary>The clip that follows; without one the last moment stays.</summary>
    public string Next { get; set; } = "";

    /// <summary>The parameter that the clip's speed is multiplied with.</summary>
    public string Speed { get; set; } = "";

    /// <summary>Triggers that have no effect until this clip has ended.</summary>
    public List<string> Ignores { get; set; } = [];

    public List<AnimationTrack> Tracks { get; set; } = [];

    /// <summary>In the order of their times.</summary>
    public List<ClipEvent> Events
    {
        get => events;
        set => events = [.. value.OrderBy(static one => one.Time)];
    }
}
