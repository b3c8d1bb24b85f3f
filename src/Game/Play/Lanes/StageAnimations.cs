using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Plays a stage's animated objects one after another, before the song, after it, or after a loss.</summary>
internal sealed class StageAnimations(GameController play)
{
    /// <summary>How long the last picture of a film stays.</summary>
    private const float LastPictureSeconds = 1;

    private List<SceneObject> current = [];
    private Routine? running;
    private Action? onDone;

    /// <param name="then">What follows, also after a skip.</param>
    public void Begin(List<SceneObject> animations, AudioClip? music, Action then, float pause = 0)
    {
        play.isAnimationDone = false;
        current = animations;
        onDone = then;
        running = play.StartRoutine(Play(music, pause));
    }

    /// <summary>Cuts the running one short, and passes over those behind it up to the first that must be seen.</summary>
    public void Skip()
    {
        if (running == null)
            return;
        foreach (var animation in current.Where(static animation => animation.IsAlive()))
        {
            var control = ControlOf(animation);
            if (control.isPlayed)
                continue;
            if (!control.canIgnore)
                break;
            control.isPlayed = true;
        }
        running.Stop();
        foreach (var animation in current.Where(static animation => animation.IsAlive() && ControlOf(animation).isPlayed))
            animation.SetActive(false);
        running = play.StartRoutine(PlayRest());
    }

    private static InGameAnimationControl ControlOf(SceneObject animation) => animation.GetOrAdd<InGameAnimationControl>();

    private IEnumerator Play(AudioClip? music, float pause)
    {
        play.gameUI.StartAnimation();
        AudioManager2.Instance.PlayBGMusic(music, fade: true);
        if (pause > 0)
            yield return Wait.Seconds(pause);
        yield return PlayRest();
    }

    private IEnumerator PlayRest()
    {
        foreach (var animation in current)
            yield return Run(animation);
        running = null;
        play.gameUI.EndAnimation();
        onDone?.Invoke();
    }

    /// <summary>Plays one object by what it carries.</summary>
    private IEnumerator Run(SceneObject animation)
    {
        if (!animation.IsAlive())
        {
            play.World.Content.Complain($"The stage \"{play.mapData!.Object.Name}\" lists something to show before or after the song that isn't there.");
            yield break;
        }
        var control = ControlOf(animation);
        if (control.isPlayed)
            yield break;
        control.isPlayed = true;
        if (animation.Get<Animator>() is { Clips: [var first, ..] } animator)
        {
            animation.SetActive(true);
            yield return Wait.Seconds(first.Length / animator.Speed);
            animation.SetActive(false);
        }
        else if (animation.Get<IStageSequence>() is { } sequence)
        {
            yield return sequence.Play(play);
        }
        else if (animation.Get<VideoPlayer>() is { Length: > 0 } film)
        {
            animation.SetActive(true);
            film.Seek(0);
            film.Play();
            yield return Wait.Seconds((float)film.Length / film.PlaybackSpeed + LastPictureSeconds);
            animation.SetActive(false);
        }
        else
        {
            play.World.Content.Complain($"The stage can't show \"{animation.Name}\" before or after the song: it has no clip, talk or film.");
        }
    }
}

/// <summary>Something a stage shows that knows its own course: a dialogue, a film.</summary>
public interface IStageSequence
{
    IEnumerator Play(GameController play);
}
