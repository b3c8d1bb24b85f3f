using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Audio;

/// <summary>How the song gets its sound: from the stage, from files, or from whoever brings a clip.</summary>
public partial class MusicPlayer
{
    protected Song? song;

    /// <summary><see cref="onLoadMusicCompleted"/> has been raised for the present load.</summary>
    protected bool isLoadCompleted;

    /// <summary>The clips were read from files for this player alone.</summary>
    protected bool isLoadedFromFile;

    public delegate void MusicLoadHandler();

    public event MusicLoadHandler? onLoadMusicCompleted;

    /// <summary>Raised when the song can't be played for want of its music.</summary>
    public event MusicLoadHandler? onLoadMusicError;

    /// <summary>Takes the stage's clips, or reads the song's files when the stage has none. The answer comes in a later frame.</summary>
    public virtual void LoadSongAudio(Song song, MapData? mapData)
    {
        BeginLoad(song, song.hasVocal);
        if (mapData?.musicInst is { } music)
        {
            audioSource.Clip = music;
            SetVoices(song.hasVocal ? mapData.musicVoice : null);
            StartRoutine(WaitThenReportLoaded());
            return;
        }
        audioSource.Clip = null;
        voiceSource.Clip = null;
        StartRoutine(LoadClipFromFile(audioSource, song.GetInstFileName(), OnMusicArrived));
        if (song.hasVocal)
            StartRoutine(LoadClipFromFile(voiceSource, song.GetVoicesFileName(), OnVoicesArrived));
    }

    /// <summary>Plays a clip as the whole song, and answers within the call.</summary>
    public virtual void LoadSongAudio(Song song, AudioClip clip)
    {
        BeginLoad(song, hasVoices: false);
        audioSource.Clip = clip;
        onLoadMusicCompleted?.Invoke();
        isLoadCompleted = true;
    }

    /// <summary>Lets go of clips that were read for this player. Those of others play on.</summary>
    public void Dispose()
    {
        if (!audioSource.IsAlive() || !isLoadedFromFile)
            return;
        audioSource.Clip = null;
        voiceSource.Clip = null;
    }

    /// <summary>Whether everything is there that this song needs.</summary>
    protected virtual bool IsAudioReady() =>
        song != null && audioSource.Clip != null && (!tracks.HasVoices || (voiceSource.Clip != null && !isLoadCompleted));

    /// <summary>Called for each part that has arrived.</summary>
    protected virtual void OnAudioLoaded()
    {
        if (!IsAudioReady())
            return;
        onLoadMusicCompleted?.Invoke();
        isLoadCompleted = true;
    }

    protected void ReportLoadError() => onLoadMusicError?.Invoke();

    private void BeginLoad(Song newSong, bool hasVoices)
    {
        StopAllRoutines();
        song = newSong;
        // The song's record is shared: whether this play has voices is the player's own matter.
        tracks.HasVoices = hasVoices;
        // The song before may have been the same one, and would go on where it was left.
        audioSource.Stop();
        voiceSource.Stop();
        isLoadCompleted = false;
        isLoadedFromFile = false;
    }

    private IEnumerator WaitThenReportLoaded()
    {
        yield return Wait.FixedStep;
        OnAudioLoaded();
    }

    private IEnumerator LoadClipFromFile(AudioSource target, string fileID, Action onComplete)
    {
        var (files, content, log) = (World.Files, World.Content, World.Log);
        var opening = content.ReadAhead(() => OpenFile(files, content, log, fileID));
        yield return Wait.Until(() => opening.IsCompleted);
        target.Clip = opening.Result;
        onComplete();
        isLoadedFromFile = true;
    }

    /// <summary>Files of the player's own go before those that came with the game.</summary>
    private AudioClip? OpenFile(Files files, Content content, Log log, string fileID) =>
        files.Resolve($"MusicData/{fileID}.mp3") is { } own && File.Exists(own)
            ? AudioClip.Open(own, () => File.OpenRead(own), log)
            : content.GetClip($"songs/{song!.id}/{fileID}");

    private void OnMusicArrived()
    {
        if (audioSource.Clip == null)
            ReportLoadError();
        else
            OnAudioLoaded();
    }

    private void OnVoicesArrived()
    {
        SetVoices(voiceSource.Clip);
        OnAudioLoaded();
    }

    /// <summary>A song whose voices are missing is played without them.</summary>
    private void SetVoices(AudioClip? voices)
    {
        voiceSource.Clip = voices;
        if (voices != null || !tracks.HasVoices)
            return;
        tracks.HasVoices = false;
        World.Log.Warning($"The song \"{song?.id}\" has lost its voices and is played without them.");
    }
}
