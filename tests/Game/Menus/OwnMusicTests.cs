/*
 * Plays music that the player brings, as a file or from an address, and checks what is told when
 * it can't be used. GameSetup.StartOwnMusic leads to a RhythmDataConverter, whose report holds the
 * findings, and PLAY starts a play with that music. Most tests share the driver and a path in a
 * temporary folder; one builds a World with a window, because only there the reading goes on
 * beside the game. Fetch gives the report for an address, and PlayedClip the name of the music
 * once a play is running.
 */
using System.Diagnostics;
using Quadrille.Engine;
using Quadrille.Fairground;
using Quadrille.Game;
using Quadrille.Tests.Content;
using Quadrille.Tests.Engine.Sound;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.Menus;

public sealed class OwnMusicTests : IDisposable
{
    private readonly string file = Path.Combine(Directory.CreateTempSubdirectory("quadrille-music-").FullName, "strokes.wav");
    private readonly GameDriver game = new();

    public void Dispose()
    {
        // The game goes first, as Windows doesn't delete a file that is still open.
        game.Dispose();
        Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
    }

    [Fact]
    public void ASoundFileIsTheMusicOfOnePlay()
    {
        File.WriteAllBytes(file, OnsetFinderTests.MakeStrokes(seconds: 40, gap: 0.5, hum: 0));
        GameSetup.StartOwnMusic(file);
        game.RunUntil(() => game.Shows("PLAY"));
        game.Press("PLAY");
        Assert.Equal("strokes.wav", PlayedClip());

        var first = GameController.THIS!;
        // The replay is asked for while the next level is already being loaded, and must still
        // keep the file as its music.
        first.StartLoadNextLevel();
        first.ReplayLevel();
        // Without this wait PlayedClip could still read the play that is about to end.
        game.RunUntil(() => GameController.THIS != first);
        Assert.Equal("strokes.wav", PlayedClip());

        GameController.THIS!.GoToHome();
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT);
        // This choice names no music, so the file from before must be forgotten.
        LevelController.ins!.StartGame(GameDriver.Choose("quillop"));
        game.GoTo(SceneController.SCENE_GAME);
        Assert.NotEqual("strokes.wav", PlayedClip());
        Faults.None(game.Errors);
    }

    [Fact]
    public void ItEndsWithTheNotesAndIsReplayedForNothing()
    {
        // The tone lasts 200 seconds, longer than the notes, so it is the notes that have to end
        // the play.
        var choice = GameDriver.Choose("escapement") with { IsBotPlay = true, Music = SoundRoom.Tone(220, seconds: 200, rate: 8000) };
        var play = game.Play(choice);
        // The song gets its price only after the play has begun. The replay must then neither ask
        // for coins nor unlock it, as the last line checks.
        choice.Song.unlockType = SongUnlockType.BY_COIN;
        var music = play.musicController.musicPlayer.GetMusicSource();
        var last = play.musicController.levelData.boxes[^1];
        var notesEnd = last.start_time + last.length;
        game.RunUntil(() => play.ChartTime > notesEnd, limit: 90);
        var full = music.Volume;
        game.RunUntil(() => play.gameState == GameState.PRE_GAME_OVER);
        // The play ends two seconds after the last note, give or take 0.2, and by then the music
        // has faded to a tenth of its volume or less.
        Assert.Equal(notesEnd + 2, play.ChartTime, 0.2);
        Assert.InRange(music.Volume, 0, full / 10);

        game.RunUntil(() => game.Shows("REPLAY"));
        game.Press("REPLAY");
        Assert.Equal("tone", PlayedClip());
        Assert.False(choice.Song.IsUnlocked());
    }

    [Theory]
    [InlineData("nothing", "no file", 1)]
    [InlineData("words", "Ogg Vorbis", 1)]
    [InlineData("a pipe", "Ogg Vorbis", 1)]
    [InlineData("a signal", "10 seconds", 0)]
    public void WhatCannotBePlayedIsToldBeforeTheBreak(string content, string told, int errors)
    {
        // Puts at the path what the case asks for, and for "nothing" leaves it empty. Windows has
        // no mkfifo, so the case of the pipe ends there at once.
        if (content == "words")
            File.WriteAllText(file, "no sound");
        else if (content == "a signal")
            File.WriteAllBytes(file, OnsetFinderTests.MakeStrokes(seconds: 3, gap: 0.5, hum: 0));
        else if (content == "a pipe" && OperatingSystem.IsWindows())
            return;
        else if (content == "a pipe")
            Process.Start("mkfifo", file).WaitForExit();
        GameSetup.StartOwnMusic(file);
        // Whoever opens a pipe into which nobody writes may wait forever, so the run itself has a
        // limit.
        Effort.AssertEnds(() => game.Run(2));
        Assert.False(game.Shows("SINGERS"));
        var converter = game.World.Find<RhythmDataConverter>()!;
        Assert.Contains(told, converter.report.Content);
        // Sound that can be read but is too short, 3 seconds where 10 are needed, is told without
        // being logged as an error.
        Assert.Equal(errors, game.Errors.Count);
        game.World.Enter();
        converter.OnBackButtonClicked();
        game.RunUntil(() => game.Scene == SceneController.SCENE_MODE_SELECT);
    }

    /// <summary>A long song takes longer to look through than the way back.</summary>
    [Fact]
    public void WhoeverGoesBackMeanwhileFindsAFairThatCanBePressed()
    {
        // Only beside a window does the game read while it goes on.
        using var world = new World(new WorldOptions { ContentFolder = ContentFolder.Path, HasWindow = true, FaultsThrow = true });
        using var isLookedThrough = new ManualResetEventSlim();
        GameSetup.Prepare(world);
        GameSetup.Begin(world);
        // A file that doesn't exist is the quickest way to the converter; the long song is handed
        // to it directly afterwards.
        GameSetup.StartOwnMusic("nothing");
        Await(() => world.Find<RhythmDataConverter>() != null);
        var isOpened = false;
        world.Find<RhythmDataConverter>()!.AnalyzeClip(AudioClip.Open("a long song", Open, world.Log)!);
        world.Input.FeedKey(Key.Escape, isDown: true, 0);
        Await(() => world.Scenes.ActiveName == SceneController.SCENE_MODE_SELECT && !SceneLoading.Instance.bg.ActiveSelf);
        // The analysis is still held up at this point, and the button must be in reach all the
        // same.
        Assert.True(RandomPlayer.IsInReach(world.FindAll<Button>().Find(static button => button.Object.Name == "FREE PLAY")!));
        isLookedThrough.Set();

        Stream Open()
        {
            // The first opening happens on the test's own thread and must go through, or the test
            // would wait for itself. The next one, for the analysis, stays here until
            // isLookedThrough is set.
            if (isOpened)
                isLookedThrough.Wait();
            isOpened = true;
            return new MemoryStream(OnsetFinderTests.MakeStrokes(seconds: 10, gap: 0.5, hum: 0));
        }

        void Await(Func<bool> condition)
        {
            // The analysis runs beside the game, so the limit of 30 seconds is measured by the
            // real clock, while the world advances a sixtieth of a second each turn.
            for (var watch = Stopwatch.StartNew(); !condition(); Thread.Yield())
            {
                Assert.True(watch.Elapsed.TotalSeconds < 30, $"Still waiting in \"{world.Scenes.ActiveName}\".");
                world.Content.PicturesAhead.Clear();
                world.Step(1 / 60.0);
            }
        }
    }

    [Fact]
    public void AServerCanHaveTheFile()
    {
        using var server = new FairServer { Spoils = static _ => OnsetFinderTests.MakeStrokes(seconds: 10, gap: 0.5, hum: 0) };
        // The space after 19 keeps a number such as 190 from passing.
        Assert.StartsWith("0:10 · 19 ", Fetch(server.Address + "/check"), StringComparison.Ordinal);
    }

    /// <summary>
    /// A failed connection must be told as such and not as a file of the wrong kind.
    /// </summary>
    [Fact]
    public void AnAddressWhereNobodyAnswersIsNoWrongFile() => Assert.Equal("Nothing came from that address.", Fetch("http://127.0.0.1:9/song.ogg"));

    /// <summary>What the player is told in the end.</summary>
    private string Fetch(string address)
    {
        GameSetup.StartOwnMusic(address);
        game.RunUntil(() => game.World.Find<RhythmDataConverter>() != null);
        var report = game.World.Find<RhythmDataConverter>()!.report;
        // Any change from this first text counts as the final answer.
        var before = report.Content;
        for (var watch = Stopwatch.StartNew(); report.Content == before; game.Run(1 / 60.0))
            Assert.True(watch.Elapsed.TotalSeconds < 20, "No answer ever came.");
        return report.Content;
    }

    private string PlayedClip()
    {
        // THIS can be null or an earlier state during a scene change, so the clip is read only
        // when a play is really running.
        game.RunUntil(() => GameController.THIS is { gameState: GameState.PLAYING });
        return GameController.THIS!.musicController.musicPlayer.GetMusicSource().Clip!.Name;
    }
}
