using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>The song of a play: its clock, its beats, and the cursor that hands out its chart note by note.</summary>
public partial class MusicController : BPMTick
{
    /// <summary>Set with the scene; the stage may bring another.</summary>
    public MusicPlayer musicPlayer = null!;
    public LevelData levelData = null!;

    /// <summary>The play that this clock serves.</summary>
    public GameController gameController = null!;

    /// <summary>This play's copy of the song, with its own start and end.</summary>
    public Song currentSong = new();
    public int currentNoteIndex;
    public bool canStartGame;
    public bool canGenerateNextNote;

    /// <summary>Length of the music in seconds.</summary>
    public float totalTimePlay;

    /// <summary>Seconds that pass between the start of the play and the song, while the first notes fall.</summary>
    public float LeadIn { get; set; }

    /// <summary>Of the song, or of the tune where that is heard in its place.</summary>
    public override int bpm
    {
        get => Tune == null ? base.bpm : MenuMusic.TuneTempo;
        set => base.bpm = value;
    }

    /// <summary>In the silence before the song the time since the scene came up counts, so that nobody on the stage stands still.</summary>
    public override double Beat => Tune == null && gameController.HasBegun ? base.Beat : (Tune?.Time ?? Clock.SinceSceneLoad) * bpm / 60;

    public override bool GoesOn => base.GoesOn && (Tune != null || gameController.isPlaying());

    protected override double Second => gameController.ScoreTime;

    private static AudioSource? Tune => AudioManager2.Instance.Tune;

    public virtual void SetCanStartGame(bool canStart) => canStartGame = canStart;

    public virtual bool CanGenerateNextNote() => canGenerateNextNote;

    public virtual void SetCanGenerateNextNote(bool canGenerate) => canGenerateNextNote = canGenerate;

    public virtual bool CanStartGame() => canStartGame;

    public virtual void Init(Song song)
    {
        song.ToLogString();
        currentSong = new Song(song);
        ApplyTimeRange(song);
        BuildLevelData(song);
        resetData();
        Tempos = levelData.FindTempos();
        if (gameController.mapData?.videoPlayer is { } film)
            musicPlayer = film.Object.Get<OnlineVideoPlayer>() ?? (MusicPlayer)Object.Add<MusicVideoPlayer>(player => player.videoPlayer = film);
    }

    /// <summary>Begins to load the song's audio; <see cref="SongAudioLoadFinished"/> follows.</summary>
    public virtual void LoadMusic(Song song)
    {
        musicPlayer.onLoadMusicCompleted += SongAudioLoadFinished;
        musicPlayer.onLoadMusicError += OnSongAudioLoadError;
        if (LevelController.ins!.Choice.Music is { } clip)
            musicPlayer.LoadSongAudio(song, clip);
        else
            musicPlayer.LoadSongAudio(song, gameController.mapData);
    }

    /// <summary>The audio is there: the play may start.</summary>
    public virtual void SongAudioLoadFinished()
    {
        totalTimePlay = musicPlayer.GetLength();
        levelData.EndAt(totalTimePlay);
        if (levelData.IsEmpty)
        {
            OnSongAudioLoadError();
            return;
        }
        canStartGame = true;
        canGenerateNextNote = true;
        FitRange();
        if (currentSong.startTime > 0)
            gameController.SkipTime(currentSong.startTime);
        else
            gameController.StandBefore(0);
        gameController.startGame(1);
    }

    public virtual void PlayMusic()
    {
        musicPlayer.Play(LeadIn);
        // From here on the player knows what is left of it; the song that has ended must not seem to wait for its start.
        LeadIn = 0;
    }

    /// <summary>Stops the song where it is; a lead-in that has begun goes on from there.</summary>
    public virtual void PauseMusic()
    {
        if (musicPlayer.IsPlaying)
            LeadIn = Math.Max(0, (float)musicPlayer.TimeUntilStart);
        musicPlayer.Pause();
    }

