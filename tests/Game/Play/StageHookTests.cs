/*
 * Plays a real song, lets short-lived clips on its stage make hook calls, and checks what those
 * calls moved in the play, the stage, the store and the sound. Both tests get a running play from
 * Begin, walk a table of calls with JSON values, and send each row through Call, which hangs an
 * AnimationTool and an Animator on a child of the stage for one frame. The first test expects a
 * certain result from each row, the second a log entry and an unchanged play. The rows of a table
 * share one play, so their order matters wherever a value builds on the one before.
 */
using System.Numerics;
using System.Text.Json;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>The calls that the clips of a stage make, against the stage and the song of a real play.</summary>
public sealed class StageHookTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no play is carried over
    /// from one test to the next through this field.
    /// </summary>
    private readonly GameDriver game = new();

    /// <summary>All calls in one song. Each row: the call, its value as the content file has it, what it moves, and to what.</summary>
    [Fact]
    public void EveryCallReachesThePlay()
    {
        // Begin returns once the chart runs, so the stage and its players can be read without
        // waiting.
        var play = Begin(GameMode.StoryMode, "escapement");
        var stage = play.mapData!;
        // The ratio shows in the rows for ChangeMainPlayerHealth: -3.5 takes 3.5 × 1.5 = 5.25,
        // from 10 to 4.75, while the whole number -3 takes 4 and not 4.5, from 14 to 10. Gains
        // stay as written: 3 leads from 4.75 to 7.75.
        play.bfDamageReceivedRatio = 1.5f;
        // Only the calls shall move health.
        stage.enemyDamage = 0;
        // Starts from an empty mapping, so that the 3 found for note id 0 can come from the
        // MappingNote row alone.
        stage.noteMappingData = new();
        var opponent = stage.opPlayer!;
        var understudy = stage.opPlayer!.Object.Copy(stage.Object);
        understudy.Name = "understudy";
        game.World.Content.GetTemplate("notes/sugar-glass/skin")!.Copy(stage.Object).SetActive(false);
        // Stands outside the stage, and the calls must reach it all the same. Its rows also show
        // the upper bound: 50 is expected to end at 20, from which -15 leaves 5.
        var counter = new SceneObject("counter").Add<PlayerHealth2>();
        var word = MakeWordGame();
        game.Run(0.1);
        // Registered before the table runs, because the FireActionEvent row reads the event id
        // from here after 0.1 s.
        var hits = new Recorder();
        GameActivityCenter.Instance!.Register(hits);
        (string Call, string? Value, Func<object?> Now, object? Expected)[] table =
        [
            ("ChangeBfHealth", "-2", () => play.healthBar.currentHealth, 12f),
            ("ChangeBfHealth", "2", () => play.healthBar.currentHealth, 14f),
            ("ChangeMainPlayerHealth", "-3", () => play.healthBar.currentHealth, 10f),
            ("ChangeMainPlayerHealth", "-3.5", () => play.healthBar.currentHealth, 4.75f),
            ("ChangeMainPlayerHealth", "3", () => play.healthBar.currentHealth, 7.75f),
            ("SetPlayerHealth2", "50", () => counter.currentHealth, 20),
            ("ChangePlayerHealth2", "-15", () => counter.currentHealth, 5),
            ("ChangeHPReduceWhenMissNote", "4.5", () => play.damageReceivedWhenMissNote, 4.5f),
            ("ResetHPReduceWhenMissNote", null, () => play.damageReceivedWhenMissNote, 1f),
            ("ChangeHPReduceWhenPressWrongNote", "0", () => play.damageReceivedWhenPressWrongNote, 0f),
            ("ResetHPReduceWhenPressWrongNote", null, () => play.damageReceivedWhenPressWrongNote, 1f),
            ("ChangeHealthIncreaseRatio", "3", () => HealthOfAHit(), 3f),
            ("ResetHealthIncreaseRatio", null, () => HealthOfAHit(), 1f),
            ("ChangeHpBonusByLongNoteRatio", "2.5", () => play.hpBonusByLongNoteRatio, 2.5f),
            ("ResetHpBonusByLongNoteRatio", null, () => play.hpBonusByLongNoteRatio, 1f),
            ("ChangeMinHPRemainWhenEnemyDamage", "4", () => stage.minHPRemainWhenEnemyDamage, 4),
            ("AddGameScore", "1001", () => play.score, 1001),
            ("AddGameScore", "1.5", () => play.score, 1501),
            ("SetMapZoom", "\" 0.5 : 0.1 : 9\"", () => Waited(0.2, () => stage.Transform.LocalScale.X), 1.5f),
            ("SetMapZoom", "\"0:0\"", () => Waited(0.1, () => stage.Transform.LocalScale.X), 1f),
            ("SetCameraZoom", "\"1:0.1\"", () => Waited(0.2, () => MathF.Round(play.mainCamera.OrthographicSize, 2)), 2.84f),
            ("SetCameraZoom", "\"0:0\"", () => Waited(0.1, () => MathF.Round(play.mainCamera.OrthographicSize, 2)), 5.69f),
            ("ScreenShakePosition", "\"0.3,0.2:0,0\"", () => Shakes(() => stage.Transform.LocalPosition), true),
            ("ScreenShakeRotation", "\"0,0:0.3,0.1\"", () => Shakes(() => play.mainCamera.Transform.LocalRotation), true),
            ("ScreenShakeScale", "\"0.3,0.1:\"", () => Shakes(() => stage.Transform.LocalScale), true),
            ("FocusCharacter", "1", () => play.focusCharacter, stage.myPlayer),
            ("FocusCharacter", "-1", () => play.focusCharacter, stage.opPlayer),
            ("FocusCharacter", "0", () => play.focusCharacter, stage.girlFriendPlayer),
            ("LockFocusCharacter", null, () => play.isLockFocusCharacter, true),
            ("UnlockFocusCharacter", null, () => play.isLockFocusCharacter, false),
            ("UnFocusStageObjectIn", "0.5", () => null, null),
            ("FocusStageObject", "\"@balance/wheel\"", () => Waited(0.6, () => play.background.Transform.Y < -1), true),
            ("ChangeOpPlayerInMap", "\"understudy\"", () => stage.opPlayer!.Object.Name, "understudy"),
            ("ChangeOpPlayerInMap", "\"@opponent\"", () => stage.opPlayer, opponent),
            ("ChangeMyPlayerInMap", "\"@companion\"", () => stage.myPlayer!.Object.Name, "companion"),
            ("ChangeMyPlayerInMap", "\"player\"", () => stage.myPlayer!.Object.Name, "player"),
            ("ChangeGirlFriendInMap", "\"@understudy\"", () => stage.girlFriendPlayer!.Object.Name, "understudy"),
            ("ChangeMyPlayer", OneClip, () => stage.myPlayer!.animator!.CurrentClip!.Name, "Bow"),
            ("ChangeOpponentPlayer", OneClip, () => stage.opPlayer!.animator!.CurrentClip!.Name, "Bow"),
            ("ChangeGirlfriendPlayer", OneClip, () => stage.girlFriendPlayer!.animator!.CurrentClip!.Name, "Bow"),
            ("MappingNote", """{ "list": [{ "id": 0, "mappingId": 3 }] }""", () => stage.noteMappingData.FindMapping(0, "", true)?.mappingId, 3),
            ("ChangeTapArea", "\"@sugar-glass/tapArea\"", () => play.listTouchEffect[3].spriteList[0].Name, "notes/sugar-glass/sheet#pressed3"),
            ("UnlockWeekStoryMode", "\"2\"", () => game.World.Store.GetInt("WeekUnlock-2-StoryMode"), 1),
            ("UnlockWeekStoryModeNoteUp", "\"2\"", () => game.World.Store.GetInt("WeekUnlock-2-StoryModeNoteUp"), 1),
            ("ChangeListSongWeekStoryMode", "\"moth:quillop,wind-up-moon\"", () => LevelController.ins!.listSong.FindAll(song => song.id == "quillop").Count, 2),
            ("PlaySound", "\"sounds/confirmMenu\"", () => AudioManager2.Instance.audioSourcesSFX.Exists(source => source.IsPlaying), true),
            ("PlayBGMusic", "\"music/menu\"", () => Waited(1, () => AudioManager2.Instance.Object.Get<AudioSource>()!.IsPlaying), true),
            ("PlayBGMusic", "null", () => Waited(1, () => AudioManager2.Instance.Object.Get<AudioSource>()!.IsPlaying), false),
            ("FireActionEvent", """{ "eventId": "bell" }""", () => Waited(0.1, () => hits.Event), "bell"),
            ("ShowTextGameController", "9", () => word.textTime, 9),
        ];
        // Expected values are running totals, so a row moved, added or removed changes what later
        // rows must expect. Score, for example, goes from 0 to 1001 with a whole number, and 1.5
        // then acts as a factor: 1001 × 1.5 = 1501.5, expected as 1501.
        foreach (var (call, value, now, expected) in table)
        {
            Call(stage.Object, call, value);
            // Equals compares boxed values, so the type in the table must match too: 12f for a
            // float, 20 for an int. The message is built even when the row passes, so now() runs
            // twice per row. Waited and Shakes let the clock run again, and HealthOfAHit heals
            // twice, which is why no later row expects a fixed health.
            Assert.True(Equals(expected, now()), $"{call}({value}): {now()} in place of {expected}.");
        }
        Faults.None(game.Errors);
        // After the whole table the song must still be going: none of these calls may pause or end
        // the play.
        Assert.True(play.isPlaying());
        // Finds the calls by their attribute and not from a list, so a new hook method without a
        // row in the table fails the test.
        var known = typeof(AnimationTool).GetMethods().Where(static method => method.IsDefined(typeof(HookCallAttribute), false)).Select(static method => method.Name);
        // These two leave the scene, which would end the shared play; StageTrickTests covers them
        // with a sign on the stage.
        Assert.Equal(["GoToHome", "NextLevel"], known.Except(table.Select(static row => row.Call)).Order());

        // Measures the ratio by its effect: heals by 1 and returns what was really added, 3 under
        // a ratio of 3. The health gained stays with the player.
        float HealthOfAHit()
        {
            var before = play.healthBar.currentHealth;
            play.healthBar.Increase(1);
            return play.healthBar.currentHealth - before;
        }
    }

    /// <summary>What an author may get wrong: a line in the log, nothing else, and the song goes on.</summary>
    [Fact]
    public void AWrongValueCostsALineInTheLogAndNothingElse()
    {
        var play = Begin(GameMode.StoryMode, "escapement");
        var stage = play.mapData!;
        // Gives ShowTextGameController a receiver, so that its row fails over the value "now" and
        // not for want of a word game.
        _ = MakeWordGame();
        var lines = 0;
        // Counts whatever is logged at a level other than Info.
        game.World.Log.Written += (level, _) => lines += level == LogLevel.Info ? 0 : 1;
        (string Call, string? Value)[] table =
        [
            ("Explode", null), ("SetMapZoom", "null"), ("SetMapZoom", "0.5"), ("SetMapZoom", "\"0.5\""), ("SetMapZoom", "\"big:1\""),
            ("SetCameraZoom", "\"NaN:1\""), ("SetCameraZoom", "\"1,5:0.2\""), ("ScreenShakePosition", "\"hard\""), ("ScreenShakeRotation", "\"0.4;1:0,0\""),
            ("ScreenShakeScale", "\"long,0.2:0,0\""), ("FocusCharacter", "\"player\""), ("FocusStageObject", "\"@nowhere\""), ("FocusStageObject", "null"),
            ("UnFocusStageObjectIn", "\"soon\""), ("ChangeMyPlayerInMap", "\"nobody\""), ("ChangeOpPlayerInMap", "\"clock\""), ("ChangeGirlFriendInMap", "\"@clock\""),
            ("ChangeMyPlayer", "\"no/clips\""), ("ChangeOpponentPlayer", "null"), ("MappingNote", "7"), ("ChangeTapArea", "\"@clock\""), ("ChangeTapArea", "\"no/lanes\""),
            ("AddGameScore", "\"many\""), ("ChangePlayerHealth2", "1.5"), ("ChangeMainPlayerHealth", "true"), ("ChangeHealthIncreaseRatio", "1e99"),
            ("ChangeListSongWeekStoryMode", "\"moth\""), ("ChangeListSongWeekStoryMode", "\"moth:no-song\""), ("ChangeListSongWeekStoryMode", "\"no-week:quillop\""),
            ("UnlockWeekStoryMode", "2"), ("PlaySound", "\"sounds/silence\""), ("PlayBGMusic", "\"music/silence\""), ("FireActionEvent", "\"no/event\""),
            ("ShowTextGameController", "\"now\""),
        ];
        foreach (var (call, value) in table)
        {
            // Reset for each row, or the entry of an earlier call would cover for a silent one.
            lines = 0;
            var before = Look();
            Call(stage.Object, call, value);
            Assert.True(lines > 0, $"{call}({value}) went wrong without a word.");
            // Compares the boxed tuples by value, member by member and floats exactly. The song
            // runs on for a frame between the two looks, so this also relies on the song itself
            // moving none of these values in that frame.
            Assert.True(before.Equals(Look()) && play.isPlaying(), $"{call}({value}) did something.");
        }

        // Gathers what the calls of the table could have moved. The song ids are joined into a
        // string because two enumerables over the same songs would compare by reference and
        // differ.
        object Look() => (
            play.healthBar.currentHealth, play.score, stage.Transform.LocalScale, play.mainCamera.OrthographicSize, stage.myPlayer, stage.opPlayer,
            (stage.girlFriendPlayer, play.isLockFocusCharacter, play.listTouchEffect[0], string.Join(' ', LevelController.ins!.listSong.Select(static song => song.id))));
    }

    /// <summary>
    /// A set with a single clip, given inline where the wrong rows give a path. The three rows that
    /// use it read "Bow" from the current clip, so the new set must already be playing after the
    /// frame of the call.
    /// </summary>
    private const string OneClip = """{ "clips": [{ "name": "Bow", "length": 1 }] }""";

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The song is chosen before the scene is entered, since the scene plays what LevelController
    /// holds. The wait ends only beyond chart time 0, and its pattern also copes with THIS being
    /// null while the scene loads.
    /// </summary>
    private GameController Begin(GameMode mode, string song)
    {
        LevelController.ins!.StartGame(GameDriver.Choose(song, mode));
        game.GoTo(SceneController.SCENE_GAME);
        game.RunUntil(() => GameController.THIS is { gameState: GameState.PLAYING, ChartTime: > 0 });
        return GameController.THIS!;
    }

    /// <summary>Lets a clip on the stage make one call.</summary>
    private void Call(SceneObject stage, string call, string? value)
    {
        // Keeps two cases apart: a C# null means a call without an argument, while the text "null"
        // becomes a JSON null that is passed on, as in the PlayBGMusic row that stops the music.
        JsonElement? argument = value == null ? null : JsonDocument.Parse(value).RootElement;
        var caller = new SceneObject("caller", stage);
        caller.Add<AnimationTool>();
        // The event lies at time 0 of a clip one second long, so a single frame of 1/60 s fires
        // it.
        caller.Add<Animator>(animator => animator.Clips =
            [new AnimationClip { Name = "call", Length = 1, Events = [new ClipEvent(0, call, argument, Folder: "", LevelsUp: 1)] }]);
        game.Run(1 / 60.0);
        // Gone long before its clip ends, so the call is made once and the next row begins without
        // this caller.
        caller.Destroy();
    }

    /// <summary>
    /// For effects that take time: the zoom "0.5 : 0.1 : 9" is read 0.2 s after the call, when the
    /// scale stands at 1 + 0.5 = 1.5.
    /// </summary>
    private T Waited<T>(double seconds, Func<T> read)
    {
        game.Run(seconds);
        return read();
    }

    /// <summary>It moves, and ends where it began.</summary>
    private bool Shakes(Func<Vector3> place)
    {
        // Looks 0.15 s into the shake and again at 0.45 s. The return must be exact, with no
        // tolerance, so a shake that leaves a small remainder behind counts as failed.
        var rest = place();
        game.Run(0.15);
        var moved = place() != rest;
        game.Run(0.3);
        return moved && place() == rest;
    }

    /// <summary>
    /// Builds the smallest word game that can run: a countdown on a child panel and one word. Its
    /// time of 9 matches the 9 that the ShowTextGameController row sends.
    /// </summary>
    private static TextGameController MakeWordGame()
    {
        var panel = new SceneObject("word", isWidget: true);
        var countdown = panel.Child("panel").Add<TimeCountDown>();
        return panel.Add<TextGameController>(word =>
        {
            word.timeCountDown = countdown;
            word.dataConfig = [new TextGameTextList { time = 9, percent = 1, listText = ["HOP"] }];
        });
    }

    /// <summary>
    /// The attribute names the one kind of activity that this handler takes, and Handle relies on
    /// it when it casts the payload without a check.
    /// </summary>
    [HandlesActivity(typeof(ActionEventActivity))]
    private sealed class Recorder : IGameActivityHandler
    {
        public string Id => "recorder";

        /// <summary>
        /// Null until the first event arrives; a later one replaces it.
        /// </summary>
        public string? Event { get; private set; }

        public void Handle(IGameActivity activity) => Event = ((ActionEventPayload)activity.Payload).ActionEvent?.EventId;
    }
}
