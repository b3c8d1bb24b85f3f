/*
 * Checks by the drawn picture that the words of one song can be read. The Eye measures how much of
 * an area shows a given colour, and Ink gives the area that a text covers on the screen. Plays
 * start a little before the words in question and are run by a bot, so that a loss doesn't cut
 * them short. The window list is shared by two tests, which resize the screen before they start
 * the play.
 */
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.Play;

/// <summary>What a song gives to read, in all plays that show it.</summary>
public sealed class SongWordTests : IDisposable
{
    private const string Song = "faster-said-the-crow";

    private readonly GameDriver game = new();
    private readonly Eye eye;

    public SongWordTests() => eye = new Eye(game.World);

    /// <summary>
    /// The upright sizes are 9 to 16 and the taller 3 to 7, the landscape one is 16 to 9.
    /// </summary>
    public static TheoryData<GameMode, int, int> Windows => new()
    {
        { GameMode.FreePlay, 270, 480 },
        { GameMode.FreePlay, 270, 630 },
        { GameMode.FreePlayNoteUp, 270, 480 },
        { GameMode.FreePlayLandscape, 640, 360 },
        { GameMode.BounderFreePlay, 270, 480 },
        { GameMode.BounderFreePlay, 270, 630 },
        { GameMode.FreePlayShottingGame, 270, 480 },
    };

    private static GameController Play => GameController.THIS!;

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Windows))]
    public void WordsAreSeenAndHideNeitherRatingsNorMouths(GameMode mode, int width, int height)
    {
        game.World.Screen.Resize(width, height);
        game.Play(GameDriver.Choose(Song, mode) with { StartTime = 54, IsBotPlay = true });
        var line = game.World.Find<TextAnimation>()!.textUI;
        game.RunUntil(() => line.Content.Length > 0);
        game.Run(1);
        // A rating is called up by hand, so that one is on the screen at the same moment as the
        // words.
        Play.PlayBoxTouchedEffectTextByState(TouchRating.PERFECT);
        game.Run(0.2);
        var words = Ink.OfLines(line).Single();
        Assert.InRange(eye.ShareOf(Color.Parse("#FF8A3D"), words), 0.3f, 1);
        // The ratings' bounds are in the world and the words' in pixels, so the former are
        // converted before they are compared.
        Assert.All(game.World.FindAll<TextScoreBonusEffect>(), rating => Assert.False(words.Overlaps(ToScreen(rating.ratings[0].Bounds))));
        foreach (var singer in new[] { Play.mapData!.myPlayer!, Play.mapData.opPlayer! })
        {
            // Large heads have their mouth a little below the singer's middle.
            var (foot, middle) = (singer.GetFootPosition().Y, singer.GetCenterPosition().Y);
            // Screen heights grow upwards, so Max.Y is the upper edge of the words, and it must
            // stay below the mouth. With a foot at 0 and a middle at 2, the mouth is taken to be
            // at 1.7.
            Assert.True(words.Max.Y < Play.mainCamera.WorldToScreen(new(0, float.Lerp(foot, middle, 0.85f))).Y);
        }
    }

    /// <summary>The view has stepped back when it comes, and is near again before it goes. On the challenge road tickets lie beside it.</summary>
    [Theory]
    [MemberData(nameof(Windows))]
    public void AWordToSpellIsSeenWholeToItsEnd(GameMode mode, int width, int height)
    {
        game.World.Screen.Resize(width, height);
        var choice = GameDriver.Choose(Song, mode) with { StartTime = 52, IsBotPlay = true };
        var node = ChallengeRoadMap.Instance.StartChallenge;
        node.SetPlaying(node.ChallengeAchievements[0]);
        // Landscape is played directly; each other mode is played inside a challenge, which needs
        // the node set as playing beforehand.
        game.Play(mode == GameMode.FreePlayLandscape ? choice : choice with { Mode = GameMode.Challenge, ChallengeMode = mode });
        var word = TextGameController.ins!;
        game.RunUntil(() => word.IsRunning);
        // The word is looked at 0.1 s after it comes and then each 1.5 s until it goes, so both
        // its arrival and later moments are covered.
        for (game.Run(0.1); word.IsRunning; game.Run(1.5))
        {
            Assert.True(Ink.Of(word.Object.Children[0].Rect).Min.Y > -1);
            // The least visible letter decides: one that is covered fails the test however clear
            // the others are.
            Assert.InRange(word.textList.Where(static letter => letter.Object.IsActive).Min(letter => eye.ShareOf(PaperColors.Amber, Ink.Of(letter.Rect))), 0.2f, 1);
        }
    }

    [Fact]
    public void WordsBeforeAChosenStartAreNotShown()
    {
        // The scene is opened by hand, so that the frames before the play begins can be watched
        // too. Text is added up over all of them, and a single frame with words is enough to fail.
        LevelController.ins!.StartGame(GameDriver.Choose(Song) with { StartTime = 58 });
        game.GoTo(LevelController.GetSceneGameName());
        var shown = "";
        game.RunUntil(() =>
        {
            shown += game.World.Find<TextAnimation>()?.textUI.Content;
            return Play.isPlaying();
        });
        Assert.Equal("", shown);
    }

    private static Bounds ToScreen(Bounds area) => new(Play.mainCamera.WorldToScreen(area.Min), Play.mainCamera.WorldToScreen(area.Max));
}
