namespace Quadrille.Game.Data;

/// <summary>Keys under which the audio manager keeps its volumes, and the folders of its sounds.</summary>
public static class SoundPrefKeys
{
    public const string MUSIC_VOLUME_KEY = "MUSIC_VOLUME_KEY";
    public const string SFX_VOLUME_KEY = "SFX_VOLUME_KEY";
    public const string VOICES_VOLUME_KEY = "VOICES_VOLUME_KEY";

    /// <summary>How loud it was when its switch was turned off.</summary>
    public const string MUSIC_BEFORE_KEY = "MUSIC_BEFORE_KEY";
    public const string SFX_BEFORE_KEY = "SFX_BEFORE_KEY";

    public const string BGM_ISLOOP_KEY = "BGM_ISLOOP_KEY";
    public const string ALL_SOUND_KEY = "ALL_SOUND_KEY";

    public const string BACKGROUND_FOLDER = "sounds/";
    public const string SFX_FOLDER = "sounds/";
    public const string VOICE_FOLDER = "sounds/";
}
