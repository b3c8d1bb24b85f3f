using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Audio;

/// <summary>A row of bars that rise and fall with what an <see cref="AudioProcessor"/> hears, the lowest octave first.</summary>
public sealed class SpectrumEffects : Component
{
    /// <summary>How far a bar goes towards its level in a frame.</summary>
    private const float Approach = 0.2f;

    public SceneObject[] cubeList = [];

    /// <summary>Height of a bar at full level.</summary>
    public float height;
    public float width;

    /// <summary>No bar grows beyond it, however loud an octave is.</summary>
    public float highest = float.MaxValue;

    [NotCopied] private AudioProcessor? source;

    protected override void OnStart()
    {
        source = World.Find<AudioProcessor>();
        if (source == null)
            return;
        source.onBeat += HandleBeat;
        source.onSpectrum += HandleSpectrum;
    }

    protected override void OnDestroy()
    {
        if (source == null)
            return;
        source.onBeat -= HandleBeat;
        source.onSpectrum -= HandleSpectrum;
    }

    private void HandleBeat() => World.Log.Once(LogLevel.Info, "Beat!!!");

    private void HandleSpectrum(float[] levels)
    {
        for (var i = 0; i < Math.Min(levels.Length, cubeList.Length); i++)
        {
            var bar = cubeList[i].Transform;
            var y = bar.LocalScale.Y;
            bar.LocalScale = new Vector3(width, y + (Math.Min(levels[i] * height, highest) - y) * Approach, width);
        }
    }
}
