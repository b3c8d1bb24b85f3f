/*
 * Plays songs whose stages carry something extra to touch or watch: a word to spell, balloons,
 * signs, a hidden lamp and the moth's lamp. The tests start a song through GameDriver, run it to a
 * certain chart time, then feed taps and keys through the helpers at the end of the class, which
 * turn places in the world into screen points. Results are read from the live GameController, its
 * score card and LevelController. Game time passes only while the driver runs, and PressKey itself
 * takes some, so the sums of seconds in the tests are part of what they check.
 */
using System.Numerics;
using Quadrille.Engine;
using Quadrille.Tests.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>What songs bring onto their stages, played by fingers on the real stages.</summary>
public sealed class StageTrickTests : IDisposable
{
    private readonly GameDriver game = new();

    /// <summary>
    /// Read anew at each use, so it follows the play across a change of scene; a test that needs
    /// the earlier play must keep its own reference.
    /// </summary>
    private static GameController Play => GameController.THIS!;

    public void Dispose() => game.Dispose();

    /// <summary>The letters lie over the lanes, where each tap would be a wrong press.</summary>
    [Fact]
    public void AWordIsSpelledByTapsThatReachNoLane()
    {
        game.Play("faster-said-the-crow");
        game.RunUntil(() => Play.ChartTime > 1);
        var word = TextGameController.ins!;
        word.Play(9);
        game.Run(0.1);
        foreach (var letter in word.currentText)
            TapLetter(word, letter);
        // The finished word closes and pays 100 as a whole, and no tap has been counted as a miss
        // in a lane.
        Assert.Equal((false, 100, 0), (IsShown(word), Play.score, Play.card.missCount));

        word.Play(9);
        game.Run(0.1);
        // Begins with the last letter: one wrong tap closes the word, and the score stays at the
        // 100 of the first.
        TapLetter(word, word.currentText[^1]);
        Assert.Equal((false, 100, 0), (IsShown(word), Play.score, Play.card.missCount));
        word.Play(9);
        // Left alone, the word is still there half a second before its time is up and gone 1.5 s
        // after it.
        game.Run(word.textTime - 0.5);
        Assert.True(IsShown(word));
        game.Run(2);
        Assert.Equal((false, 100), (IsShown(word), Play.score));
        Faults.None(game.Errors);
    }

    /// <summary>D and F press lanes, too.</summary>
    [Fact]
    public void AWordCanBeTypedWithTheKeysOfTheLanes()
    {
        game.Play("faster-said-the-crow");
        game.RunUntil(() => Play.ChartTime > 1);
        var word = TextGameController.ins!;
        // One entry with percent 1 leaves no choice, so the word is sure to be FAD.
        word.dataConfig = [new() { time = 7, percent = 1, listText = ["FAD"] }];
        word.Play(7);
        game.Run(0.1);
        // A wrong key, unlike a wrong tap, does not close the word. D comes too early and X does
        // not occur in FAD, so the index stays at 0; F and A then move it to 1 and 2. D and F cost
        // no miss, though they are lane keys.
        foreach (var (key, found) in new[] { (Key.D, 0), (Key.X, 0), (Key.F, 1), (Key.A, 2) })
        {
            PressKey(key);
            Assert.Equal((found, 0), (word.letterIndex, Play.card.missCount));
        }
        // K is no letter of the word, so it goes through to its lane and costs a miss while the
        // word stays open.
        PressKey(Key.K);
        Assert.Equal((2, 1), (word.letterIndex, Play.card.missCount));
        PressKey(Key.D);
        Assert.Equal((false, 100, 1), (IsShown(word), Play.score, Play.card.missCount));
        // With the word gone, D is a lane key again and costs the second miss.
        PressKey(Key.D);
        Assert.Equal(2, Play.card.missCount);
    }

