/*
 * Checks where canvases, layout groups and clip areas put or hide things, and what sliders and
 * buttons make of a finger. The tests build widgets below the Canvas object of the base class, or
 * on a canvas of their own, and read back sizes, places or reported values; layout groups are read
 * after World.Step. The numbers rest on a design of 1080 x 1920 units.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Widgets;

public class CanvasTests : WidgetTestBase
{
    [Theory]
    [InlineData(1080, 1920, 1080, 1920)]
    [InlineData(540, 960, 1080, 1920)]
    [InlineData(1080, 2400, 1080, 2400)]
    [InlineData(1536, 2048, 1440, 1920)]
    [InlineData(1920, 1080, 3413.3f, 1920)]
    public void TheDesignFitsIntoEveryScreen(int width, int height, float canvasWidth, float canvasHeight)
    {
        World.Screen.Resize(width, height);
        // Pixels per unit are the smaller of width / 1080 and height / 1920. For 1536 x 2048 these
        // are 1.42 and 1.07, so the canvas measures 1536 / 1.0667 = 1440 by 1920 units.
        var canvas = Canvas.Need<Canvas>();
        Assert.Equal(canvasWidth, canvas.Size.X, 1);
        Assert.Equal(canvasHeight, canvas.Size.Y, 1);
        var corner = Canvas.Child("corner").Rect.Place(Vector2.One, Vector2.Zero, Vector2.One);
        Assert.Equal(width, corner.Position.X, 2);
        Assert.Equal(height, corner.Position.Y, 2);
    }

    [Fact]
    public void AnOverlayStaysInPlaceWhateverItsOwnerInTheWorldDoes()
    {
        World.Screen.Resize(540, 960);
        var stage = new SceneObject("stage");
        var overlay = new SceneObject("overlay", stage, isWidget: true);
        overlay.Add<Canvas>();
        stage.Transform.Position = new Vector3(1.5f, 0.2f, 0);
        stage.Transform.LocalScale = new Vector3(1.1f);
        stage.Transform.LocalAngle = 3;
        World.Step(0.02);
        // At 540 x 960 a unit is half a pixel. Measured from the centre at (270, 480), the point
        // (540, 960) adds (270, 480) and hits the upper right corner, provided that nothing of the
        // stage's move, scale or turn comes through.
        Assert.True(Vector2.Distance(new(540, 960), overlay.Rect.ToWorld(new(540, 960))) < 0.01f);
        Assert.Equal(0.5f, overlay.Need<Canvas>().PixelsPerUnit, 3);
    }

    [Fact]
    public void TheSafeAreaKeepsClearOfNotchesAndNoWiderThanWanted()
    {
        var area = Canvas.Child("area").Add<SafeArea>();
        World.Screen.Resize(1080, 2400, new Bounds(new(0, 100), new(1080, 2300)));
        Assert.Equal(new Vector2(1080, 2200), area.Object.Rect.Size);
        area.Widest = 1000;
        Assert.True(Vector2.Distance(new(540, 1200), area.Object.Rect.ToWorld(Vector2.Zero)) < 0.01f);
        Assert.True(Vector2.Distance(new(1000, 2200), area.Object.Rect.Size) < 0.01f);
    }

    [Fact]
    public void NothingIsSeenThroughTwoWindowsThatLieApart()
    {
        var outer = Add(Canvas, "outer", new(500, 500), new(100));
        outer.Add<ClipArea>();
        // Lies hundreds of units above outer, which is 100 high, so the two clips share nothing;
        // the picture is large enough to reach into both.
        var inner = Add(outer, "inner", new(50, 400), new(100));
        inner.Add<ClipArea>();
        Add(inner, "picture", new(50, 50), new(1000)).Add<Image>();
        var list = new DrawList();
        World.Drawing.Fill(list);
        Assert.Equal(0, list.VertexCount);
    }

    [Fact]
    public void RowsInColumnsStandWhereTheirTextsLeaveThem()
    {
        var column = AddGroup(Canvas, LayoutDirection.Vertical);
        var first = AddGroup(column, LayoutDirection.Horizontal);
        var second = AddGroup(column, LayoutDirection.Horizontal);
        var label = first.Child("label").Add<Text>(text => (text.Content, text.SetsRect) = ("Score", true));
        var value = first.Child("value").Add<Text>(text => (text.Content, text.SetsRect) = ("0", true));
        second.Child("box").Rect.Size = new(50, 70);
        World.Step(0.016);
        Check();

        value.SetNumber(123456);
        World.Step(0.016);
        Check();
        // A hidden child takes its spacing with it, so the width is that of the label without the
        // 10.
        value.Object.SetActive(false);
        World.Step(0.016);
        Assert.Equal(label.PreferredSize.X, column.Rect.Size.X, 2);

        void Check()
        {
            Assert.Equal(label.PreferredSize.X + 10 + value.PreferredSize.X, column.Rect.Size.X, 2);
            Assert.Equal(label.PreferredSize.Y + 10 + 70, column.Rect.Size.Y, 2);
            Assert.Equal(10, value.Rect.LocalPosition.X - label.Rect.LocalPosition.X - (value.PreferredSize.X + label.PreferredSize.X) / 2, 2);
            Assert.True(second.Rect.LocalPosition.Y < first.Rect.LocalPosition.Y);
        }
    }

    [Fact]
    public void DeepNestingStaysFast()
    {
        var at = Canvas;
        for (var depth = 0; depth < 60; depth++)
        {
            at = AddGroup(at, depth % 2 == 0 ? LayoutDirection.Vertical : LayoutDirection.Horizontal);
            at.Child("leaf").Rect.Size = new(10);
        }
        // Work that doubled with each level would take 2^60 steps here, so a time limit tells it
        // from work that grows with the depth.
        Effort.AssertBelow(seconds: 0.5, () =>
        {
            for (var i = 0; i < 10; i++)
                World.Step(0.016);
        });
        // The innermost group is 10 wide. Of those around it, 29 are horizontal and add a leaf of
        // 10 and a spacing of 10; the vertical ones are as wide as their widest child.
        Assert.Equal(29 * 20 + 10, Canvas.Children[0].Rect.Size.X, 1);
    }

    [Fact]
    public void ASliderFollowsTheFingerAndTellsOnlyChanges()
    {
        var slider = Add(Canvas, "slider", new(500, 500), new(400, 60)).Add<Slider>();
        var told = new List<float>();
        slider.Changed += told.Add;
        // The slider spans 300 to 700, so 400 gives 0.25 and 600 gives 0.75. 900 lies beyond its
        // end; 1 is told once in all, though Value is then set to 1 too.
        Down(400, 500);
        Move(600, 520);
        Up(900, 520);
        slider.Value = 1;
        slider.SetValueSilently(0.5f);
        Assert.Equal([0.25f, 0.75f, 1], told);
        Assert.Equal(0.5f, slider.Value);
    }

    [Fact]
    public void ABoardInTheWorldIsTouchedWhereItStands()
    {
        new SceneObject("camera").Add<Camera>(camera => camera.OrthographicSize = 5);
        var board = new SceneObject("board", isWidget: true);
        board.Add<Canvas>(canvas => canvas.Space = CanvasSpace.World);
        board.Transform.LocalPosition = new(1, 2, 0);
        board.Transform.UniformScale = 0.01f;
        var presses = 0;
        board.Child("button").Add<Button>().Clicked += () => presses++;

        // WorldToScreen gives pixels, while Tap takes canvas units. The button keeps its default
        // size: 80 units right of its middle still hit it, 120 do not.
        var place = Camera.Main!.WorldToScreen(new(1, 2)) / PixelsPerUnit;
        Tap(place.X + 80, place.Y);
        Tap(place.X + 120, place.Y);
        Assert.Equal(1, presses);
    }

    private static SceneObject AddGroup(SceneObject parent, LayoutDirection direction) => parent.Child("group", child =>
        child.Add<LayoutGroup>(group => (group.Direction, group.Spacing, group.FitWidth, group.FitHeight) = (direction, 10, true, true)));
}
