using Quadrille.Engine;
using Quadrille.Songsmith;
using Quadrille.Tests.Engine.Sound;

namespace Quadrille.Tests.Game;

/// <summary>A sound card that keeps what the game plays, and which clips that was.</summary>
internal sealed class Ear : HandCard
{
    private readonly List<float> left = [];
    private readonly List<float> right = [];
    private float[] buffer = [];

    public Wave Recording => Wave.From([.. left], [.. right]);

    /// <summary>Names of the clips that could be heard.</summary>
    public SortedSet<string> Clips { get; } = [];

    /// <summary>The least that the sum of all sounds was turned down to.</summary>
    public float LowestPeakGain { get; private set; } = 1;

    /// <summary>Begins a new recording.</summary>
    public void Forget()
    {
        left.Clear();
        right.Clear();
        Clips.Clear();
        LowestPeakGain = 1;
    }

    /// <summary>Hears the next frame of a game.</summary>
    public void Listen(World world, double seconds)
    {
        foreach (var sound in world.Audio.Sounds)
            Note(sound);
        Array.Resize(ref buffer, (int)Math.Round(seconds * Mixer.SampleRate) * 2);
        Ask(buffer);
        for (var i = 0; i < buffer.Length; i += 2)
        {
            left.Add(buffer[i]);
            right.Add(buffer[i + 1]);
        }
        Wait(seconds);
        LowestPeakGain = Math.Min(LowestPeakGain, world.Audio.PeakGain);
    }

    private void Note(in Sounding sound)
    {
        if (sound is { Volume: > 0, Seconds: > 0 })
            Clips.Add(sound.Clip.Name);
        // The game runs faster than a long clip is read beside it.
        var clip = sound.Clip;
        SpinWait.SpinUntil(() => clip.LengthReady > clip.Length - 0.1f, 10_000);
    }
}
