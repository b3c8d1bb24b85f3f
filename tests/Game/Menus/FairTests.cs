/*
 * Checks which stalls the fair shows, by remote switches, and which of them open, by progress in
 * the story. The constructor puts a set of remote values into the game that the tests fill
 * themselves; they count once IsReady is true. OpenFair loads the scene anew, since a change is to
 * be seen in a freshly built fair, and ReadStalls then reads the titles in the order a player sees
 * them.
 */
using Quadrille.Engine;
using Quadrille.Tests.Game.Data;

namespace Quadrille.Tests.Game.Menus;

/// <summary>Which stalls stand at the fair, and which of them are open.</summary>
public sealed class FairTests : IDisposable
{
    /// <summary>
    /// Pairs the remote key with the title of the stall that it takes away when its value is "0".
    /// STORY, FREE PLAY, MOON PARADE and CLOCKWORK FAIR have no switch here and must remain when
    /// all of these are off.
    /// </summary>
    private static readonly (string Switch, string Stall)[] Switches =
    [
        ("ONOTEUP", "RISING STORY"), ("OTWODU", "DUEL"), ("OCHALLEGE", "CHALLENGE"), ("OBOUNDER", "BOUNCE"), ("OSHOOTINGG", "SHOOTING"),
        ("OCHARTEST", "SINGER TEST"), ("OCHARTEST2", "SINGER TEST 2"), ("FOOD_MODE", "FOOD"), ("OFPLMODE", "LANDSCAPE"),
    ];

    private readonly GameDriver game = new();
    private readonly SetValues remote = new();

    public FairTests() => game.World.Services.RemoteValues = remote;

    private static LevelController Level => LevelController.ins!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachSwitchTakesItsOwnStallAwayAndLeavesNoHole()
    {
        remote.IsReady = true;
        OpenFair();
        var all = ReadStalls();
        // Both sides are sorted, because only the set of titles counts here and not where they
        // stand.
        Assert.Equal(ModeTable.All.Select(static offer => offer.Title).Order(), all.Order());
        foreach (var (key, stall) in Switches)
        {
            remote.Values.Clear();
            remote.Values[key] = "0";
            OpenFair();
            // Except keeps the order, so the other stalls must close up without changing places.
            Assert.Equal(all.Except([stall]), ReadStalls());
        }
    }

    /// <summary>At the first start with new values the title has built the fair before they are there; a slow service may even answer at the fair.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ValuesThatComeLateTakeStallsAwayAsWell(bool isAtFair)
    {
        // The title must have the next scene ready before the values arrive; otherwise the fair
        // would be built with them, and nothing would be late. The flag `isAtFair` decides whether
        // the player enters before or after they come.
        PlayerProgressPrefs.isFirstHomeVisit = false;
        game.GoTo(SceneController.SCENE_HOME);
        var title = game.World.Find<HomeController>()!;
        game.RunUntil(() => title.IsNextSceneReady);
        if (isAtFair)
            Enter();
        foreach (var (key, _) in Switches)
            remote.Values[key] = "0";
        remote.IsReady = true;
        game.Run(0.1);
        if (!isAtFair)
            Enter();
        Assert.Equal(["STORY", "FREE PLAY", "MOON PARADE", "CLOCKWORK FAIR"], ReadStalls());
        // The stalls may have moved, so one is pressed to see that it still leads to its own
        // scene.
        game.Press("FREE PLAY");
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT);

