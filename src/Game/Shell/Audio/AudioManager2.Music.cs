using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Audio;

/// <summary>The music around the plays: one clip at a time, with a short fade between two.</summary>
public partial class AudioManager2
{
    /// <summary>Length of a fade in seconds.</summary>
    private const float FadeTime = 0.3f;

    public AudioSource musicSource = null!;

    private Routine? loopRangeRoutine;
    private Routine? fadeRoutine;
    private AudioClip? fadeTarget;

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
        if (musicSource.Clip == clip && musicSource.IsPlaying)
            return;
        if (fade)
        {
            fadeTarget = clip;
            fadeRoutine = StartRoutine(FadeToClip(clip));
            return;
        }
        musicSource.Clip = clip;
        musicSource.Loop = bgmISLOOP;
        musicSource.Play();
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

    /// <summary>Ends a fade or a loop range that is under way; both belong to the music that was.</summary>
    private void EndSwitch()
    {
        StopRoutine(fadeRoutine);
        StopRoutine(loopRangeRoutine);
        musicSource.Volume = musicVolume;
    }

    /// <summary>The volume follows the seconds that are left, not their share of the fade: a fade never gets louder than a third of the music.</summary>
    private IEnumerator FadeToClip(AudioClip? to)
    {
        if (musicSource.Clip != null)
        {
            for (var delay = FadeTime; delay > 0; delay -= Clock.UnscaledDelta)
            {
                musicSource.Volume = musicVolume * delay;
                yield return null;
            }
        }
        musicSource.Clip = to;
        if (to == null)
        {
            musicSource.Stop();
            yield break;
        }
        if (!musicSource.IsPlaying)
            musicSource.Play();
        for (var delay = 0f; delay < FadeTime; delay += Clock.UnscaledDelta)
        {
            musicSource.Volume = delay * musicVolume;
            yield return null;
        }
        musicSource.Volume = musicVolume;
        musicSource.Loop = bgmISLOOP;
    }
}
