using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Audio;

/// <summary>Plays a part of a film: as the song itself, as a picture behind the song's own music, or alone.</summary>
/// <remarks>Sits beside the <see cref="VideoPlayer"/> that shows the film and the <see cref="OnlinePlayer"/> that fetches it.</remarks>
public sealed class OnlineVideoPlayer : MusicPlayer, IStageSequence
{
    public OnlinePlayer? onlinePlayer;
    public VideoPlayer? videoPlayer;

    /// <summary>The film gives only the picture; sound and time are the song's own.</summary>
    public bool isVideoOnly;

    /// <summary>The film can start, or has failed.</summary>
    public bool isOnlineReadyToStart;
    public bool isVideoPlayerSeekComplete;
    public bool isOnlineLoadError;

    /// <summary>Seconds of the film at which the part begins and ends; an end of 0 is the film's own.</summary>
    public int startTime;
    public int endTime;

    private Routine? starting;
    private double leadInLeft;

    public override bool IsPlaying => isVideoOnly ? base.IsPlaying : starting is { IsRunning: true } || videoPlayer is { IsPlaying: true };

    public override float Speed => isVideoOnly ? base.Speed : videoPlayer?.PlaybackSpeed ?? 1;

    public override double TimeUntilStart => isVideoOnly ? base.TimeUntilStart : leadInLeft;

    public override double PreciseTime => isVideoOnly ? base.PreciseTime : (videoPlayer?.Time ?? 0) - startTime;

    public override float GetLength()
    {
        if (isVideoOnly)
            return base.GetLength();
        var length = videoPlayer?.Length ?? 0;
        return endTime > 0 && length > endTime ? endTime - startTime : (float)length - startTime;
    }

    /// <summary>The film's own sound keeps its level.</summary>
    public override void SetVolume(bool isVoice, float volume)
    {
        if (isVideoOnly)
            base.SetVolume(isVoice, volume);
    }

    public override void ChangePlaybackSpeed(float speed)
    {
        if (isVideoOnly)
            base.ChangePlaybackSpeed(speed);
        if (videoPlayer != null)
            videoPlayer.PlaybackSpeed = speed;
    }

    public override void Play(double leadIn = 0)
    {
        starting?.Stop();
        starting = StartRoutine(PlayWhenSeekDone(leadIn));
    }

    public override void Pause()
    {
        starting?.Stop();
        if (isVideoOnly)
            base.Pause();
        onlinePlayer?.Pause();
    }

    public override void ChangeTime(float time)
    {
        if (isVideoOnly)
            base.ChangeTime(time);
        leadInLeft = 0;
        if (isOnlineLoadError || onlinePlayer == null)
            return;
        isVideoPlayerSeekComplete = false;
        onlinePlayer.Seek(startTime + time);
    }

    public override void LoadSongAudio(Song song, MapData? mapData)
    {
        isVideoOnly = mapData!.isOnlineVideoOnly;
        if (isVideoOnly)
            base.LoadSongAudio(song, mapData);
        Connect(mapData.videoPlayer!.Object);
        if (isVideoOnly && Object.Get<AudioSource>() is { } sound)
            sound.Volume = 0;
        onlinePlayer!.ReadyToStart += HandleSongVideoReady;
        onlinePlayer.LoadError += HandleSongVideoError;
        onlinePlayer.Preload();
    }

    /// <summary>A clip that the player brings is heard in place of any film.</summary>
    public override void LoadSongAudio(Song song, AudioClip clip)
    {
        isVideoOnly = isOnlineReadyToStart = isVideoPlayerSeekComplete = true;
        base.LoadSongAudio(song, clip);
    }

    /// <summary>Prepares the film for being shown alone. Both flags of readiness are set in the end, also when it can't be had.</summary>
    public void Preload()
    {
        Connect(Object);
        onlinePlayer!.ReadyToStart += HandleClipVideoReady;
        onlinePlayer.LoadError += HandleVideoLoadError;
        onlinePlayer.Preload();
    }

    /// <summary>Shows the film on a stage, before the song or after it.</summary>
    public IEnumerator Play(GameController play)
    {
        Object.SetActive(true);
        Preload();
        yield return Wait.Until(() => isOnlineReadyToStart && isVideoPlayerSeekComplete);
        if (!isOnlineLoadError)
        {
            Play();
            yield return Wait.Seconds(GetLength());
        }
        Pause();
        Object.SetActive(false);
    }

    protected override bool IsAudioReady() => isOnlineReadyToStart && (!isVideoOnly || base.IsAudioReady());

    private void Connect(SceneObject holder)
    {
        onlinePlayer = holder.GetOrAdd<OnlinePlayer>();
        videoPlayer = holder.Need<VideoPlayer>();
        videoPlayer.SeekCompleted += HandleSeekCompleted;
    }

    private void HandleSongVideoReady()
    {
        isOnlineReadyToStart = true;
        ChangeTime(0);
        OnAudioLoaded();
    }

    /// <summary>A song goes on without its picture, but not without its sound.</summary>
    private void HandleSongVideoError()
    {
        HandleVideoLoadError();
        if (isVideoOnly)
            OnAudioLoaded();
        else
            ReportLoadError();
    }

    private void HandleClipVideoReady()
    {
        ChangeTime(0);
        isOnlineReadyToStart = true;
    }

    private void HandleVideoLoadError() => isOnlineLoadError = isOnlineReadyToStart = isVideoPlayerSeekComplete = true;

    private void HandleSeekCompleted() => isVideoPlayerSeekComplete = true;

    private IEnumerator PlayWhenSeekDone(double leadIn)
    {
        leadInLeft = leadIn;
        while (!isVideoPlayerSeekComplete)
            yield return null;
        if (isVideoOnly)
            base.Play(leadIn);
        for (; leadInLeft > 0; leadInLeft -= Clock.Delta * Speed)
            yield return null;
        leadInLeft = 0;
        onlinePlayer?.Play();
    }
}
