/*
 * Lets the world's general tweens move an audio source's volume, through a property that carries
 * it in a Vector4's X.
 */
using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Tweens of what is heard.</summary>
public static class SoundTweens
{
    private static readonly TweenProperty Volume = new TweenProperty<AudioSource>(s => new(s.Volume), (s, v) => s.Volume = v.X);

    public static Tween VolumeTo(this AudioSource source, float volume, float seconds) =>
        source.World.Tweens.To(source, Volume, new Vector4(volume), seconds);
}
