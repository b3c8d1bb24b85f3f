/*
 * Plays effects and voices as single shots and holds the music source that the fading and looping
 * methods of this class drive. A request by name goes through LoadClip, which turns category,
 * folder and name into a clip or null, then through GetSource, which picks a source from one of
 * two pools, and ends in PlayOnce. Volumes and the loop flag live in World.Store, so the
 * properties only read and write there; the Change methods store a volume and also push it to the
 * sources. OnCreate has to run first, because it sets musicSource, which muting and the music
 * volume use.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Audio;

/// <summary>Plays effects, voices and the music around the plays, at volumes that are kept in the store.</summary>
public partial class AudioManager2 : SingletonComponent<AudioManager2>, IAudioManager
{
    public const float DEFAULT_MUSIC_VALUE = 0.3f;
    public const float DEFAULT_VOLUME_VALUE = 0.5f;

    /// <summary>
    /// GetSource fills both pools on demand and appends, so index 0 is the source added first.
    /// </summary>
    public readonly List<AudioSource> audioSourcesSFX = [];
    public readonly List<AudioSource> audioSourcesVoices = [];
    public int maxSfxSources = 6;
    public int maxVoiceSources = 6;

    /// <summary>
    /// Kept apart from the stored volumes so that GetSource can give it to sources added while
    /// muted.
    /// </summary>
    private bool isMuted;

    public float musicVolume
    {
        get => World.Store.GetFloat(SoundPrefKeys.MUSIC_VOLUME_KEY, DEFAULT_MUSIC_VALUE, 0, 1);
        set => World.Store.SetFloat(SoundPrefKeys.MUSIC_VOLUME_KEY, value);
    }

    public float sfxVolume
    {
        get => World.Store.GetFloat(SoundPrefKeys.SFX_VOLUME_KEY, DEFAULT_VOLUME_VALUE, 0, 1);
        set => World.Store.SetFloat(SoundPrefKeys.SFX_VOLUME_KEY, value);
    }

    public float voiceVolume
    {
        get => World.Store.GetFloat(SoundPrefKeys.VOICES_VOLUME_KEY, DEFAULT_VOLUME_VALUE, 0, 1);
        set => World.Store.SetFloat(SoundPrefKeys.VOICES_VOLUME_KEY, value);
    }

    /// <summary>
    /// Stored as 1 or 0. With nothing stored it reads as true; a value other than exactly 1 reads
    /// as false.
    /// </summary>
    public bool bgmISLOOP
    {
        get => World.Store.GetFloat(SoundPrefKeys.BGM_ISLOOP_KEY, 1) == 1;
        set => World.Store.SetFloat(SoundPrefKeys.BGM_ISLOOP_KEY, value ? 1 : 0);
    }

    public float AllSoundValue
    {
        get => World.Store.GetFloat(SoundPrefKeys.ALL_SOUND_KEY, 1);
        set => World.Store.SetFloat(SoundPrefKeys.ALL_SOUND_KEY, value);
    }

    /// <summary>Silences everything and leaves the stored volumes alone.</summary>
    public void Mute(bool on)
    {
        isMuted = on;
        musicSource.Mute = on;
        foreach (var source in audioSourcesSFX)
            source.Mute = on;
        foreach (var source in audioSourcesVoices)
            source.Mute = on;
    }

    /// <summary>
    /// Three volumes at zero count as muted too, so this can be true after Mute(false).
    /// </summary>
    public bool IsMute() => isMuted || (musicVolume == 0 && voiceVolume == 0 && sfxVolume == 0);

    /// <summary>Switched on again the music is as loud as before.</summary>
    public void MusicOn(bool on) => ChangeBGMusicVolume(Switch(on, musicVolume, SoundPrefKeys.MUSIC_BEFORE_KEY, DEFAULT_MUSIC_VALUE));

    /// <inheritdoc cref="MusicOn"/>
    public void EffectOn(bool on) => ChangeSFXVolume(Switch(on, sfxVolume, SoundPrefKeys.SFX_BEFORE_KEY, DEFAULT_VOLUME_VALUE));

    /// <summary>
    /// With a stored volume of 0.5, a request for 0.8 plays at 0.8 and one for 0 at 0.5. With a
    /// stored volume of 0, both are silent.
    /// </summary>
    public void PlaySFX(string name, string folder = "", float volume = 0)
    {
        if (LoadClip(SoundCategory.SFX, name, folder) is { } clip)
            PlayOnce(GetSourceSFX(), clip, volume > 0 && sfxVolume > 0 ? volume : sfxVolume);
        else
            World.Log.Warning("Not found");
    }

    /// <param name="folder">Without effect.</param>
    public void PlaySFX(AudioClip? clip, string folder)
    {
        if (clip != null)
            PlayOnce(GetSourceSFX(), clip, sfxVolume);
        else
            World.Log.Warning("Not found");
    }

    public void PlayVoiceClip(string name)
    {
        if (LoadClip(SoundCategory.Voice, name, folder: "") is { } clip)
            PlayOnce(GetSourceVoice(), clip, voiceVolume);
        else
            World.Log.Warning("Not found");
    }

    /// <summary>
    /// Lowering the limit removes no source: those already in the pool stay and are still handed
    /// out when free.
    /// </summary>
    public void SetSourceSFXMax(int max) => maxSfxSources = max;

    public void SetSourceVoiceMax(int max) => maxVoiceSources = max;

    /// <summary>
    /// Overwrites all three stored volumes, so their former proportions are lost.
    /// </summary>
    public void ChangeMasterVolume(float volume)
    {
        ChangeBGMusicVolume(volume);
        ChangeSFXVolume(volume);
        ChangeVoiceVolume(volume);
    }

    public void ChangeBGMusicVolume(float volume)
    {
        musicVolume = volume;
        musicSource.Volume = musicVolume;
    }

    public void ChangeSFXVolume(float volume)
    {
        sfxVolume = volume;
        foreach (var source in audioSourcesSFX)
            source.Volume = sfxVolume;
    }

    public void ChangeVoiceVolume(float volume)
    {
        voiceVolume = volume;
        foreach (var source in audioSourcesVoices)
            source.Volume = volume;
    }

    public AudioSource GetSourceSFX() => GetSource(audioSourcesSFX, maxSfxSources, sfxVolume);

    public AudioSource GetSourceVoice() => GetSource(audioSourcesVoices, maxVoiceSources, voiceVolume);

    /// <summary>
    /// The music source must exist before the volumes are applied. Passing each stored volume
    /// through its Change method brings the sources in line with the store.
    /// </summary>
    protected override void OnCreate()
    {
        base.OnCreate();
        musicSource = Object.GetOrAdd<AudioSource>();
        musicSource.IsMusic = true;
        ChangeBGMusicVolume(musicVolume);
        ChangeSFXVolume(sfxVolume);
        ChangeVoiceVolume(voiceVolume);
        World.Screen.FocusChanged += FollowWindow;
    }

    /// <summary>
    /// Without this the screen would go on calling FollowWindow on a destroyed component.
    /// </summary>
    protected override void OnDestroy() => World.Screen.FocusChanged -= FollowWindow;

    private static string GetCategoryFolder(SoundCategory category) => category switch
    {
        SoundCategory.Background => SoundPrefKeys.BACKGROUND_FOLDER,
        SoundCategory.Voice => SoundPrefKeys.VOICE_FOLDER,
        _ => SoundPrefKeys.SFX_FOLDER,
    };

    /// <summary>
    /// The volume is set before every shot because a reused source still carries that of its last
    /// one.
    /// </summary>
    private static void PlayOnce(AudioSource source, AudioClip clip, float volume)
    {
        source.Volume = volume;
        source.PlayOneShot(clip);
    }

    /// <summary>What a switch makes of a volume.</summary>
    private float Switch(bool on, float volume, string beforeKey, float usual)
    {
        if (on)
            return World.Store.GetFloat(beforeKey, usual, 0, 1);
        // Switching off at 0.8 remembers 0.8 and returns 0, which the caller then stores;
        // switching on brings 0.8 back. A volume of 0 is replaced by the usual one, so that
        // switching on doesn't restore silence.
        World.Store.SetFloat(beforeKey, volume > 0 ? volume : usual);
        return 0;
    }

    private AudioClip? LoadClip(SoundCategory category, string name, string folder)
    {
        // A given folder replaces that of the category and is joined to the name as it stands, so
        // it must bring its own separator.
        var path = (folder.Length == 0 ? GetCategoryFolder(category) : folder) + name;
        return World.Content.Exists(path) ? World.Content.GetClip(path) : null;
    }

    /// <summary>A source that is free, a new one, or, when there are enough, the oldest, whatever it plays.</summary>
    private AudioSource GetSource(List<AudioSource> sources, int most, float volume)
    {
        foreach (var source in sources)
        {
            if (!source.IsPlaying)
                return source;
        }
        // The check for an empty pool lets a limit of 0 still yield one source, which is then used
        // again and again.
        if (sources.Count > 0 && sources.Count >= most)
        {
            // Cuts off what the source is playing, so the new sound isn't mixed with it.
            sources[0].Stop();
            return sources[0];
        }
        var added = Object.Add<AudioSource>();
        added.Volume = volume;
        added.Mute = isMuted;
        sources.Add(added);
        return added;
    }
}
