/*
 * Writes small JSON files into a draft content folder, starts a play on the stage they describe
 * and checks what comes of them: films, bars, portraits, ratings and the errors told to the
 * stage's maker. The constructor lays down a film that most film tests share, Film builds a stage
 * part that shows it, and Begin writes the stage and starts it for the bot. Begin does not wait
 * for the song, so a test first drives the game with RunUntil and only then looks at the play
 * through GameController.THIS. xUnit makes a new instance for each case, so neither the driver nor
 * the draft is shared between tests.
 */
using Quadrille.Engine;
using Quadrille.Game;
using Quadrille.Game.Modes.Meal;
using Quadrille.Tests.Content;

namespace Quadrille.Tests.Game.Play;

/// <summary>What a stage may bring along, described as its maker does it: in the files of its folder.</summary>
public sealed class OwnStageTests : IDisposable
{
    /// <summary>
    /// References with @ go by object name, and a slash leads to a child. The root has to keep the
    /// name "bar": both tests that use this part tell it from the play's own bar by that name.
    /// </summary>
    private const string TimeBar = """
        {
          "name": "bar", "rect": { "sizeDelta": [700, 60] },
          "components": [{ "type": "Slider" }, { "type": "MusicTimeBar", "sliderTime": "@bar", "txtTimeLeft": "@bar/left" }],
          "children": [{ "name": "left", "components": [{ "type": "Text" }] }]
        }
        """;

    private readonly GameDriver game = new();
    private readonly DraftContent draft;

    public OwnStageTests()
    {
        draft = new DraftContent(game);
        draft.Write("films/count/film", """{ "picture": "./picture" }""");
        // The length of 40 seconds is relied on below: a skip to second 27 still lies inside the
        // film, and a looping film is at second 2 after 42 seconds.
        draft.Write("films/count/picture", """{ "components": [{ "type": "Animator", "clips": [{ "name": "Film", "length": 40 }] }] }""");
    }

    /// <summary>
    /// Is null until the scene of the play has loaded, which is why the first waits after Begin ask
    /// GameController.THIS with a question mark instead.
    /// </summary>
    private static GameController Play => GameController.THIS!;

    public void Dispose()
    {
        game.Dispose();
        draft.Dispose();
    }

    [Fact]
    public void AFilmStandsAtTheSecondOfItsSong()
    {
        Begin(""" "videoPlayer": "@film" """, Film("film"));
        game.RunUntil(static () => GameController.THIS?.isPlaying() == true);
        var film = Play.mapData!.videoPlayer!;
        // The play counts as playing before its music moves: one second later the song still
        // stands at exactly 0, and after four more it is at 3 to 4, so the lead-in takes between
        // one and two seconds.
        game.Run(1);
        AssertBothAt(0, 0);
        game.Run(4);
        AssertBothAt(3, 4);
        // A song that runs faster takes it along, without jumps.
        film.SeekCompleted += FailOnJump;
        // One second at double speed adds two, from 3 to 4 up to 5 to 6. The film must get there
        // by running faster, as a completed seek fails the test meanwhile.
        Play.musicController.musicPlayer.ChangePlaybackSpeed(2);
        game.Run(1);
        Play.musicController.musicPlayer.ChangePlaybackSpeed(1);
        // Taken off before the skip below, where the film has to leap 20 seconds at once.
        film.SeekCompleted -= FailOnJump;
        AssertBothAt(5, 6);
        // Skips ahead from where the song is: 5 to 6, plus 20, plus the second that runs
        // afterwards, gives 26 to 27.
        Play.SkipTime(20);
        game.Run(1);
        AssertBothAt(26, 27);
        // The range stays the same on purpose. Without the pause this second would have carried
        // the song on to 27 to 28.
        Play.PauseGame();
        game.Run(1);
        AssertBothAt(26, 27);

        static void FailOnJump() => Assert.Fail("The film jumps.");

        void AssertBothAt(float from, float to)
        {
            // Both are read in the same frame, so the tolerance of 0.05 seconds covers only the
            // film's lag behind the song.
            var second = Play.musicController.GetCurrentTimePlay();
            Assert.InRange(second, from, to);
            Assert.Equal(second, film.Time, 0.05);
        }
    }

