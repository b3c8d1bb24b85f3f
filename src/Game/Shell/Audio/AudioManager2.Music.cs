using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Audio;

/// <summary>The music around the plays: one clip at a time, with a short fade between two. It stands still while the window is minimised.</summary>
public partial class AudioManager2
{
    /// <summary>Length of a fade in seconds.</summary>
    private const float FadeTime = 0.3f;

    public AudioSource musicSource = null!;

    private Routine? loopRangeRoutine;
    private Routine? fadeRoutine;
    private AudioClip? fadeTarget;

    /// <summary>Share of its volume to which the music has faded.</summary>
    private float fadeLevel = 1;

    /// <summary>Where the tune of the menus was heard last, in seconds: after other music it goes on from there.</summary>
    private double tunePlace;

    /// <summary>The music goes on once the window is back.</summary>
    private bool waitsForWindow;

    /// <summary>What plays the tune of the menus; none while that isn't heard, or fades away.</summary>
    public AudioSource? Tune => musicSource is { IsPlaying: true, Clip: { Name: MenuMusic.Tune } tune } && (fadeRoutine is not { IsRunning: true } || fadeTarget == tune) ? musicSource : null;

    public AudioClip? GetBgmClip() => musicSource.Clip;

    public void StopBGM()
    {
        EndSwitch();
        musicSource.Stop();
    }

    public void PauseBGM()
    {
        EndSwitch();
        musicSource.Pause();
    }

    public void PlayBGMusic(string name)
    {
        if (LoadClip(SoundCategory.Background, name, folder: "") is { } clip)
            PlayBGMusic(clip, fade: true);
        else
            World.Log.Warning("Not found BGMusic: " + name);
    }

    /// <summary>Changes the music, or ends it when there is no clip. The latest call wins.</summary>
    public void PlayBGMusic(AudioClip? clip, bool fade)
    {
        if (fadeRoutine is { IsRunning: true } && fadeTarget == clip)
            return;
        EndSwitch();
        if (fade)
        {
            fadeTarget = clip;
            fadeRoutine = StartRoutine(FadeToClip(clip));
            return;
        }
        SetFade(1);
        if (musicSource.Clip != clip || !musicSource.IsPlaying)
            Begin(clip);
    }

    public void SetBGMLoop(bool isLoop)
    {
        bgmISLOOP = isLoop;
        musicSource.Loop = bgmISLOOP;
    }

    /// <summary>Plays a part of the music, once or again and again. Times in seconds of the clip.</summary>
    public void SetBGMLoop(bool isLoop, float loopStart, float loopEnd)
    {
        if (loopStart >= loopEnd)
        {
            World.Log.Error("Loop end time must be bigger than loop start time");
            return;
        }
        if (loopStart < 0 || loopEnd < 0)
        {
            World.Log.Error("Loop time must be bigger than 0");
            return;
        }
        if (musicSource.IsPlaying && musicSource.Clip is { } clip && (clip.Length < loopStart || loopEnd > clip.Length))
            World.Log.Error("Loop time must be bigger than audio clip length");
        StopRoutine(loopRangeRoutine);
        loopRangeRoutine = StartRoutine(SetRangeBGMMusic(isLoop, loopStart, loopEnd));
    }

    /// <summary>The routine that <see cref="SetBGMLoop(bool, float, float)"/> runs. Two zeros stand for the whole clip.</summary>
    public IEnumerator SetRangeBGMMusic(bool isLoop, float loopStart, float loopEnd)
    {
        if (!musicSource.IsPlaying)
            yield break;
        if (loopStart == 0 && loopEnd == 0)
        {
            musicSource.Time = 0;
            musicSource.Loop = bgmISLOOP;
            yield break;
        }
        bgmISLOOP = isLoop;
        do
        {
            musicSource.Time = loopStart;
            yield return Wait.Seconds(loopEnd - loopStart);
        }
        while (bgmISLOOP);
        musicSource.Clip = null;
        musicSource.Loop = bgmISLOOP;
    }

    protected override void OnStep()
    {
        if (musicSource is { IsPlaying: true, Clip.Name: MenuMusic.Tune })
            tunePlace = musicSource.Time;
    }

    /// <summary>Ends a fade or a loop range that is under way; both belong to the music that was.</summary>
    private void EndSwitch()
    {
        StopRoutine(fadeRoutine);
        StopRoutine(loopRangeRoutine);
        waitsForWindow = false;
    }

    private IEnumerator FadeToClip(AudioClip? to)
    {
        if (musicSource.Clip != to || !musicSource.IsPlaying)
        {
            while (musicSource.IsPlaying && fadeLevel > 0)
            {
                SetFade(fadeLevel - Clock.UnscaledDelta / FadeTime);
                yield return null;
            }
            SetFade(0);
            Begin(to);
        }
        while (to != null && fadeLevel < 1)
        {
            SetFade(fadeLevel + Clock.UnscaledDelta / FadeTime);
            yield return null;
        }
    }

    private void SetFade(float level)
    {
        fadeLevel = Math.Clamp(level, 0, 1);
        musicSource.Volume = musicVolume * fadeLevel;
    }

    private void Begin(AudioClip? clip)
    {
        musicSource.Clip = clip;
        musicSource.Loop = bgmISLOOP;
        if (clip?.Name == MenuMusic.Tune)
            musicSource.Time = tunePlace;
        if (World.Screen.IsHidden)
            waitsForWindow = clip != null;
        else
            musicSource.Play();
    }

    private void FollowWindow()
    {
        if (World.Screen.IsHidden)
        {
            waitsForWindow |= musicSource.IsPlaying;
            musicSource.Pause();
        }
        else if (waitsForWindow)
        {
            waitsForWindow = false;
            musicSource.Play();
        }
    }
}
