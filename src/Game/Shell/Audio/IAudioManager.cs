using Quadrille.Engine;

namespace Quadrille.Game.Shell.Audio;

/// <summary>The sounds around the plays: effects, voices and the music of the menus.</summary>
public interface IAudioManager
{
    void StopBGM();

    void PauseBGM();

    void Mute(bool on);

    void MusicOn(bool on);

    void EffectOn(bool on);

    /// <param name="name">The sound's name without its ending.</param>
    /// <param name="folder">Ends with "/"; empty for the folder of effects.</param>
    /// <param name="volume">Above 0 is used as it is while effects are on, anything else stands for the stored volume.</param>
    void PlaySFX(string name, string folder, float volume);

    void PlayBGMusic(string name);

    void SetBGMLoop(bool isLoop);

    void SetSourceSFXMax(int max);

    void SetSourceVoiceMax(int max);

    void PlayVoiceClip(string name);

    void ChangeMasterVolume(float volume);

    void ChangeBGMusicVolume(float volume);

    void ChangeSFXVolume(float volume);

    void ChangeVoiceVolume(float volume);

    bool IsMute();

    AudioSource GetSourceVoice();

    AudioSource GetSourceSFX();
}
