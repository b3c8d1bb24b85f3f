/*
 * Plays the two singer tests, in which the song stops at each note of the player until it is sung.
 * Start chooses song and mode and opens the play; after that the tests wait for IsWaiting, sing
 * with Touch and look at WaitingNote, the combo and the chart's time. Level and Play read the
 * game's static instances, so Play is of use only once a play's scene is open. Menus, pauses, the
 * metronome and the song's end are driven through the same GameDriver.
 */
using System.Numerics;
using Quadrille.Engine;
using Quadrille.Game.Modes.SingerTest;

namespace Quadrille.Tests.Game.Modes;

public sealed class SingerTestTests : IDisposable
{
    private readonly GameDriver game = new();

    private static LevelController Level => LevelController.ins!;

    private static WaitingGameController Play => (WaitingGameController)GameController.THIS!;

    /// <summary>
    /// The state in which the song stands still at a note and waits for the player.
    /// </summary>
    private static bool IsWaiting => Play.gameState == GameState.PAUSE_TUTORIAL;

    /// <summary>When the next note is due; 0 while there is none.</summary>
    private float Next => game.World.FindAll<BoxBase>().Where(static note => note is { isTouched: false, isOpponent: false, Object.IsActive: true })
        .Select(static note => note.noteStartTime).DefaultIfEmpty().Min();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ASingerIsChosenAndSingsAWholeSongAtThePlayersPace()
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Press("SINGER TEST");
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST);
        game.Run(0.5);
        Assert.Equal(3, CountButtons("SING"));
        Assert.True(game.Shows("FREE"));
        game.Press("SING");
        game.Run(0.2);
        game.Press("play");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_CHARACTER_TEST);
        var notes = 0;
        while (Play.gameState != GameState.PRE_GAME_OVER)
        {
            // Stops at the next note or at the end of the song, whichever comes first. After the
            // last note there is no further wait, hence the break below.
            game.RunUntil(() => IsWaiting || Play.gameState == GameState.PRE_GAME_OVER, limit: 60);
            if (!IsWaiting)
                break;
            // Without a touch the song must still be waiting after 0.3 s.
            game.Run(0.3);
            Assert.True(IsWaiting);
            // Anywhere on the screen, high up too.
            Touch(new Vector2(notes % 7 - 3, notes % 9 - 4));
            notes++;
        }
        // No touch was lost and none counted twice: the card has as many perfect notes as there
        // were touches.
        Assert.Equal(Play.card.perfectCount, notes);
        Assert.True(notes > 30);
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT);
        // Six seconds on, the music of the result must still be playing.
        game.Run(6);
        Assert.True(AudioManager2.Instance.musicSource.IsPlaying, "The result is silent.");
        game.Press("NEXT");
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST);
        Faults.None(game.Errors);
    }

    [Fact]
    public void WhoSingsForThePlayerElsewhereCanBeTriedOut()
    {
        PlayerProgressPrefs.SetCharacterUnlocked("GF-", "gf-puppet", 1);
        game.GoTo(SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST);
        game.Run(0.5);
        // The three singers of a new player and the one unlocked above.
        Assert.Equal(4, CountButtons("SING"));
        Assert.False(PlayerProgressPrefs.HasSinger("marlow"));
    }

    [Fact]
    public void ATouchFurtherRightSoundsHigherAndAnEarlyOneJumpsAhead()
    {
        Start(GameMode.CharacterTest, "tutorial");
        game.RunUntil(() => IsWaiting);
        var note = Play.WaitingNote!;
        // Both are kept before the touch, as the touch changes the note's midi.
        var (midi, lane) = (note.midi, note.lane);
        Touch(new Vector2(2.4f, 3));
        // X 2.4 is lane 3, and each lane to the right raises the tone by 6 semitones: a note of
        // lane 1 sounds 12 higher.
        Assert.Equal(midi + (3 - lane) * 6, note.midi);
        game.Run(0.3);
        Assert.False(IsWaiting);
        var before = Play.ChartTime;
        Touch(Vector2.Zero);
        Touch(Vector2.Zero);
        // Two touches with no frame between them move the chart on by more than 0.3 s, so the song
        // jumps to the notes instead of waiting for them.
        Assert.True(Play.ChartTime > before + 0.3f);
        // The touch at the wait and the two early ones.
        Assert.Equal(3, Play.combo);
    }

    [Fact]
    public void TwoKeysTogetherSoundBothNotesOfAChordAsTheyAreWritten()
    {
        Start(GameMode.CharacterTest, "quillop", GameDifficulty.hard);
        (BoxBase First, BoxBase Second) chord;
        // Sings its way through the song until it waits at a note whose follower is also the
        // player's and starts at the same time.
        while (true)
        {
            game.RunUntil(() => IsWaiting);
            if (Play.WaitingNote is { nextBox: { isOpponent: false } other } note && other.noteStartTime == note.noteStartTime)
            {
                chord = (note, other);
                break;
            }
            Touch(Vector2.Zero);
        }
        var written = (chord.First.midi, chord.Second.midi);
        // The second note is pressed first, and both come before the next frame, so neither order
        // nor a shared frame may mix them up.
        foreach (var note in new[] { chord.Second, chord.First })
        {
            // Each finger lands in its note's own lane, where the tone isn't shifted. The lane is
            // also the finger's id, which keeps the two apart.
            var place = Play.mainCamera.WorldToScreen(Play.GetPressPoint(note.lane, isUpper: false));
            game.World.Input.Feed(new Finger(note.lane, FingerPhase.Began, place, game.World.Audio.Now));
        }
        game.Run(0.016);
        Assert.True(chord.First.isTouched && chord.Second.isTouched);
        Assert.Equal(written, (chord.First.midi, chord.Second.midi));
    }

    [Fact]
    public void TheMetronomeWaitsForTheCountdownAndNeverTicksTwiceInABeat()
    {
        Start(GameMode.CharacterTest, "quillop");
        var metronome = game.World.FindAll<Metronome>().Single().Object.Need<AudioSource>();
        var ticks = new List<double>();
        var wasTicking = false;
        for (var time = 0.0; time < 20; time += game.FrameSeconds)
        {
            game.Run(game.FrameSeconds);
            // Only the change from silent to playing counts as a tick, as one sound lasts for
            // several frames.
            if (metronome.IsPlaying && !wasTicking)
            {
                // A tick while the countdown is still on the screen would be too early.
                Assert.False(Play.gameUI.gStartGameCountDown.ActiveSelf);
                ticks.Add(time);
            }
            wasTicking = metronome.IsPlaying;
            // The song waits for a while that is no whole beat.
            if (IsWaiting && time % 0.7 < game.FrameSeconds)
                Touch(Vector2.Zero);
        }
        Assert.True(ticks.Count > 20);
        var beat = 60.0 / Play.musicController.bpm;
        // Compares each tick with the one after it. At 120 beats a minute a beat is 0.5 s, and two
        // ticks must lie more than 0.275 s apart.
        Assert.All(ticks.Zip(ticks.Skip(1)), pair => Assert.True(pair.Second - pair.First > 0.55 * beat));
    }

    [Theory]
    [InlineData(GameMode.CharacterTest, "tutorial")]
    [InlineData(GameMode.CharacterTestV2, "quillop")]
    public void APauseWhileTheSongWaitsLeadsBackToTheSameNote(GameMode mode, string song)
    {
        Start(mode, song);
        game.RunUntil(() => IsWaiting);
        // Kept through both pauses, to show at the end that it was this note the song went on
        // waiting for.
        var note = Play.WaitingNote;
        game.World.Screen.SetFocus(hasFocus: false, isHidden: true);
        game.Run(1);
        game.World.Screen.SetFocus(hasFocus: true, isHidden: false);
        game.Run(0.1);
        Assert.True(IsWaiting);
        game.Press("pause");
        // A key pressed during the pause must neither sing the note nor end the pause.
        game.World.Input.FeedKey(Key.D, isDown: true, game.World.Audio.Now);
        game.Run(0.2);
        game.World.Input.FeedKey(Key.D, isDown: false, game.World.Audio.Now);
        Assert.Equal(GameState.PAUSE, Play.gameState);
        game.Press("CONTINUE");
        game.Run(0.1);
        Assert.True(IsWaiting);
        Assert.False(note!.isTouched);
        Touch(new Vector2(0, -3));
        Assert.True(note.isTouched);
        game.Press("pause");
        game.Run(0.1);
        game.Press("HOME");
        // Each mode leads home to its own song list.
        game.RunUntil(() => game.Scene == mode.Record.ListScene);
        Faults.None(game.Errors);
    }

    /// <summary>Any press plays the next note, but not that of a finger which comes back from a pause.</summary>
    [Fact]
    public void AHoldWaitsForItsFingerAfterAPause()
    {
        Start(GameMode.CharacterTestV2, "faster-said-the-crow", GameDifficulty.hard);
        game.RunUntil(() => IsWaiting);
        // Sings the short notes until the song waits at one of length 1 or more, long enough for
        // two pauses.
        while (Play.WaitingNote!.boxBaseData!.length < 1)
        {
            Touch(new Vector2(0, -2));
            game.RunUntil(() => IsWaiting);
        }
        // Kept here because WaitingNote moves on once the note is pressed.
        var hold = Play.WaitingNote;
        Press(FingerPhase.Began);
        var combo = Play.combo;
        LookAway();
        Press(FingerPhase.Began);
        // The returning finger takes up the hold again: it plays no new note, so the combo stands,
        // and the hold goes on.
        Assert.Equal((combo, false), (Play.combo, hold.isTouchEnded));
        LookAway();
        // This time the finger stays away. With the 0.1 s at the end of LookAway, more than half a
        // second without it ends the hold.
        game.Run(0.45);
        Assert.True(hold.isTouchEnded);
        // The hold counts for the part that was sung, clearly short of its full size.
        Assert.InRange(hold.holdLength, 1, hold.sizeY - 0.5f);

        void Press(FingerPhase phase)
        {
            game.World.Input.Feed(new Finger(0, phase, Play.mainCamera.WorldToScreen(new Vector2(0, -2)), game.World.Audio.Now));
            game.Run(0.02);
        }

        void LookAway()
        {
            game.World.Screen.SetFocus(hasFocus: false, isHidden: false);
            // The finger is lifted while the play is paused, so the play has to learn on its
            // return that nobody holds the note.
            Press(FingerPhase.Ended);
            game.World.Screen.SetFocus(hasFocus: true, isHidden: false);
            game.RunUntil(Play.isPlaying);
            game.Run(0.1);
        }
    }

    [Fact]
    public void TheSecondTestPlaysAStretchWithTheVoiceOnly()
    {
        Start(GameMode.CharacterTestV2, "quillop");
        game.RunUntil(() => IsWaiting);
        var song = Play.musicController.currentSong;
        // Only a stretch of 40 to 60 s is played, and the first wait is at its very start.
        Assert.InRange(song.endTime - song.startTime, 40, 60);
        Assert.Equal(song.startTime, Play.WaitingNote!.noteStartTime, 0.01);
        Assert.False(Play.mapData!.myPlayer!.isBoyfriendPrefab);
        Assert.True(Play.mapData.myPlayer.Object.IsActive);
        // The stage is hidden while its singer stays visible.
        Assert.False(Play.mapData.Object.IsActive);
        Touch(new Vector2(0, 2));
        // In this mode a touch in the upper half doesn't sing; the one at -2 below does.
        Assert.True(IsWaiting);
        Assert.NotNull(Play.WaitingNote);
        Touch(new Vector2(0, -2));
        game.Run(0.05);
        Assert.Equal(1, Play.combo);
        // The music is silent while the note is sung, so the voice is heard alone.
        Assert.Equal(0, Play.musicController.musicPlayer.GetMusicSource().Volume);
        while (Play.gameState != GameState.PRE_GAME_OVER)
        {
            if (IsWaiting)
                Touch(new Vector2(0, -2));
            game.Run(0.05);
        }
        Assert.Equal(0, Play.card.missCount);
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT);
        Faults.None(game.Errors);
    }

    [Fact]
    public void ASongForOneSingerIsThatSingersTest()
    {
        // The template itself is changed before the play is made from it: its opponent is taken
        // away, and the icon of the singer who is left is kept for comparison.
        var stage = game.World.Content.GetTemplate(GameContent.StagePath(Level.GetSong("quillop")!))!.Need<MapData>();
        (var singer, stage.opPlayer) = (stage.myPlayer!.icon, null);
        Start(GameMode.CharacterTestV2, "quillop");
        game.RunUntil(() => IsWaiting);
        Assert.Same(singer, Play.mapData!.myPlayer!.icon);
        Touch(new Vector2(0, -2));
        Assert.Equal(1, Play.combo);
        Faults.None(game.Errors);
    }

    [Theory]
    [InlineData(GameMode.CharacterTest)]
    [InlineData(GameMode.CharacterTestV2)]
    public void AnEarlyPressIsSungAtOnce(GameMode mode)
    {
        Start(mode, "quillop");
        // The first one comes while the music has yet to begin.
        game.RunUntil(() => Next > 0);
        SingAhead();
        // Sings on until the next note is at least 0.4 s ahead, so that the second early press has
        // a real gap to jump.
        while (Next < Play.ScoreTime + 0.4f)
        {
            game.RunUntil(() => IsWaiting);
            Touch(new Vector2(0, -2));
        }
        SingAhead();

        void SingAhead()
        {
            // Read before the touch, since a touched note no longer counts as the next one.
            var next = Next;
            Touch(new Vector2(0, -2));
            var sung = Play.ScoreTime;
            // The song must have jumped to the note's start, or at most 0.12 s past it.
            Assert.InRange(sung - next, 0, 0.12);
            game.Run(0.1);
            // After the jump it runs at its usual pace: 0.1 s later it is 0.1 s further, give or
            // take 0.03.
            Assert.Equal(sung + 0.1f, Play.ScoreTime, 0.03f);
        }
    }

    private void Start(GameMode mode, string song, GameDifficulty difficulty = GameDifficulty.normal)
    {
        // The level is chosen before the scene is opened, as the play is built from that choice.
        Level.StartGame(GameDriver.Choose(song, mode) with { Difficulty = difficulty });
        game.GoTo(mode.Record.GameScene);
    }

    private void Touch(Vector2 place) => game.Tap(Play.mainCamera.WorldToScreen(place));

    private int CountButtons(string caption)
    {
        var buttons = game.World.FindAll<Button>();
        // Buttons are told apart by their object's name; hidden ones don't count.
        return buttons.Count(button => button.Object.IsActive && button.Object.Name == caption);
    }
}
