namespace Quadrille.Engine;

/// <summary>A film: a template whose animator's first clip moves the picture, and the sound to it.</summary>
public sealed class VideoClip
{
    public SceneObject? Picture { get; set; }

    public AudioClip? Sound { get; set; }

    /// <summary>Seconds.</summary>
    public float Length => Picture?.Get<Animator>() is { Clips: [var film, ..] } ? film.Length : 0;
}
