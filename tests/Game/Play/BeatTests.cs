/*
 * Hangs a Watcher on a beat clock and compares the moments of its ticks with beat times worked out
 * from a song's score or a tune's tempo. A test puts the expected times into beats, and AssertNods
 * then collects ticks over a stretch of time and looks for beats without a tick and ticks without
 * a beat. AssertNodsToMusic finds the song by the clip that is playing and fills beats itself.
 * Stage animators are checked by their clip time instead.
 */
using System.Globalization;
using Quadrille.Engine;
using Quadrille.Game.Modes.Meal;
using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Sound;
using Quadrille.Tests.Content;

namespace Quadrille.Tests.Game.Play;

/// <summary>Whatever moves on the beat does it on the beats of the song's score, whatever happens meanwhile.</summary>
public sealed class BeatTests : IDisposable
{
    /// <summary>Each of its refrains has a tempo of its own.</summary>
    private const string Changing = "faster-said-the-crow";

    private readonly GameDriver game = new();
    /// <summary>
    /// AssertNods reads this list, so a test with another song or tune must replace it first. xUnit
    /// makes a new instance for each case, so a replacement doesn't reach the next one.
    /// </summary>
    private List<double> beats = FindBeats(Changing);

    private static GameController Play => GameController.THIS!;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(GameMode.FreePlay, 0, 0)]
    [InlineData(GameMode.FreePlay, 0, 0, "wind-up-moon")]
    [InlineData(GameMode.FreePlay, 38, -150)]
    [InlineData(GameMode.FreePlayNoteUp, 38, 0)]
    [InlineData(GameMode.FreePlayLandscape, 57, 200)]
    [InlineData(GameMode.BounderFreePlay, 38, 0)]
    [InlineData(GameMode.FreePlayShottingGame, 57, 0)]
    [InlineData(GameMode.TwoDuelist, 57, 0)]
    [InlineData(GameMode.CharacterTest, 0, 0)]
    public void EverybodyNodsWithTheNotes(GameMode mode, int start, int moved, string song = Changing)
    {
        beats = FindBeats(song);
        SettingController.timeNoteDelay = moved;
        GameController.notDie = true;
        game.Play(GameDriver.Choose(song, mode) with { StartTime = start, IsBotPlay = true });
        AssertNods(Play.musicController, static () => Play.ScoreTime, until: start + 8);
        // In the other modes the beat must also survive a pause and a revival. These two go
        // straight on to the second stretch, which ends at second 68 of the score.
        if (mode is not (GameMode.CharacterTest or GameMode.TwoDuelist))
        {
            Play.PauseGame();
            Play.Revival(halfHealth: false);
            game.RunUntil(Play.isPlaying);
        }
        AssertNods(Play.musicController, static () => Play.ScoreTime, until: 68);
    }

    /// <summary>Wherever the song begins, and after a way back.</summary>
    [Fact]
    public void TheBarsOfAStageAreThoseOfItsSong()
    {
        GameController.notDie = true;
        game.Play(GameDriver.Choose("one-minute-to-midnight") with { StartTime = 20, IsBotPlay = true });
        AssertBars();
        Play.PauseGame();
        Play.Revival(halfHealth: false);
        game.RunUntil(Play.isPlaying);
        AssertBars();
    }

    /// <summary>At 150 beats a minute.</summary>
    private void AssertBars()
    {
        var stage = Play.mapData!.Object;
        for (var i = 0; i < 60; i++)
        {
            game.Run(0.1);
            // 150 beats a minute are 2.5 a second, and clip time counts in beats. At 10 seconds
            // the beat is 25, so the stage's clip of 4 beats stands at 1 and the strike's of 32 at
            // 25.
            var beat = Play.ScoreTime * 2.5;
            Assert.Equal(beat % 4, stage.Get<Animator>()!.ClipTime, 0.05);
            Assert.Equal(beat % 32, stage.Find("strike")!.Get<Animator>()!.ClipTime, 0.05);
        }
    }

    /// <summary>He hears the song once more that he has sung a part of.</summary>
    [Fact]
    public void TheCookNodsToWhatHeHears()
    {
        LevelController.ins!.StartGame(GameDriver.Choose(Changing, GameMode.Food) with { IsBotPlay = true });
        game.GoTo(LevelController.GetSceneGameName());
        var meal = (FoodGameController)Play;
        // The first disk is given its song only when the opening animation is over and no disk is
        // in use.
        game.RunUntil(() => meal is { isAnimationDone: true, currentDisk: null });
        meal.disks[0].song = new Song(LevelController.ins.GetSong(Changing)!);
        meal.disks[0].OnClick();
        game.RunUntil(meal.isPlaying);
        // The end is worked out once, at the call, while the lambda is read anew in each frame.
        AssertNods(meal.musicController, static () => Play.ScoreTime, until: Play.ScoreTime + 5);
        game.RunUntil(() => meal.currentDisk == null, limit: 90);
        AssertNodsToMusic(meal.musicController);
    }

    /// <summary>
    /// The music after STORY must be the instrumental of a song in allSongs, otherwise the search
    /// in AssertNodsToMusic fails before a nod is judged.
    /// </summary>
    [Fact]
    public void TheSingersOfAWeekNodOnItsSheet()
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Press("STORY");
        game.Run(2);
        AssertNodsToMusic(MenuMusic.ins!);
    }

    /// <summary>It goes on from the title, and the song has another tempo.</summary>
    [Fact]
    public void BeforeTheFirstSongEverybodyMovesToTheTuneThatIsHeard()
    {
        LevelController.ins!.StartGame(GameDriver.Choose("tutorial") with { IsFirstPlay = true });
        game.GoTo(SceneController.SCENE_GAME);
        game.RunUntil(() => game.World.Find<Dialog>() != null);
        game.Run(1);
        var tune = AudioManager2.Instance.musicSource;
        // The tune has no score here, so its beats come from its tempo: at 120 beats a minute,
        // beat 3 would fall at 1.5 seconds.
        beats = [.. Enumerable.Range(0, 100).Select(static beat => beat * 60.0 / MenuMusic.TuneTempo)];
        AssertNods(Play.musicController, () => tune.Time, until: tune.Time + 10);
        var stage = Play.mapData!.Object.Get<Animator>()!;
        Assert.Equal(tune.Time * MenuMusic.TuneTempo / 60 % 4, stage.ClipTime, 0.05);

        Play.gameUI.pauseScreen.Open();
        var pose = stage.ClipTime;
        // This watcher stays on the clock, so a single tick during the three seconds of pause
        // fails the test, although the tune itself plays on.
        Play.musicController.Add(new SceneObject("watcher").Add<Watcher>(static watcher => watcher.Nodded = static () => Assert.Fail("Somebody nods in a pause.")).Object);
        game.Run(3);
        Assert.Equal((pose, true), (stage.ClipTime, tune.IsPlaying));
    }

    /// <summary>Again and again, for as long as somebody stays in the menus.</summary>
    [Fact]
    public void NobodyMissesTheFirstBeatOfTheTune()
    {
        game.GoTo(SceneController.SCENE_HOME);
        var tune = AudioManager2.Instance.musicSource;
        // Without a clip the right side is null and the comparison false, so this waits until a
        // clip is there and has less than five seconds left.
        game.RunUntil(() => tune.Time > tune.Clip?.Length - 5, limit: 200);
        var nods = 0;
        MenuMusic.ins!.Add(new SceneObject("watcher").Add<Watcher>(watcher => watcher.Nodded = () => nods++).Object);
        // Ten beats' worth of time must bring exactly ten ticks, so a beat told twice fails as
        // well as one left out.
        game.Run(10 * 60.0 / MenuMusic.TuneTempo);
        Assert.Equal(10, nods);
    }

    /// <summary>
    /// Judges a clock by the music that is heard instead of by the play's own score time.
    /// </summary>
    private void AssertNodsToMusic(BPMTick clock)
    {
        var music = AudioManager2.Instance.musicSource;
        var song = LevelController.ins!.allSongs.Find(song => music.Clip?.Name == GameContent.InstPath(song));
        Assert.NotNull(song);
        beats = FindBeats(song.id);
        // The clip begins SongMixer.Lead seconds before its score, so that much is taken off to
        // get seconds of the score.
        AssertNods(clock, () => music.Time - SongMixer.Lead, until: 30);
    }

    /// <param name="now">Seconds of the score that are heard.</param>
    private void AssertNods(BPMTick clock, Func<double> now, double until)
    {
        var nods = new List<double>();
        var watcher = new SceneObject("watcher").Add<Watcher>(watcher => watcher.Nodded = () => nods.Add(now()));
        clock.Add(watcher.Object);
        var begin = now();
        game.RunUntil(() => now() >= until, limit: 200);
        clock.Remove(watcher.Object);
        // It may be told in the frame after it.
        var due = beats.FindAll(beat => beat > begin + 0.1 && beat < until - 0.1);
        var missed = due.FindAll(beat => !nods.Exists(nod => IsOn(beat, nod)));
        // Ticks are held against the whole list and not just against due, because one at the rim
        // of the stretch can belong to a beat that due leaves out.
        var beside = nods.FindAll(nod => !beats.Exists(beat => IsOn(beat, nod)));
        // Without the last condition a stretch that contains no beat would pass.
        Assert.True(missed.Count + beside.Count == 0 && due.Count > 0, $"Nobody nods at {Text(missed)}, but at {Text(beside)}.");

        // One frame of delay is allowed for, then 0.04 seconds either way. At 60 frames a second,
        // a beat at 10.00 accepts a tick from about 9.98 to 10.06.
        bool IsOn(double beat, double nod) => nod - beat - game.FrameSeconds is > -0.04 and < 0.04;
        static string Text(List<double> times) => string.Join(" ", times.Select(static time => time.ToString("0.00", CultureInfo.InvariantCulture)));
    }

    /// <summary>
    /// Gives the seconds of beats -9 to 390. The negative ones cover ticks that come before the
    /// score begins.
    /// </summary>
    private static List<double> FindBeats(string song)
    {
        var score = ScoreReader.Read(Path.Combine(ContentFolder.Path, "songs", song, song + ".score"));
        // Score positions count in quarters while the song may count its beats otherwise: a first
        // tempo of 180 with 90 beats a minute makes 2 quarters a beat, so beat 3 lies at quarter
        // 6.
        var quarters = score.Sections[0].Tempo / score.BeatsPerMinute;
        return [.. Enumerable.Range(-9, 400).Select(beat => score.Times.SecondsAt(beat * quarters))];
    }

    private sealed class Watcher : Component, ITick
    {
        /// <summary>
        /// The empty default lets a tick arrive before a test has set its own action.
        /// </summary>
        public Action Nodded = static () => { };

        public void Tick(int bpm) => Nodded();
    }
}
