/*
 * Checks how an atlas is cut into frames, how a name finds its animation key, and how the register
 * of singers treats duplicates and nulls. Each test builds its input in code and calls one class
 * directly, inside a world that xUnit's Dispose call closes after it.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Songs;

public sealed class AssetRegisterTests : IDisposable
{
    private readonly World world = new(new WorldOptions());

    public void Dispose() => world.Dispose();

    [Fact]
    public void AnAtlasIsCutFromTheTopAndEachPlaceCountsOnce()
    {
        var texture = new Texture("atlas", 128, 64, static () => []);
        var frames = SpriteConverter.Convert(texture, """
            <a><SubTexture name="one" x="10.2" y="5" width="20" height="16"/>
            <b><SubTexture name="same" x="10.8" y="5.9" width="9" height="9"/><SubTexture width="64" height="32"/></b></a>
            """);
        // Positions lose their fraction: 10.2 and 10.8 are both 10, 5 and 5.9 both 5. So the
        // second entry falls on the first one's place and is dropped, although its size differs.
        Assert.Equal(["one", ""], frames.Select(static frame => frame.Name));
        Assert.Equal((5f / 64, 21f / 64), (frames[0].UvMin.Y, frames[0].UvMax.Y));
        Assert.Equal((new(-0.1f, 0), new(0.1f, 0.16f)), (frames[0].Min, frames[0].Max));
        Assert.Empty(SpriteConverter.Convert(texture, "<a/>"));
    }

    [Theory]
    [InlineData("sing left", "left")]
    [InlineData("Hero Sing LEFT0003 ", "left")]
    [InlineData("sing down", "up")]
    [InlineData("sing left miss", null)]
    [InlineData("dance", null)]
    public void ANameFindsItsAnimation(string name, string? expected)
    {
        var rules = new AnimatorImporter
        {
            mappingKeys = [new() { key = "sing,up", notKey = "miss", mappingKey = "up" }, new() { key = "sing, left", notKey = "miss", mappingKey = "left" }],
        };
        // "sing left" has two words of the second rule and one of the first; "sing down" has just
        // "sing" from both, and the first rule answers.
        Assert.Equal(expected, rules.GetMappingKey(name)?.mappingKey);
    }

    [Fact]
    public void TheCastHasNobodyTwiceButPlayers()
    {
        var cast = new ResourceManager { boyfriends = Role("a", "a", "b"), girlfriends = Role("b", "c", "c"), opponents = Role("c", "d") };
        cast.allCharacters.AddRange([null, new CharacterResource { id = "e" }, null]);
        // The players keep their double a; b is then taken, so the girlfriends add c once and the
        // opponents add d.
        Assert.Equal(["a", "a", "b", "c", "d"], cast.SelectedCharacters.Select(static singer => singer.id));
        Assert.Equal((true, false, true, false), (cast.IsExisted("e"), cast.IsExisted("a"), cast.IsAssignedResource("d"), cast.IsAssignedResource("e")));
        Assert.False(cast.IsBundled("a"));
        cast.RemoveNullResources([null, null]);
        Assert.Equal("e", Assert.Single(cast.allCharacters)!.id);
        // The two nulls went with the call above, so asking for one more must throw.
        Assert.Throws<InvalidOperationException>(() => cast.RemoveNullResources([null]));
    }

    private static CharacterResourceCollection Role(params string[] ids) =>
        new() { characterResources = [.. ids.Select(static id => new CharacterResource { id = id })] };
}
