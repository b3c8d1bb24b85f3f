/*
 * Changes which weeks and songs a story has and checks that it still goes on to the right one.
 * Progress and settings lie in a temporary folder, so a test can end the game and start another
 * that finds what the first one saved. Win finishes a song without singing it, and LeaveResult
 * then passes through its result to whatever comes next.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Menus;

/// <summary>The story goes on whatever becomes of its weeks: some come later, some it doesn't sing, and stages rewrite them.</summary>
public sealed class WeekOrderTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("quadrille-weeks-");
    private GameDriver game;

    public WeekOrderTests() => game = new GameDriver(folder.FullName);

    private static LevelController Level => LevelController.ins!;

    public void Dispose()
    {
        // The game goes first, as it may still be using files in the folder.
        game.Dispose();
        folder.Delete(recursive: true);
    }

    [Fact]
    public void AWeekThatComesLaterIsOpenToWhoeverHasClearedTheOneBefore()
    {
        // Both stories are won to their end while week 0 is the last. Only then does the next
        // start add week 1, which must be open and chosen by itself.
        StartWithLastWeek(0);
        GameMode[] stories = [GameMode.StoryMode, GameMode.StoryModeNoteUp];
        foreach (var story in stories)
            Win(Level.GetWeekSong(0)[^1], story);
        StartWithLastWeek(1);
        foreach (var story in stories)
        {
            game.GoTo(SceneController.SCENE_MODE_SELECT);
            game.Run(0.1);
            game.Press(ModeTable.TitleOf(story));
            Assert.Equal((1, true), (Level.currentWeek, game.Shows("START")));
            game.Press("left");
        }
    }

    [Theory]
    [InlineData(GameMode.StoryMode)]
    [InlineData(GameMode.StoryModeNoteUp)]
    public void AWeekOfWhichAStorySingsNothingIsPassedOver(GameMode story)
    {
        var last = Level.GetWeekSong(0)[^1];
        foreach (var song in Level.GetWeekSong("moth"))
            (song.isFreePlayOnly, song.hasNoteUpMode) = (story == GameMode.StoryMode, false);
        game.Run(0.5);
        Win(last, story);
        LeaveResult();
        var map = game.World.Find<WeekClearUI>()!.weekProgressionUI;
        // The map must leave the empty week out too, and keep the others in their order.
        Assert.Equal(Level.weeksInfo.Select(static info => info.weekId).Where(static id => id != "moth"), map.weekItems.Select(static item => item.weekId));
        game.Press("NEXT");
        game.RunUntil(() => SceneController.ins!.IsPlay);
        Assert.Equal("clockwork", Level.GetCurrentSong().weekId);
    }

    /// <summary>In its first song a stage rewrites the week.</summary>
    /// <param name="written">Places of songs in the week as it was.</param>
    /// <param name="sung">What the player comes to sing.</param>
    [Theory]
    [InlineData("0,1", "0,1")]
    [InlineData("2,1", "0,2,1")]
    [InlineData("0,1,1,2", "0,1,2")]
    public void ARewrittenWeekIsSungToItsEndAndCounts(string written, string sung)
    {
        game.Run(0.5);
        var week = Level.GetWeekSong("moth");
        Level.StartGame(new PlayChoice(week[0]) { Mode = GameMode.StoryMode });
        // Written while the first song runs, so that one is sung in any case: "2,1" gives 0, 2, 1.
        // A song written twice is sung once: "0,1,1,2" gives 0, 1, 2.
        new SceneObject("stage").Add<AnimationTool>().ChangeListSongWeekStoryMode("moth:" + string.Join(',', written.Split(',').Select(place => week[int.Parse(place)].id)));
        var came = new List<int>();
        // Stops after five songs, so a week that never ends fails the comparison below instead of
        // running on.
        while (came.Count < 5 && !Level.IsWeekWon)
        {
            came.Add(week.IndexOf(Level.GetCurrentSong()));
            Level.EndSong(PlayWorth.Everything);
            LeaveResult();
        }
        Assert.Equal(sung, string.Join(',', came));
        Assert.True(PlayerProgressPrefs.IsWeekCompleted(GameMode.StoryMode, "moth"));
        game.Press("NEXT");
        game.RunUntil(static () => SceneController.ins!.IsPlay);
        Assert.Equal("clockwork", Level.GetCurrentSong().weekId);
    }

    private static void Win(Song song, GameMode story)
    {
        Level.StartGame(new PlayChoice(song) { Mode = story });
        Level.EndSong(PlayWorth.Everything);
    }

    /// <summary>Goes on from the result of the song that was won: to the next one, or to the end of the week.</summary>
    private void LeaveResult()
    {
        DataTransaction.Instance!.gameResult = MatchOutcome.WIN;
        game.GoTo(SceneController.SCENE_GAME_RESULT);
        game.Run(0.1);
        game.Press("NEXT");
        // Waits for either way on, since the caller may not know whether the week has another
        // song.
        game.RunUntil(() => SceneController.ins!.IsPlay || game.World.Find<WeekClearUI>() is { Object.IsActive: true });
    }

    /// <summary>
    /// Starts the game anew in the same folder with another last week. The old game has to end
    /// first, and the file must be written before the new one is made, or it would start with the
    /// former value.
    /// </summary>
    private void StartWithLastWeek(int week)
    {
        game.Dispose();
        File.WriteAllText(Path.Combine(folder.FullName, LocalRemoteValues.FileName), $$"""{ "MAXWSIGAME": {{week}} }""");
        game = new GameDriver(folder.FullName);
        game.Run(0.5);
    }
}
