using Quadrille.Engine;

namespace Quadrille.Game.Shell.Animations;

/// <summary>Plays a row of sprites on the picture of its object, as the marks of taps and holds need it.</summary>
/// <remarks>
/// The first frame stays for two intervals after <see cref="Play"/>, every other for one. A long frame of the game makes
/// one step like any other; the rest is made up for in the next frames.
/// </remarks>
public sealed class ImageAnimate : FrameAnimation
{
    /// <summary>Seconds a frame; 0 stands still.</summary>
    public float timeChange;

    /// <summary>Plays when the object comes on for the first time.</summary>
    public bool autoPlay = true;

    /// <summary>The last frame is the look at rest: looping leaves it out.</summary>
    public bool restsOnLast;

    private float timer;
    private int frameIndex;

    public ImageAnimate() => PlayOnEnable = false;

    public Sprite[] spriteList
    {
        get => Frames;
        set => Frames = value;
    }

    public bool isLoop
    {
        get => Loop;
        set => Loop = value;
    }

    public override void Play()
    {
        timer = 0;
        frameIndex = 0;
        base.Play();
    }

    /// <summary>Shows one frame without playing; beyond the last it counts on from the first.</summary>
    public void UpdateSprite(int index) => Show(index);

    protected override void OnStart()
    {
        if (autoPlay)
            Play();
    }

    protected override void OnStep()
    {
        if (!IsPlaying || spriteList.Length == 0 || timeChange <= 0)
            return;
        timer += Clock.Delta;
        if (timer <= timeChange)
            return;
        timer -= timeChange;
        if (isLoop && restsOnLast && frameIndex >= spriteList.Length - 1)
            frameIndex = 0;
        Show(frameIndex++);
        if (!isLoop && frameIndex >= spriteList.Length)
            Stop();
    }
}
