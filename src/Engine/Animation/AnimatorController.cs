namespace Quadrille.Engine;

/// <summary>The clips that an animator can play and the triggers that start them. Animators share it.</summary>
public sealed class AnimatorController
{
    private readonly Dictionary<string, AnimationClip> byName = [];
    private readonly HashSet<string> parameters = [];
    private IReadOnlyList<AnimationClip> clips = [];
    private Dictionary<string, string> triggers = [];

    /// <summary>In order; an animator begins with the first.</summary>
    public IReadOnlyList<AnimationClip> Clips
    {
        get => clips;
        init
        {
            clips = value;
            foreach (var clip in clips)
            {
                byName.TryAdd(clip.Name, clip);
                parameters.Add(clip.Name);
                if (clip.Speed.Length > 0)
                    parameters.Add(clip.Speed);
            }
        }
    }

    /// <summary>Clips by trigger, for those triggers that aren't named like their clip.</summary>
    public Dictionary<string, string> Triggers
    {
        get => triggers;
        init
        {
            triggers = value;
            parameters.UnionWith(triggers.Keys);
        }
    }

    /// <summary>Names of all triggers and speeds.</summary>
    public IReadOnlyCollection<string> Parameters => parameters;

    public bool HasParameter(string name) => parameters.Contains(name);

    public AnimationClip? FindClip(string name) => byName.GetValueOrDefault(name);

    internal AnimationClip? FindTriggered(string trigger) => FindClip(triggers.GetValueOrDefault(trigger, trigger));
}