    /// <summary>In a duel each half has one.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay, 1, true)]
    [InlineData(GameMode.TwoDuelist, 2, false)]
    public void AFilmKeepsToOwnMusicAndInBothHalvesOfADuel(GameMode mode, int films, bool hasOwnMusic)
    {
        draft.Write("stages/mine/stage", $$"""{ "template": "stages/ringmaster/stage", "components": [{ "type": "MapData", "videoPlayer": "@film" }], "children": [{{Film("film")}}] }""");
        // The song is led to the draft's stage by its weekId, which is the name of the folder
        // under stages.
        var song = LevelController.ins!.GetSong("last-lamp-out")!;
        (song.weekId, song.isIncludeInBuild) = ("mine", true);
        // The free play gets another clip as its music, and the film has to follow the clock of
        // that clip just as well.
        game.Play(GameDriver.Choose(song.id, mode) with { IsBotPlay = true, Music = hasOwnMusic ? game.World.Content.GetClip("music/menu") : null });
        game.Run(5);
        var shown = game.World.FindAll<VideoPlayer>();
        // Comes before the check of the times, since Assert.All also passes on an empty list.
        Assert.Equal(films, shown.Count);
        Assert.All(shown, static film => Assert.Equal(Play.musicController.GetCurrentTimePlay(), film.Time, 0.05));
    }

    /// <summary>One press passes over everything but what must be seen.</summary>
    [Fact]
    public void FilmsPlayBeforeTheSongAndAfterIt()
    {
        Begin(
            """ "listStartAnimation": ["@first", "@second", "@third"], "listEndAnimation": ["@last"] """,
            Film("first"), Film("second"), Film("third", """, { "type": "InGameAnimationControl", "canIgnore": false }"""), Film("last"));
        // "second" is left out because it must never be waited for: the press during "first"
        // passes over it too and stops at "third", which can't be ignored. The press during
        // "third" then leads into the song.
        foreach (var name in new[] { "first", "third", "last" })
        {
            game.RunUntil(() => Shown() == name);
            // Three seconds later the same film must still be on, so it was not merely passing by.
            game.Run(3);
            Assert.Equal(name, Shown());
            Assert.False(Play.isPlaying());
            game.Press("SKIP");
            if (name != "third")
                continue;
            game.RunUntil(static () => Play.isPlaying());
            // Leaves one second of the song, whose end brings on "last".
            Play.SkipTime(Play.musicController.GetTotalTimePlay() - 1);
        }
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT);
        Faults.None(game.Errors);