    /// <summary>No key writes it, and no picture shows it.</summary>
    [Fact]
    public void AWordWithAForeignLetterCanBeTapped()
    {
        game.Play("faster-said-the-crow");
        game.RunUntil(() => Play.ChartTime > 1);
        var word = TextGameController.ins!;
        word.dataConfig = [new() { time = 7, percent = 1, listText = ["ĐA"] }];
        word.Play(7);
        game.Run(0.1);
        TapLetter(word, 'Đ');
        PressKey(Key.A);
        // The index keeps its 2 after the word has closed, so it can still be read here.
        Assert.Equal((false, 2), (IsShown(word), word.letterIndex));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheTimeForAWordStandsWithItsSong(bool looksAway)
    {
        game.Play("faster-said-the-crow");
        GameController.notDie = true;
        game.RunUntil(() => Play.ChartTime > 1);
        var word = TextGameController.ins!;
        word.dataConfig = [new() { time = 7, percent = 1, listText = ["FAD"] }];
        word.Play(7);
        // Of the 7 s, 4 pass before the break. The 20 s away and the count-in must not be charged:
        // 2.5 s later, at about 6.5, the word still stands, and another 2 s later it is gone.
        game.Run(4);
        Turn(isBack: false);
        game.Run(20);
        Turn(isBack: true);
        // The song is being counted in again, and until it plays neither key nor tap may find a
        // letter, not even the right one.
        PressKey(Key.F);
        TapLetter(word, 'F');
        Assert.Equal(0, word.letterIndex);
        game.RunUntil(Play.isPlaying);
        game.Run(2.5);
        Assert.True(IsShown(word));
        game.Run(2);
        Assert.False(IsShown(word));

        // Escape both pauses and resumes, so the direction matters only to the window's focus.
        void Turn(bool isBack)
        {
            if (looksAway)
                game.World.Screen.SetFocus(isBack, isHidden: false);
            else
                PressKey(Key.Escape);
        }
    }

    [Fact]
    public void ABalloonBurstsAtOnceAlsoWhileItsSongIsCountedIn()
    {
        game.Play("quillop");
        // Nobody plays the notes on the way to 18 s, and the missed ones must not end the play.
        GameController.notDie = true;
        game.RunUntil(static () => Play.ChartTime > 18);
        // The first Escape pauses and the second resumes, which leaves the song in its count-in,
        // where isPlaying is still false.
        PressKey(Key.Escape);
        PressKey(Key.Escape);
        var balloon = Play.mapData!.Object.Find("balloon1")!;
        var (skin, burst) = (balloon.Find("flight/skin")!, balloon.Find("flight/burst")!);
        Tap(skin.Transform.Position);
        Assert.Equal((true, false), (burst.IsActive, Play.isPlaying()));
        Assert.Equal(skin.Transform.Position, burst.Transform.Position);
        // The burst must run out on its own within half a second, while the song still stands.
        game.Run(0.5);
        Assert.Equal((false, false), (burst.IsActive, Play.isPlaying()));
    }

    [Fact]
    public void NothingOfItAllocatesWhileTheSongRuns()
    {
        game.Play("faster-said-the-crow", isBot: true);
        game.RunUntil(() => Play.ChartTime > 1);
        TextGameController.ins!.Play(9);
        Allocation.AssertEndsFor(() => game.Run(0.2));
    }

    [Theory]
    [InlineData(false, SceneController.SCENE_LEVEL_SELECT)]
    [InlineData(true, SceneController.SCENE_GAME)]
    public void ASignOnTheStageLeadsAwayBeforeTheSong(bool leadsOn, string expected)
    {
        var (level, first) = (LevelController.ins!, EnterYard());
        // Asked before the tap, because NextLevel makes this song the current one.
        var next = level.GetNextSong()!.id;
        StageSign.Put<AnimationTool>(first.mapData!, tool => leadsOn ? tool.NextLevel : tool.GoToHome);
        game.Run(0.1);
        StageSign.Tap(game, first.mainCamera);
        // On the way to the next song the scene's name is the same before and after, so only a new
        // GameController proves that it was left.
        game.RunUntil(() => game.Scene == expected && GameController.THIS != first);
        Assert.Equal(leadsOn ? next : "last-lamp-out", level.GetCurrentSong().id);
        game.Run(1);
        Faults.None(game.Errors);
    }

    /// <summary>Who lights the lamp on the roof in the story gets one song more, also with a star waiting beside it.</summary>
    [Fact]
    public void AHiddenLampBringsAnEncore()
    {
        TakenBoosts.Add(BoostType.LuckyStar);
        game.Play("one-minute-to-midnight", GameMode.StoryMode);
        var level = LevelController.ins!;
        level.currentWeek = level.GetCurrentSong().week;
        // Without the tap on the lamp the encore must not come next, or the checks below would
        // prove nothing.
        Assert.NotEqual("last-lamp-out", level.GetNextSong()?.id);
        Tap(Play.mapData!.Object.Find("lastLamp")!.Transform.Position);
        // The order counts: the week is open while the encore waits, NextSong steps on to it, and
        // only then is the week clear.
        Assert.False(level.IsClearWeek());
        Assert.Equal("last-lamp-out", level.NextSong()!.id);
        Assert.True(level.IsClearWeek());
    }

    /// <summary>Whoever sings, however near the view goes, and also in a narrow window. In a duel nobody has light to lose.</summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(540, 1260)]
    public void TheMothsLampStaysInThePictureBelowTheScore(int width, int height)
    {
        game.World.Screen.Resize(width, height);
        game.Play("moth-to-a-lamp", isBot: true);
        var lamp = PlayerHealth2.ins!.Object;
        var score = game.World.Find<MusicTimeBar>()!.txtTimeLeft.Rect;
        while (Play.ChartTime < 65)
        {
            game.Run(0.5);
            Assert.InRange(lamp.Transform.X, -2.6f, 2.6f);
            // The score's lower edge goes from its own rectangle to the screen and on into the
            // stage's world, since the two are laid out in different spaces. The word must end 0.2
            // below it.
            Assert.InRange(lamp.Find("board/word")!.Transform.Y, 0, Play.mainCamera.ScreenToWorld(score.ToWorld(score.LocalMin)).Y - 0.2f);
        }
        game.Play("moth-to-a-lamp", GameMode.TwoDuelist, isBot: true);
        Assert.Null(game.World.Find<PlayerHealth2>());
        game.RunUntil(static () => Play.ChartTime > 11.4);
        Assert.DoesNotContain(AudioManager2.Instance.audioSourcesSFX, static source => source.IsPlaying);
    }

    /// <summary>The last song of its list, on the way to its first note.</summary>
    private GameController EnterYard()
    {
        // Waits just for the stage and not for the song, so the caller can set up a sign before
        // the first note.
        LevelController.ins!.StartGame(GameDriver.Choose("last-lamp-out"));
        game.GoTo(SceneController.SCENE_GAME);
        game.RunUntil(static () => Play.mapData != null);
        return Play;
    }

    /// <summary>
    /// The word game's own object is not what tells; its first child is the panel that comes and
    /// goes.
    /// </summary>
    private static bool IsShown(TextGameController word) => word.Object.Children[0].IsActive;

    /// <summary>
    /// Takes the first active tile with that letter. If none shows it, Find returns null and the
    /// test stops with an exception.
    /// </summary>
    private void TapLetter(TextGameController word, char letter) => Tap(Array.Find(
        word.textList, tile => tile.Object.IsActive && tile.Content == letter.ToString())!.Transform.Position);

    /// <summary>
    /// Down and up are each followed by 0.1 s, so one press moves the game on by 0.2 s.
    /// </summary>
    private void PressKey(Key key)
    {
        foreach (var isDown in new[] { true, false })
        {
            game.World.Input.FeedKey(key, isDown, game.World.Audio.Now);
            game.Run(0.1);
        }
    }

    private void Tap(Vector3 place) => game.Tap(Play.mainCamera.WorldToScreen(new Vector2(place.X, place.Y)));
}
