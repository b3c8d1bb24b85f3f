using Quadrille.Engine;

namespace Quadrille.Game.Shell.Audio;

/// <summary>Switches the music of the mixer on and off, and clicks.</summary>
public class SoundManager : SingletonComponent<SoundManager>
{
    private const string SettingKey = "Sound";

    public AudioClip? blip;
    public AudioClip? blop;

    /// <summary>0 to 3: the first of four clicks is the higher one.</summary>
    public int bitSoundIndex;

    private AudioSource SFX = null!;

    /// <summary>Stores nothing.</summary>
    public void Sounds(bool isOn) => World.Audio.SetParameter(Mixer.MusicVolume, isOn ? 0 : -80);

    public void BitSound()
    {
        SFX.PlayOneShot(bitSoundIndex == 0 ? blip : blop);
        bitSoundIndex = (bitSoundIndex + 1) % 4;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SFX = Object.Add<AudioSource>();
        blip ??= World.Content.GetClip(SoundPrefKeys.SFX_FOLDER + "blip");
        blop ??= World.Content.GetClip(SoundPrefKeys.SFX_FOLDER + "blop");
    }

    protected override void OnStart() => Sounds(World.Store.GetInt(SettingKey, 1) == 1);
}