    /// <summary>What the player hears now, in song seconds; never below 0.</summary>
    public virtual float GetCurrentTimePlay() => musicPlayer.GetTime();

    /// <summary>Where the notes stand: the song time, less what is left of the lead-in.</summary>
    public virtual double GetChartTime() => musicPlayer.PreciseTime - (musicPlayer.IsPlaying ? musicPlayer.TimeUntilStart : LeadIn);

    /// <summary>The song time at which something happened.</summary>
    /// <param name="moment">Seconds on the clock of the sound.</param>
    public virtual double GetChartTimeAt(double moment) => GetChartTime() - (World.Audio.Now - moment) * musicPlayer.Speed;

    public virtual void SetTimePlayMusic(float time) => musicPlayer.ChangeTime(time);

    public virtual float GetTotalTimePlay() => totalTimePlay;

    /// <summary>Hands out the next chart note that is due before a song time; one at a time.</summary>
    public virtual BoxBaseData? GetNextNote(float time)
    {
        if (currentNoteIndex >= levelData.boxes.Count)
            return null;
        var note = levelData.boxes[currentNoteIndex];
        if (note.isGenerate || note.start_time > time)
            return null;
        note.isGenerate = true;
        currentNoteIndex++;
        return note;
    }

    /// <summary>Passes over all notes up to a song time; they never appear.</summary>
    public virtual void SkipNoteToTime(float time)
    {
        while (currentNoteIndex < levelData.boxes.Count && levelData.boxes[currentNoteIndex].start_time <= time)
        {
            var note = levelData.boxes[currentNoteIndex++];
            notesPassedOver.Add(note);
            note.isGenerate = true;
        }
    }

    public virtual void resetData()
    {
        currentNoteIndex = 0;
        notesPassedOver.Clear();
        foreach (var note in levelData.boxes)
            note.ResetFlags();
        canStartGame = false;
        canGenerateNextNote = true;
    }

    /// <summary>Stars by progress, 0 to 3.</summary>
    public virtual int GetGameStarByNotePass(int notes) => ((GetCurrentTimePlay() + 1) / totalTimePlay) switch
    {
        > 0.99f => 3,
        > 0.6f => 2,
        > 0.3f => 1,
        _ => 0,
    };

    /// <summary>How many objects notes of a kind need at most on the screen together, and one more.</summary>
    /// <param name="kind">0 taps, 1 holds, −1 both.</param>
    /// <param name="window">Seconds for which a note is seen.</param>
    public int GetMaxNoteByTag(string tag, int kind, float window)
    {
        var notes = levelData.boxes.FindAll(note => (note.note_tag ?? "") == tag && (kind == -1 || kind == (note.IsLongNote ? 1 : 0)));
        var most = 1;
        for (var first = 0; first < notes.Count; first++)
        {
            var next = first + 1;
            while (next < notes.Count && notes[next].start_time - notes[first].start_time - notes[first].length < window)
                next++;
            most = Math.Max(most, next - first);
        }
        return most + 1;
    }

    public void Dispose()
    {
        musicPlayer.onLoadMusicCompleted -= SongAudioLoadFinished;
        musicPlayer.onLoadMusicError -= OnSongAudioLoadError;
        musicPlayer.Dispose();
    }

    protected virtual void BuildLevelData(Song song)
    {
        levelData = Object.GetOrAdd<LevelData>();
        levelData.Init(song, LevelController.ins!.gameDifficultMode, gameController.mapData);
    }

    protected override void OnStep()
    {
        if (!musicPlayer.IsAlive())
            return;
        FadeOut();
        base.OnStep();
    }

    /// <summary>Without its audio the song can't be played: the player is told and led back.</summary>
    private void OnSongAudioLoadError()
    {
        World.Log.Error("SongAudioLoadError");
        gameController.ShowLoadError();
    }
}
