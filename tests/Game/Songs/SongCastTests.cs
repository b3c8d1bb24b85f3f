/*
 * Compares the singers that a menu shows with those that the stage uses, and checks that they can
 * be hidden and told apart. The choices of player and opponent are written to the store before
 * anything reads them; SongCast and the played stage must then come to the same icons. The colour
 * test reads the templates of the singers without playing a song.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Songs;

/// <summary>Who sings: what menus promise and what the stage keeps.</summary>
public sealed class SongCastTests : IDisposable
{
    private readonly GameDriver game = new();

    private static IEnumerable<CharacterResource> Players => GameContent.GetCharacters("boyfriends").characterResources;

    private static IEnumerable<CharacterResource> Opponents => GameContent.GetCharacters("opponents").characterResources;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("default-bf", "default-op", "quillop")]
    [InlineData("bf-corn", "default-op", "last-lamp-out")]
    [InlineData("bf-drum", "marlow", "moth-to-a-lamp")]
    public void WhoIsShownBeforeASongSingsIt(string player, string opponent, string song)
    {
        game.World.Store.SetString("InUseCharacter", player);
        game.World.Store.SetString("OP-InUseCharacter", opponent);
        // The menu's answer is taken before the play begins, so it can't borrow from a stage that
        // is already built.
        var shown = SongCast.Of(LevelController.ins!.GetSong(song)!);
        var stage = game.Play(song).mapData!;
        Assert.Equal((stage.myPlayer!.icon, stage.opPlayer!.icon), (shown.First, shown.Second));
    }

    [Fact]
    public void SingersThatAreSwitchedOffLeaveNothingOnTheStage()
    {
        GameConstants.ISSHOWCHAR.Set(0);
        game.World.Store.SetString("InUseCharacter", "bf-corn");
        var stage = game.Play("quillop").mapData!;
        // The renderers themselves must be off, on child objects too; it isn't enough that the
        // singer's own picture is hidden.
        foreach (var singer in stage.Object.CollectInChildren<Character>())
            Assert.All(singer.Object.CollectInChildren<Renderer>(), static part => Assert.False(part.Enabled));
    }

    [Fact]
    public void NoPlayersHealthLooksLikeAnOpponents()
    {
        // Pairs each player with each opponent, since the menus let them be combined freely.
        foreach (var (player, opponent) in Players.SelectMany(static _ => Opponents, static (player, opponent) => (player, opponent)))
        {
            var (a, b) = (ColorOf(player), ColorOf(opponent));
            // The distance of two colours in RGB, at most the root of 3, or 1.73. Red (1, 0, 0)
            // against (0.8, 0.2, 0.2) gives 0.35 and would fail.
            var distance = Math.Sqrt(Math.Pow(a.R - b.R, 2) + Math.Pow(a.G - b.G, 2) + Math.Pow(a.B - b.B, 2));
            Assert.True(distance > 0.4, $"The health of {player.name} and {opponent.name} can't be told apart: {distance:0.00} of 1.73.");
        }
    }

    private Color ColorOf(CharacterResource singer) =>
        game.World.Content.GetTemplate($"{singer.templateFolder}/{singer.id}/character")!.Get<Character>()!.healthBarColor;
}
