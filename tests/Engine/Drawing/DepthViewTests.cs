/*
 * Checks how a DepthView draws, sorts, fades and hit-tests pictures placed in three dimensions.
 * Each drawing test builds a view with pictures, lets Draw run a frame and fill the shared draw
 * list, then reads the quads back. Quads have four vertices and lie in drawing order, so quad 0 is
 * the one painted first. Vertices hold places before projection; Place applies the batch's matrix
 * to get pixels.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Drawing;

public class DepthViewTests
{
    /// <summary>
    /// Follows from the setup: an OrthographicSize of 5 shows 10 units over 1000 pixels of height.
    /// The screen's middle is (300, 500).
    /// </summary>
    private const float PixelsPerUnit = 100;

    private readonly World world = new(new WorldOptions { FaultsThrow = true, ScreenWidth = 600, ScreenHeight = 1000 });
    private readonly DrawList list = new();

    public DepthViewTests() => new SceneObject("camera").Add<Camera>().OrthographicSize = 5;

    [Fact]
    public void AViewShowsThingsSmallerTheFartherTheyAre()
    {
        var view = View(distance: 10);
        view.Transform.LocalPosition = new Vector3(0, 2, 0);
        // The near picture is 20 from the eye and the far one 40, so with a full-size distance of
        // 10 they appear at 1/2 and 1/4 size. The eye is 9 above them: the near one lands 4.5
        // units, or 450 pixels, below the view's height of 500 + 200 = 700.
        view.Eye = new Vector3(0, 9, -20);
        var near = Picture(view, new Vector3(1, 0, 0));
        Picture(view, new Vector3(1, 0, 20));
        Draw();

        // Both pictures share a texture and must fit into one batch. The far one, though made
        // second, is drawn first and so is quad 0.
        Assert.Equal(near.Sprite!.Texture, Assert.Single(list.Batches.ToArray()).State.Texture);
        var (far, close) = (MiddleOf(0), MiddleOf(1));
        Assert.Equal(new Vector2(300 + 25, 700 - 225), far);
        Assert.Equal(new Vector2(300 + 50, 700 - 450), close);
        // Corners 4 and 6 are the left and right sides of the near quad, one unit wide and shown
        // at half size.
        Assert.Equal(PixelsPerUnit / 2, Place(6).X - Place(4).X, 3);
    }

    [Fact]
    public void AFingerPointsAtTheThingThatIsSeenUnderIt()
    {
        // The ray has to lead back to the picture for a full-size distance of 0 as well as 10,
        // with an eye off the centre and a scaled view.
        foreach (var distance in new[] { 0, 10 })
        {
            var view = View(distance);
            view.Eye = new Vector3(1, 9, -20);
            view.Transform.LocalScale = new Vector3(0.5f);
            Picture(view, new Vector3(-2, 4, 7));
            Draw();
            var ray = view.RayThrough(Camera.Main!.ScreenToWorld(MiddleOf(0)));
            // Number of direction lengths from the ray's start to the plane z = 7, where the
            // picture lies; the direction need not have length 1.
            var steps = (7 - ray.From.Z) / ray.Direction.Z;
            Assert.Equal(0, Vector3.Distance(new Vector3(-2, 4, 7), ray.From + ray.Direction * steps), 3);
            Assert.Equal(0, Vector2.Distance(Camera.Main.ScreenToWorld(MiddleOf(0)), view.PlaceOf(new Vector3(-2, 4, 7))), 3);
            // Has to go at once, or the next round would draw this picture too and quad 0 might be
            // the wrong one.
            view.Object.DestroyNow();
        }
    }

    [Fact]
    public void NearPicturesCoverFarOnesAndGluedOnesKeepTogether()
    {
        var view = View(distance: 10);
        var near = Picture(view, new Vector3(1, 0, 1));
        var far = Picture(view, new Vector3(2, 0, 9));
        // Pictures beneath another picture add up their places, so icon is at x = 5 and below at x
        // = 6. Their own depths, 14 and -11, do not count: they sort together with far, by Order
        // around it.
        var icon = Picture(far, new Vector3(3, 0, 5));
        var below = Picture(far, new Vector3(4, 0, -20));
        var floor = Picture(view, new Vector3(5, 0, 0));
        (icon.Order, below.Order, floor.SortingLayer) = (2, -1, -1);

        // Pictures are named by their x. The floor's lower layer beats depth and comes first, then
        // far's group as below, far, icon, and near last. Moved to z = 10, near lies behind far's
        // 9 and is drawn before the group.
        Assert.Equal([5, 6, 2, 5, 1], Order());
        near.Transform.LocalPosition = new Vector3(1, 0, 10);
        Assert.Equal([5, 1, 6, 2, 5], Order());
        far.Object.SetActive(false);
        Assert.Equal([5, 1], Order());

        float[] Order()
        {
            Draw();
            // The first vertex of a quad is on its left edge, half a unit left of the middle, so
            // adding 0.5 gives back the picture's x.
            return [.. Enumerable.Range(0, list.VertexCount / 4).Select(quad => MathF.Round(list.Vertices[quad * 4].Position.X + 0.5f))];
        }
    }

    [Fact]
    public void FarThingsFadeIntoTheNight()
    {
        var view = View(distance: 10);
        (view.Night, view.DuskBegin, view.DuskEnd) = (new Color(0, 0.5f, 1), 10, 20);
        foreach (var z in new[] { 30, 15, 5 })
            Picture(view, new Vector3(0, 0, z)).Color = new Color(1, 1, 1, 0.5f);
        Draw();

        // Bytes read alpha, blue, green, red, with the colour already multiplied by alpha 0.5. At
        // z = 15, halfway from 10 to 20, white and night mix to (0.5, 0.75, 1), which gives 40, 60
        // and 80 in hex. Alpha does not fade.
        Assert.Equal([0x80804000, 0x80806040, 0x80808080], [list.Vertices[0].Color, list.Vertices[4].Color, list.Vertices[8].Color]);
    }

    [Fact]
    public void OnACanvasAViewStandsInAShowcaseAmongWidgets()
    {
        var canvas = Canvas.Make("canvas");
        canvas.Need<Canvas>().ReferenceSize = new Vector2(600, 1000);
        canvas.Child("behind").Add<Image>();
        // The canvas has the size of the screen, so its units are pixels. The window's middle is
        // at (400, 500), and 200 pixels over 5 units make 40 per unit, which puts the picture's x
        // = 1 at 440.
        var window = canvas.Child("window", child => child.Rect.Place(new Vector2(0.5f), new Vector2(100, 0), new Vector2(200)));
        var showcase = window.Add<Showcase>(show => show.UnitsAcross = 5);
        canvas.Child("before").Add<Image>();
        var view = new SceneObject("view", showcase.Inside).Add<DepthView>();
        var picture = Picture(view, new Vector3(1, 0, 5));
        picture.Transform.LocalRotation = new Vector3(0, 60, 0);
        Draw();

        // The view needs a batch of its own between the two images, which have no depth view.
        Assert.Equal([null, view, null], list.Batches.ToArray().Select(static batch => batch.State.Depth));
        Assert.Equal(new Vector2(440, 500), MiddleOf(1));
        // A turn of 60 degrees about the y axis halves the visible width: 40 * cos 60° = 20.
        Assert.Equal(20, Place(6).X - Place(4).X, 2);
    }

    [Fact]
    public void TheFullPlaceIsTheFlatOneSeenFromTheFront()
    {
        var parent = new SceneObject("parent");
        parent.Transform.LocalPosition = new Vector3(3, 4, 5);
        parent.Transform.LocalRotation = new Vector3(0, 0, 30);
        parent.Transform.LocalScale = new Vector3(2, 2, 3);
        var child = new SceneObject("child", parent);
        foreach (var turn in new[] { new Vector3(40, 0, 0), new Vector3(0, 130, 0), new Vector3(0, 0, 70) })
        {
            child.Transform.LocalPosition = new Vector3(1, 2, 3);
            child.Transform.LocalRotation = turn;
            // The same point goes through both matrices; dropping z from the full result must give
            // the flat one for a turn about any single axis.
            var full = Vector3.Transform(new Vector3(0.5f, 0.25f, 0), child.Transform.SpaceMatrix);
            var flat = Vector2.Transform(new Vector2(0.5f, 0.25f), child.Transform.WorldMatrix);
            Assert.Equal(0, Vector2.Distance(flat, new Vector2(full.X, full.Y)), 4);
        }
        Assert.Equal(14, child.Transform.SpaceMatrix.Translation.Z, 4);
        // The child was not touched, yet its z must fall from 5 + 3 * 3 = 14 to 9: a matrix read
        // before may not be kept once the parent moves.
        parent.Transform.LocalPosition = Vector3.Zero;
        Assert.Equal(9, child.Transform.SpaceMatrix.Translation.Z, 4);
    }

    private static DepthView View(float distance) => new SceneObject("view").Add<DepthView>(view => view.FullSizeDistance = distance);

    private static SpriteRenderer Picture(Component parent, Vector3 place)
    {
        var picture = new SceneObject("picture", parent.Object, isWidget: false);
        picture.Transform.LocalPosition = place;
        return picture.Add<SpriteRenderer>(renderer => renderer.Sprite = Sprite.Square);
    }

    private void Draw()
    {
        // A step of length 0 runs a frame without letting time pass.
        world.Step(0);
        world.Drawing.Fill(list);
    }

    /// <summary>
    /// Corners 0 and 3 of a quad lie opposite each other, so their mean is its middle on the
    /// screen.
    /// </summary>
    private Vector2 MiddleOf(int quad) => (Place(quad * 4) + Place(quad * 4 + 3)) / 2;

    /// <summary>Where the card puts a corner.</summary>
    private Vector2 Place(int corner)
    {
        // Finds the one batch that holds the vertex, since each batch can have its own matrix. It
        // must belong to a depth view, so this does not work for plain widgets.
        var view = list.Batches.ToArray().Single(batch => corner >= batch.FirstVertex && corner < batch.FirstVertex + batch.VertexCount).State.Depth!;
        var place = Vector4.Transform(new Vector4(list.Vertices[corner].Position, 1), view.ToScreen);
        // Dividing by W brings in the perspective; rounding lets the tests compare for equality.
        return new Vector2(MathF.Round(place.X / place.W, 3), MathF.Round(place.Y / place.W, 3));
    }
}