        // Gives null while no film is running, so a wait for a name simply goes on between two
        // films.
        string? Shown() => game.World.Find<VideoPlayer>() is { IsPlaying: true } film ? film.Object.Name : null;
    }

    [Fact]
    public void AFilmAndItsSoundStandStillInAPause()
    {
        // Replaces the silent film of the constructor before the stage is loaded. The sound is
        // played by the AudioSource that the part gets beside its VideoPlayer.
        draft.Write("films/count/film", """{ "picture": "./picture", "sound": "music/menu" }""");
        Begin(""" "listStartAnimation": ["@first"] """, Film("first", """, { "type": "AudioSource" }"""));
        game.RunUntil(() => game.World.Find<VideoPlayer>() is { IsPlaying: true });
        var film = game.World.Find<VideoPlayer>()!;
        // Each button is pressed after its check. The film runs to 2 and is paused, still stands
        // at 2 two seconds later and is continued, then reaches 4.
        foreach (var (button, second) in new[] { ("pause", 2), ("CONTINUE", 2), ("pause", 4) })
        {
            game.Run(2);
            Assert.Equal(second, film.Time, 0.1);
            Assert.Equal(film.Time, film.Object.Need<AudioSource>().Time, 0.05);
            game.Press(button);
        }
    }

    [Fact]
    public void AFilmThatBeginsAnewIsHeardAgain()
    {
        // This tune is over before its film.
        draft.Write("films/count/film", """{ "picture": "./picture", "sound": "music/game-over" }""");
        // Needs no stage or song: the copied template plays by itself, with both components on one
        // object so that the film finds its sound source.
        draft.Write("films/count/player", """{ "components": [{ "type": "AudioSource" }, { "type": "VideoPlayer", "clip": "./film", "loop": true }] }""");
        var film = game.World.Content.GetTemplate("films/count/player")!.Copy().Need<VideoPlayer>();
        // The film is 40 seconds long, so after 42 it is 2 seconds into its second round. The tune
        // ended during the first round and must have been started again to be at second 2 as well.
        game.Run(42);
        Assert.Equal(2, film.Time, 0.1);
        Assert.Equal(film.Time, film.Object.Need<AudioSource>().Time, 0.05);
    }

    [Fact]
    public void ATimeBarOnTheStageTakesThePlaceOfThePlaysOwn()
    {
        Begin(""" "timeBarCustom": "@bar" """, TimeBar);
        game.RunUntil(static () => GameController.THIS?.isPlaying() == true);
        game.Run(5);
        // Only bars below a canvas count as shown. Assert.Single fails if the play's own bar were
        // still there next to the custom one.
        var shown = Assert.Single(game.World.FindAll<MusicTimeBar>(), static bar => bar.Object.GetInParents<Canvas>() != null);
        Assert.Equal((700, "bar"), (shown.Object.Rect.Size.X, shown.Object.Name));
        Assert.NotEqual("", shown.txtTimeLeft.Content);
    }

    /// <summary>The cook has bars of his own, and sings alone where a stage has nobody else.</summary>
    [Fact]
    public void AMealTakesNeitherOpponentNorBarsFromAStage()
    {
        draft.WriteStage(""" "opPlayer": null, "timeBarCustom": "@bar" """, TimeBar);
        var song = LevelController.ins!.GetSong("last-lamp-out")!;
        (song.weekId, song.isIncludeInBuild) = ("mine", true);
        LevelController.ins.StartGame(GameDriver.Choose(song.id, GameMode.Food) with { IsBotPlay = true });
        game.GoTo(SceneController.SCENE_GAME_FOOD);
        // The dishes are touched only after the opening animation is done.
        game.RunUntil(static () => Play.isAnimationDone);
        var dish = ((FoodGameController)Play).disks[0];
        // The dish gets a copy of the song changed above, so that the click starts a song which
        // leads to the draft's stage. With the dish's own song the test would prove nothing.
        dish.song = new Song(song);
        dish.OnClick();
        game.RunUntil(static () => Play.isPlaying());
        Assert.NotEqual("bar", game.World.Find<MusicTimeBar>()!.Object.Name);
        // The food comes only with the progress of the song, hence the long limit.
        game.RunUntil(() => dish.hasFood, limit: 90);
        Assert.NotNull(dish.sprFood.Sprite);
        Faults.None(game.Errors);
    }

    [Fact]
    public void WhoeverSpeaksOnAStageIsSeenIfThePanelHasAPortrait()
    {
        // Four lines for four rounds of the loop below. Two of them are faulty: "lumen" has a clip
        // "talk" but none called "cry", and "mira" is not among the portraits.
        draft.Write("maps/mine.txt", ":lumen:talk:Good evening\n:bf:talk:Hello\n:lumen:cry:Farewell\n:mira:talk:Farewell");
        Begin(""" "listStartAnimation": ["@talk"] """, """
            {
              "name": "talk", "template": "maps/dialogue",
              "components": [{ "type": "Dialog", "dialogTextId": "mine", "isUseCustomCharacter": true, "listCustomPlayer": ["@talk/card/bf", "@talk/card/corvo", "@talk/card/lumen"] }],
              "children": [{ "name": "card", "children": [{ "name": "lumen", "template": "maps/portrait", "components": [{ "type": "Animator", "clips": [{ "name": "talk", "length": 1 }] }] }] }]
            }
            """);
        game.RunUntil(() => game.World.Find<Dialog>() != null);
        var talk = game.World.Find<Dialog>()!;
        // The third speaker is shown although the expression is missing, while the fourth, "mira",
        // leaves no portrait at all, hence the empty name.
        foreach (var speaker in new[] { "lumen", "bf", "lumen", "" })
        {
            // Joins the names of all active portraits, so that a second one left on would show up,
            // as in "lumenbf".
            Assert.Equal(speaker, string.Concat(talk.listCustomPlayer.Where(static portrait => portrait.ActiveSelf).Select(static portrait => portrait.Name)));
            // It takes two skips to get from one line to the next.
            talk.OnSkip();
            talk.OnSkip();
        }
        // The order is that of the lines in the talk, and the correct lines add nothing.
        Assert.Equal(
            ["The portrait of \"lumen\" on the panel \"talk\" has no expression \"cry\".", "The panel \"talk\" has no portrait of \"mira\"."], game.Errors);
    }

    [Fact]
    public void ABarSlidesIntoItsPlaceMovesAndSlidesAway()
    {
        draft.Write("stages/mine/bar", """
            {
              "name": "bar", "rect": { "sizeDelta": [700, 60] },
              "components": [
                { "type": "HealthBar", "fillImage": "@theirs", "iconSlider": "@way", "myIcon": "@way/border/mine", "opIcon": "@way/border/theirs", "txtHealth": "@number" },
                { "type": "ShowAnimation", "showAnimType": "MOVE_FROM_LEFT", "maxWidth": 1000 },
                { "type": "Button", "onClick": "@.HideAnimation" }
              ],
              "children": [
                { "name": "theirs", "components": [{ "type": "Image" }] },
                { "name": "number", "components": [{ "type": "Text" }] },
                { "name": "way", "rect": { "sizeDelta": [600, 60] }, "components": [{ "type": "Slider", "handle": "@way/border" }], "children": [
                  { "name": "border", "children": [{ "name": "mine", "components": [{ "type": "Image" }] }, { "name": "theirs", "components": [{ "type": "Image" }] }] }] }
              ]
            }
            """);
        // The path is relative to the stage's own folder, so it finds the file written above.
        Begin(""" "healthBarCustom": "./bar" """);
        game.RunUntil(static () => GameController.THIS?.isPlaying() == true);
        game.Run(2);
        var bar = Play.healthBar.Object.Rect;
        var icon = Play.healthBar.myIcon.Transform;
        // The bar comes from the left, so a left edge right of zero means that it has slid in
        // completely.
        Assert.True(LeftEdge() > 0);
        // Read before the refill, because the icon's place follows the health and only the
        // difference tells that it moved.
        var before = icon.Position.X;
        Play.healthBar.RefillFull();
        game.Run(1);
        Assert.True(icon.Position.X > before + 100);
        // The bar is itself the button, and its click calls HideAnimation on the same object.
        game.Press("bar");
        game.Run(1);
        // With a width of 700 the left edge has to be beyond -350, so more than half of the bar is
        // outside.
        Assert.True(LeftEdge() < -bar.Size.X / 2);

        // Worked out anew at each call, as the bar moves between the checks.
        float LeftEdge() => bar.ToWorld(bar.LocalMin).X;
    }

    [Fact]
    public void ARatingOfNothingButATextCountsTheCombo()
    {
        Begin(""" "textScoreBonusEffect": "@rating" """, """
            {
              "name": "rating", "active": false,
              "components": [{ "type": "TextScoreBonusEffect", "mainText": "@rating/text", "colorEffectPerfect": "#FFD77A" }],
              "children": [{ "name": "text", "components": [{ "type": "TextRenderer" }] }]
            }
            """);
        // The bot raises the combo one by one, and each step is caught as it comes: "x1" up to
        // "x19". There must be exactly one rating each time, so the earlier ones may not pile up.
        for (var combo = 1; combo < 20; combo++)
        {
            game.RunUntil(() => Play?.combo == combo, limit: 60);
            var rating = Assert.Single(game.World.FindAll<TextScoreBonusEffect>());
            Assert.Equal(($"x{combo}", Color.Parse("#FFD77A")), (rating.mainText.Content, rating.mainText.Color));
        }
        Faults.None(game.Errors);
    }

    /// <summary>What would fire or hide on the way there is as in any play.</summary>
    [Fact]
    public void AStageThatIsTriedOutWakesInItsPlay()
    {
        Begin("", """{ "name": "sign", "components": [{ "type": "HideOnDisable" }] }""");
        game.RunUntil(static () => GameController.THIS?.isPlaying() == true);
        // The sign would be inactive here if its component had been disabled once on the way.
        Assert.True(Play.mapData!.Object.Find("sign")!.IsActive);
    }

    /// <summary>
    /// Each case has one mistake: a part with nothing to play, an event chart that was not written,
    /// a skin without lane markers, and a clip "go" where "Go" is looked for.
    /// </summary>
    [Theory]
    [InlineData(""" "listStartAnimation": ["@sign"] """, """{ "name": "sign" }""", "The stage can't show \"sign\" before or after the song: it has no clip, talk or film.")]
    [InlineData("", """{ "components": [{ "type": "DataEventHandler", "eventJsonV2": "./events" }] }""", "The event chart \"stages/mine/events\" is missing or empty.")]
    [InlineData(""" "tapArea": "notes/sugar-glass/skin" """, """{ "name": "sign" }""", "The stage can't use \"sugar-glass\": it has no marker for each lane.")]
    [InlineData(
        "",
        """{ "name": "cheer", "template": "stages/tricks/moment", "components": [{ "type": "TimeMusicTrigger", "timeTrigger": -9 }, { "type": "Animator", "clips": [{ "name": "go" }] }] }""",
        "\"cheer\" starts nothing: no animator that it names has a clip \"Go\".")]
    public void WhoeverMakesAStageIsToldWhatIsWrongWithIt(string rules, string part, string told)
    {
        Begin(rules, part);
        game.RunUntil(static () => GameController.THIS?.isPlaying() == true);
        // The trigger at -9 lies before the song and falls due at once, but only a running frame
        // gets to it.
        game.Run(0.1);
        // Compares the whole list, so a mistake may be told only once and may not draw further
        // errors after it. The wait above shows that the song starts all the same.
        Assert.Equal([told], game.Errors);
    }

    [Fact]
    public void AStageAlsoMovesToASongWithoutATempo()
    {
        // Renaming the key leaves a valid chart in which no tempo is found.
        draft.Write("stages/mine/chart", GameContent.GetChart("quillop")!.Replace("\"bpm\"", "\"none\"", StringComparison.Ordinal));
        Begin(""" "noteDatas": ["./chart", "./chart", "./chart"] """);
        game.RunUntil(static () => GameController.THIS?.isPlaying() == true);
        // Here bar is the stage's Animator and not something on the screen. Scale and clip time
        // are both taken before the event, as the checks compare against them.
        var (stage, bar) = (Play.mapData!.Transform, Play.mapData.Object.Need<Animator>());
        var (size, time) = (stage.LocalScale.X, bar.ClipTime);
        Play.HandleEvent(new() { triggerType = NoteEventTriggerType.Add_Map_Zoom, mappingEventData1 = "0.5", mappingEventData2 = "0" });
        game.Run(0.5);
        // The zoom of 0.5 is added to the stage's scale, so it ends at 1.5 times its size,
        // although the tempo reads 0.
        Assert.Equal((0, 1.5f), (Play.musicController.bpm, stage.LocalScale.X / size));
        // The stage's clip has to go on by seconds, half of one here, since there are no beats to
        // go by.
        Assert.Equal(0.5, bar.ClipTime - time, 0.05);
    }

    [Fact]
    public void ASongKeepsItsNotesWhenItsTracksHaveAnotherName()
    {
        // Counted before the song is given its new file name, to have something to compare with.
        var notes = game.Play("quillop").musicController.levelData.boxes.Count;
        var tracks = Directory.CreateDirectory(Path.Combine(draft.Folder, "songs/quillop")).FullName;
        // Only the two tracks get the new name. No chart called "galop" is written, so the notes
        // must still be found under "quillop".
        foreach (var track in new[] { "Inst", "Voices" })
            File.Copy(Path.Combine(ContentFolder.Path, $"songs/quillop/quillop_{track}.ogg"), Path.Combine(tracks, $"galop_{track}.ogg"));
        LevelController.ins!.GetSong("quillop")!.fileId = "galop";
        Assert.Equal(notes, game.Play("quillop").musicController.levelData.boxes.Count);
        Faults.None(game.Errors);
    }

    /// <summary>
    /// Only a part named "film" starts active; the others stay off until the stage shows them
    /// before or after the song. The text in more lands inside the list of components, so it has to
    /// begin with a comma.
    /// </summary>
    private static string Film(string name, string more = "") =>
        $$"""{ "name": "{{name}}", "active": {{(name == "film" ? "true" : "false")}}, "components": [{ "type": "VideoPlayer", "clip": "films/count/film" }{{more}}] }""";

    /// <summary>
    /// The rules are bare JSON properties without braces, and each part is a whole object that they
    /// can refer to by its name. The stage is called "mine", so its files lie in stages/mine.
    /// </summary>
    private void Begin(string rules, params string[] parts)
    {
        draft.WriteStage(rules, parts);
        Assert.True(GameSetup.TryStartStage("mine", isBot: true));
    }
}
