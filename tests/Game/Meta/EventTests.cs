/*
 * Checks events inside a running game: what the catalogue holds, how weeks and prizes follow one
 * another, and how the event's list looks and scrolls. xUnit makes a new instance, and with it a
 * new GameDriver, for each test. Open brings the game to the MoonParade scene; the tests then
 * press buttons by their text, let time pass with Run or RunUntil, and end songs directly through
 * LevelController instead of playing them. The outcome is read back from LevelController,
 * PlayerProgressPrefs and the objects on the screen.
 */
using System.Numerics;
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.Meta;

public sealed class EventTests : IDisposable
{
    private readonly GameDriver game = new();

    public void Dispose() => game.Dispose();

    private static LevelController Level => LevelController.ins!;

    [Fact]
    public void EveryEventIsWholeAndItsPrizesExist()
    {
        foreach (var plan in EventCatalogue.All)
        {
            var songs = plan.MakeSongs(Level.songData.listSong);
            // Both sides are sequences of (week index, song id), so a song that is lost, doubled,
            // out of order or put in the wrong week fails here.
            Assert.Equal(plan.Weeks.SelectMany(static (week, index) => week.Songs.Select(id => (index, id))), songs.listSong.Select(static song => (song.week, song.id)));
            Assert.All(songs.eventData!.listEventReward, static reward => Assert.NotNull(reward.rewardIcon));
            Assert.True(game.World.Scenes.Has(plan.Id));
        }
    }

    /// <summary>Week by week, with the prizes between, until the event begins anew.</summary>
    [Fact]
    public void AnEventLeadsFromWeekToWeekAndGivesEachPrizeOnce()
    {
        // NEXT has two uses here: with a prize waiting it hands that over, otherwise it starts the
        // songs of the present week. That is why it is pressed once at the head of a round and
        // once more after the songs.
        for (var week = 0; week < 3; week++)
        {
            Open();
            Assert.Equal(week, Level.currentWeek);
            game.Press(week == 0 ? "START" : "NEXT");
            game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_EVENT);
            Assert.Equal((week, (GameDifficulty)week), (Level.GetCurrentSong().week, Level.gameDifficultMode));
            Level.EndSong(PlayWorth.Everything);
            // A week counts only when its last song has ended. In week 0 the count is still 0
            // after the first song and becomes 1 after the second, when NextSong has nothing more
            // to give.
            Assert.Equal(week, LevelController.GetCurrentWeekUnlock());
            Level.NextSong();
            Level.EndSong(PlayWorth.Everything);
            Assert.Equal((week + 1, null), (LevelController.GetCurrentWeekUnlock(), Level.NextSong()));

            Open();
            game.Press("NEXT");
            game.Run(0.5);
            Assert.True(Level.eventSongData!.eventData!.GetWeekReward(week)[0].IsReceived("MoonParade"));
            game.Press("THANKS!");
            game.Run(0.5);
            // A second box would show here if the same prize had been queued twice.
            Assert.False(game.Shows("THANKS!"));
        }
        Assert.True(PlayerProgressPrefs.IsCharacterUnlocked("GF-", "gf-oracle") && PlayerProgressPrefs.IsCharacterUnlocked("NOTE-", "shadow-theatre"));
        // AGAIN sets the count of finished weeks from 3 back to 0 and goes straight into a song of
        // week 0.
        game.Press("AGAIN");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_EVENT);
        Assert.Equal((0, 0), (Level.GetCurrentSong().week, LevelController.GetCurrentWeekUnlock()));
        Faults.None(game.Errors);
    }

    [Fact]
    public void AnEventGoesOnWithoutASongThatIsMissing()
    {
        // Takes the first song of the first week out of the game's own list, so a single EndSong
        // must be enough to finish that week.
        Level.songData.listSong.RemoveAll(static song => song.id == EventCatalogue.All[0].Weeks[0].Songs[0]);
        Open();
        game.Press("START");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_EVENT);
        Level.EndSong(PlayWorth.Everything);
        Assert.Equal(1, LevelController.GetCurrentWeekUnlock());
        Faults.None(game.Errors);
    }

    [Fact]
    public void WhoHasThePrizeGetsAnotherOfItsKind()
    {
        PlayerProgressPrefs.SetCharacterUnlocked("GF-", "gf-oracle", 1);
        Open();
        LevelController.SetCurrentWeekUnlock(1);
        // The scene is loaded anew because the count was changed behind its back; Open would stay
        // in the scene it is already in.
        game.GoTo("MoonParade");
        game.Run(0.5);
        game.Press("NEXT");
        // Exactly one of the two may be given. The exclusive or fails when neither is unlocked and
        // also when both are.
        Assert.True(PlayerProgressPrefs.IsCharacterUnlocked("GF-", "gf-puppet") ^ PlayerProgressPrefs.IsCharacterUnlocked("GF-", "gf-teacup"));
        Assert.Equal(1, RewardSystem.pendingPopups.Count);
    }

    [Fact]
    public void TheFrameOfWhatCanBeTakenLeavesItsNameRoom()
    {
        Open();
        // With three weeks finished and no prize taken, all three prize rows are open at once.
        LevelController.SetCurrentWeekUnlock(3);
        game.GoTo("MoonParade");
        game.Run(0.5);
        var prizes = game.World.FindAll<WeekEventItem>().FindAll(static row => row.tRewardHolder != null);
        Assert.Equal(3, prizes.Count);
        foreach (var row in prizes)
        {
            // Ten canvas units are turned into screen pixels, since the ink is measured in pixels.
            // The margin is applied on both axes.
            var (face, room) = (Ink.Of(row.face.Rect), new Vector2(10 * row.face.Canvas!.PixelsPerUnit));
            Assert.All(row.tRewardHolder!.CollectInChildren<Text>().SelectMany(Ink.OfLines), ink => Assert.True(face.Contains(ink.Min - room) && face.Contains(ink.Max + room)));
        }
    }

    /// <summary>It opens at its lower end and glides to the present week.</summary>
    [Fact]
    public void TheListGoesWhereItIsScrolledFromTheBeginning()
    {
        Open();
        LevelController.SetCurrentWeekUnlock(2);
        game.GoTo("MoonParade");
        // Only a moment passes, so that the wheel turns while the list is still gliding. A glide
        // that went on afterwards would carry the list away from 0.
        game.Run(0.2);
        var list = ((EventController)SceneController.ins!).scrollbar;
        game.World.Input.FeedPointer(game.World.Screen.Size / 2);
        game.World.Input.FeedWheel(new(0, -20));
        game.Run(2);
        Assert.Equal(0, list.NormalizedPosition.Y, 0.01f);
    }

    [Fact]
    public void WhoeverIsOnTheWayToTheSongCantLeaveTheEventAsWell()
    {
        Open();
        // The way out is pressed right after the way in, with no Run between them. The first press
        // must win, and the event's mode, id and week must survive.
        game.Press("NEXT");
        game.Press("left");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_EVENT);
        Assert.Equal((GameMode.EventMode, "MoonParade", 0), (Level.gameMode, Level.eventId, Level.GetCurrentSong().week));
        Faults.None(game.Errors);
    }

    /// <summary>
    /// Loads the scene only when the game is elsewhere, then gives it half a second to settle.
    /// </summary>
    private void Open()
    {
        if (game.Scene != "MoonParade")
            game.GoTo("MoonParade");
        game.Run(0.5);
    }
}