        void Enter()
        {
            title.EnterGame();
            game.RunUntil(() => game.Scene == SceneController.SCENE_MODE_SELECT);
            game.Run(0.1);
        }
    }

    [Fact]
    public void TheWeeksOfAStallThatIsGoneAreNotShownAgain()
    {
        LevelController.UnlockWeek(1);
        OpenFair();
        game.Press("RISING STORY");
        OpenFair();
        // The fair came back with the weeks of RISING STORY instead of its stalls. Once that stall
        // is switched off, it has to fall back to the stalls and to the usual story.
        Assert.Empty(ReadStalls());
        remote.Values["ONOTEUP"] = "0";
        remote.IsReady = true;
        OpenFair();
        Assert.Contains("STORY", ReadStalls());
        Assert.Equal(GameMode.StoryMode, Level.gameMode);
    }

    [Fact]
    public void NoTicketTellsOfAStallThatIsGone()
    {
        remote.Values["OBOUNDER"] = "0";
        remote.IsReady = true;
        var songs = Level.GetWeekSong(0);
        foreach (var song in songs)
        {
            // Tells the game of a week played song by song; only the last record clears it, which
            // is when stalls open.
            var record = new MatchRecorder { songId = song.id, week = 0, isClearWeek = song == songs[^1] };
            record.SetGameMode(GameMode.StoryMode);
            GameActivityCenter.Instance!.PushActivity(new SongFinishedActivity(record));
            game.Run(0.1);
        }
        var news = AchievementNews.Instance.Untold.Select(static ticket => ticket.Title).ToList();
        // The ticket for DUEL proves that clearing the week does bring news, so the missing one
        // for BOUNCE means something.
        Assert.Contains("DUEL is open", news);
        Assert.DoesNotContain("BOUNCE is open", news);
    }

    /// <summary>A stall opens with the end of the week that it names; earlier, when a later one is open already.</summary>
    [Theory]
    [InlineData(0, 0, false, true)]
    [InlineData(0, 1, false, false)]
    [InlineData(1, 1, false, true)]
    [InlineData(-1, 0, false, false)]
    [InlineData(50, 50, false, true)]
    [InlineData(50, 50, true, false)]
    public void AStallOpensAfterItsWeek(int required, int unlocked, bool isCleared, bool isLocked)
    {
        // Weeks past the end count as the last one, so 50 stands for it however many there are. A
        // required week of -1 is already behind the player, and the stall is open from the start.
        var last = Level.weeksInfo.Count - 1;
        unlocked = Math.Min(unlocked, last);
        GameConstants.NUMUW.Set(required);
        LevelController.UnlockWeek(unlocked);
        if (isCleared)
            Level.SetWeekCompleteStatus(GameMode.StoryMode, unlocked, 1);
        OpenFair();
        game.Press("RISING STORY");
        game.Run(0.1);

        // The message with OK appears only at a locked stall, and the mode then stays as it was.
        Assert.Equal(isLocked, game.Shows("OK"));
        Assert.Equal(isLocked ? GameMode.StoryMode : GameMode.StoryModeNoteUp, Level.gameMode);
        if (isLocked)
            Assert.EndsWith($"Clear {Level.weeksInfo[Math.Min(required, last)].weekName}'s week in STORY to open it.", game.World.Find<SomethingWentWrong>()!.txtContent.Content);
    }

    /// <summary>
    /// There is no assertion, as Press throws when no such button is shown: an OK after each stall
    /// means that both are still locked while week 0 isn't cleared.
    /// </summary>
    [Fact]
    public void BothTestsOfSingersWaitForTheSameWeek()
    {
        GameConstants.CTMUW.Set(0);
        OpenFair();
        foreach (var stall in new[] { "SINGER TEST", "SINGER TEST 2" })
        {
            game.Press(stall);
            game.Press("OK");
        }
    }

    /// <summary>Row by row, as they are seen. Only the first may have a row to itself.</summary>
    private List<string> ReadStalls()
    {
        // Buttons of the same rounded height make a row. Rows go from the greatest Y down and
        // buttons from left to right, so the list reads like a page.
        var rows = game.World.FindAll<Button>().Where(static button => Array.Exists(ModeTable.All, offer => offer.Title == button.Object.Name))
            .GroupBy(static button => MathF.Round(button.Transform.Position.Y)).OrderByDescending(static row => row.Key)
            .Select(static row => row.OrderBy(static button => button.Transform.Position.X).Select(static button => button.Object.Name).ToList()).ToList();
        // Thirteen stalls make one and six pairs, twelve make six pairs; a single one further down
        // would be a hole.
        Assert.All(rows.Skip(1), static row => Assert.Equal(2, row.Count));
        return [.. rows.SelectMany(static row => row)];
    }

    private void OpenFair()
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.1);
    }
}
