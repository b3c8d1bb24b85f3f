namespace Quadrille.Game.Modes.SingerTest;

/// <summary>The clock of a song that is not heard: it runs with the game and ends a second after the last note.</summary>
public sealed class CharacterSimulatorMusicController : MusicController
{
    private const float RestSeconds = 1;

    private double timePlay;
    private bool isPlaying;
    private double pausedAt;

    /// <summary>The beat goes on while the song waits, and joins it again when it goes on.</summary>
    protected override double Second => timePlay + (isPlaying ? 0 : Clock.Now - pausedAt);

    public override void Init(Song song)
    {
        base.Init(song);
        (currentSong.startTime, currentSong.endTime) = (0, 0);
        if (World.Content.GetClip(GameContent.InstPath(song)) is { } music)
            levelData.EndAt(music.Length);
        if (levelData.boxes is [.., var last])
            totalTimePlay = last.start_time + last.length + RestSeconds;
    }

    /// <summary>There is nothing to wait for.</summary>
    public override void LoadMusic(Song song)
    {
        canStartGame = canGenerateNextNote = true;
        gameController.startGame(1);
    }

    public override void PlayMusic()
    {
        isPlaying = true;
        timePlay -= LeadIn;
        LeadIn = 0;
    }

    public override void PauseMusic()
    {
        if (isPlaying)
            (isPlaying, pausedAt) = (false, Clock.Now);
    }

    public override void SetTimePlayMusic(float time) => timePlay = time;

    public override float GetCurrentTimePlay() => (float)Math.Max(0, timePlay);

    public override double GetChartTime() => timePlay - LeadIn;

    public override bool CheckEndSong()
    {
        if (gameController.ChartTime <= totalTimePlay)
            return false;
        PauseMusic();
        return true;
    }

    protected override void OnStep()
    {
        if (isPlaying)
            timePlay += Clock.Delta;
        base.OnStep();
    }
}
