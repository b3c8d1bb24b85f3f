using Quadrille.Engine;

namespace Quadrille.Game.Play.Audio;

/// <summary>Plays the song of a play: its music and, where it has any, its voices.</summary>
public partial class MusicPlayer : Component
{
    /// <summary>Songs are heard 8 dB below their files: next to the tunes of the menus, and with room for what sounds over them.</summary>
    private const float FullVolume = 0.4f;

    /// <summary>The music, or the whole song when the voices are no track of their own.</summary>
    protected AudioSource audioSource = null!;
    protected AudioSource voiceSource = null!;

    private SongTracks tracks = null!;
    private float musicVolume = 1;
    private float voiceVolume = 1;
    private float level = 1;

    public virtual bool IsPlaying => tracks.IsPlaying;

    public virtual float Speed => tracks.Speed;

    /// <summary>Seconds of the song that are left of the lead-in.</summary>
    public virtual double TimeUntilStart => tracks.LeadIn;

    /// <summary><see cref="GetTime"/> without rounding: for what is compared to a hundredth of a millisecond.</summary>
    public virtual double PreciseTime => tracks.Position;

    /// <summary>What is left of the whole song while it fades out; 1 is all of it.</summary>
    public float Level
    {
        get => level;
        set
        {
            if (level == value)
                return;
            level = value;
            ApplyVolumes();
        }
    }

    public AudioSource GetMusicSource() => audioSource;

    /// <summary>The second of the song that the player hears.</summary>
    public virtual float GetTime() => (float)PreciseTime;

    public virtual float GetLength() => audioSource.Clip?.Length ?? 0;

    /// <param name="volume">1 is full.</param>
    public virtual void SetVolume(bool isVoice, float volume)
    {
        if (isVoice)
            voiceVolume = volume;
        else
            musicVolume = volume;
        ApplyVolumes();
    }

    /// <summary>Speed and height of the tone together; 1 is normal.</summary>
    public virtual void ChangePlaybackSpeed(float speed) => tracks.Speed = speed;

    /// <summary>Starts the song, or goes on after a pause.</summary>
    /// <param name="leadIn">Seconds of the song that pass before it sounds.</param>
    public virtual void Play(double leadIn = 0)
    {
        if (audioSource.IsAlive())
            tracks.Play(leadIn);
    }

    public virtual void Pause() => tracks.Pause();

    public virtual void ChangeTime(float time) => tracks.Seek(time);

    protected override void OnCreate()
    {
        audioSource = Object.Child("music").Add<AudioSource>();
        voiceSource = Object.Child("voices").Add<AudioSource>();
        ApplyVolumes();
        tracks = new SongTracks(audioSource, voiceSource) { HasVoices = false };
    }

    private void ApplyVolumes() => (audioSource.Volume, voiceSource.Volume) = (musicVolume * level * FullVolume, voiceVolume * level * FullVolume);
}
