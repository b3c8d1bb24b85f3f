using System.Numerics;
using Quadrille.Engine;
using Quadrille.Game;
using Quadrille.Tests.Content;

namespace Quadrille.Tests.Game;

/// <summary>The whole game without a window: its scenes, its content, and a player who presses buttons by name.</summary>
internal sealed class GameDriver : IDisposable
{
    private readonly Ear? ear;
    private readonly TestCalendar calendar;

    /// <param name="dataFolder">Where the game keeps what the next one finds; none forgets it.</param>
    /// <param name="seed">Start value of the game's random numbers.</param>
    /// <param name="faultsThrow">False leaves faults in <see cref="Errors"/>, and the game goes on as it does for players.</param>
    /// <param name="ear">Hears what the game plays; without one it plays in silence, which is faster.</param>
    public GameDriver(string? dataFolder = null, int seed = 1, bool faultsThrow = true, Ear? ear = null)
    {
        this.ear = ear;
        calendar = ear ?? new TestCalendar();
        World = new World(new WorldOptions
        {
            ContentFolder = ContentFolder.Path,
            DataFolder = dataFolder,
            Seed = seed,
            FaultsThrow = faultsThrow,
            SoundCard = ear,
            Time = calendar,
        });
        World.Log.Written += (level, text) =>
        {
            if (level == LogLevel.Error)
                Errors.Add(text);
        };
        GameSetup.Prepare(World);
        GameSetup.Begin(World);
        ear?.Join(World);
    }

    public World World { get; }

    /// <summary>Date and time of the game, which stand still until a test sets others.</summary>
    public DateTime Date
    {
        get => calendar.Date;
        set => calendar.Date = value;
    }

    /// <summary>Length of a frame. Whole evenings of songs take fewer and longer ones, which change no result.</summary>
    public double FrameSeconds { get; init; } = 1 / 60.0;

    /// <summary>Where the songs of its plays end, in seconds; 0 for their own ends.</summary>
    public int EndTime { get; init; }

    public List<string> Errors { get; } = [];

    public string Scene => World.Scenes.ActiveName;

    public void Run(double seconds)
    {
        for (var left = seconds; left > 0; left -= FrameSeconds)
            Step();
    }

    /// <summary>Runs until something is so, and fails when it doesn't happen in time.</summary>
    public void RunUntil(Func<bool> condition, double limit = 30)
    {
        for (var passed = 0.0; !condition(); passed += FrameSeconds)
        {
            Assert.True(passed < limit, $"Still waiting in \"{Scene}\" after {limit} s.");
            Step();
        }
    }

    private void Step()
    {
        ear?.Listen(World, FrameSeconds);
        World.Step(FrameSeconds);
    }

    public void GoTo(string scene)
    {
        var load = World.Scenes.Load(scene);
        RunUntil(() => load.IsDone);
    }

    /// <summary>Opens the play of a song and waits until its notes are on their way.</summary>
    /// <param name="difficulty">None for the usual one.</param>
    public GameController Play(string song, GameMode mode = GameMode.FreePlay, GameDifficulty? difficulty = null, bool isBot = false) =>
        Play(Choose(song, mode) with { Difficulty = difficulty ?? LevelController.ins!.ChosenDifficulty, IsBotPlay = isBot, EndTime = EndTime });

    public GameController Play(PlayChoice choice)
    {
        LevelController.ins!.StartGame(choice);
        GoTo(LevelController.GetSceneGameName());
        return AwaitPlay();
    }

    /// <summary>Waits until the notes of a song are on their way. What is said before is pressed away.</summary>
    public GameController AwaitPlay()
    {
        RunUntil(() =>
        {
            World.Find<Dialog>()?.OnSkip();
            return GameController.THIS is { } play && play.isPlaying();
        });
        return GameController.THIS!;
    }

    /// <summary>A song as it is usually played, for tests that change something about it.</summary>
    public static PlayChoice Choose(string song, GameMode mode = GameMode.FreePlay) =>
        new(LevelController.ins!.allSongs.Single(candidate => candidate.id == song)) { Mode = mode };

    /// <summary>Misses notes until the song is lost, and takes no help.</summary>
    public void Lose(GameController play)
    {
        play.healthBar.SetPlayerHealth(1);
        RunUntil(() => Shows("NEXT"), limit: 120);
        Press("NEXT");
        RunUntil(() => Shows("GIVE UP"));
        Press("GIVE UP");
    }

    /// <summary>Presses the visible button of this name or caption.</summary>
    public void Press(string name) => Find(name).Click();

    /// <summary>Taps the key that leads back.</summary>
    public void PressBack()
    {
        World.Input.FeedKey(Key.Escape, isDown: true, World.Audio.Now);
        World.Input.FeedKey(Key.Escape, isDown: false, World.Audio.Now);
        Run(0.05);
    }

    /// <summary>Taps a place with a finger, in screen pixels: whatever lies there on top gets it.</summary>
    public void Tap(Vector2 place)
    {
        foreach (var phase in new[] { FingerPhase.Began, FingerPhase.Ended })
        {
            World.Input.Feed(new Finger(0, phase, place, World.Audio.Now));
            Run(0.05);
        }
    }

    public bool Shows(string name) => TryFind(name) != null;

    private Button Find(string name) => TryFind(name) ?? throw new InvalidOperationException($"\"{Scene}\" shows no button \"{name}\".");

    private Button? TryFind(string name)
    {
        var buttons = World.FindAll<Button>();
        return buttons.Find(button => button.Object.IsActive && button.Interactable
            && (button.Object.Name == name || button.Object.GetInChildren<Text>(includeInactive: false)?.Content == name));
    }

    public void Dispose() => World.Dispose();
}
