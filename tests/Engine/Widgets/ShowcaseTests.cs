/*
 * Checks that a Showcase draws objects of its own small world inside a canvas window and nowhere
 * else. The test hangs a square under the showcase's Inside object, steps the world and reads
 * corners and clip from the filled draw list. It then hides, shows and destroys the surrounding
 * canvas objects to prove that the square follows them.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Widgets;

public sealed class ShowcaseTests : IDisposable
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });
    private readonly DrawList list = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void ASmallWorldIsSeenInItsWindowOnly()
    {
        var page = Canvas.Make("page");
        var window = page.Child("window");
        window.Rect.Place(new Vector2(0.5f), new Vector2(0, 100), new Vector2(400, 200));
        // Four units across a window 400 wide make 100 a unit. The window's middle is (540, 1060)
        // and shows the point (0, 1), so the square at the origin is centred on (540, 960).
        var showcase = window.Add<Showcase>(static show => (show.UnitsAcross, show.Center) = (4, new Vector2(0, 1)));
        // It stood in the common world first, as a stage does that is made from a song.
        var square = new SceneObject("square");
        square.Add<SpriteRenderer>(static picture => picture.Sprite = Sprite.Square);
        square.SetParent(showcase.Inside, keepWorldPlace: false);
        world.Step(0.01);

        Assert.Equal(1, CountDrawn());
        // A hundred pixels a unit; its middle lies one unit below the window's.
        Assert.Equal((new Vector3(490, 910, 0), new Vector3(590, 1010, 0)), (list.Vertices[0].Position, list.Vertices[3].Position));
        // The corners above are not cut. The square reaches down to 910, and only this clip, which
        // begins at 960, hides its lower half.
        Assert.Equal(new Bounds(new(340, 960), new(740, 1160)), list.Batches[0].State.Clip);

        page.SetActive(false);
        Assert.Equal(0, CountDrawn());
        Assert.False(square.IsActive);
        page.SetActive(true);
        Assert.Equal(1, CountDrawn());
        window.Destroy();
        world.Step(0.01);
        Assert.True(square.IsDestroyed);
    }

    /// <summary>
    /// Each sprite here is a quad of four vertices, so a quarter of the vertex count is the number
    /// of sprites.
    /// </summary>
    private int CountDrawn()
    {
        world.Drawing.Fill(list);
        return list.VertexCount / 4;
    }
}
