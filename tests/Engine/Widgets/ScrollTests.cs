/*
 * Scrolls a RecyclingList of 1000 rows for which the test class itself is the source: the list
 * asks it for sizes and views. The constructor makes one template for even and one for odd rows,
 * and AddList wires up a list that shows 1500 units. Even rows are 200 high, odd ones 300, with 10
 * between them, and the expected offsets follow from that. Flings, springs and timed jumps need
 * frames, which Run supplies.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Widgets;

public class ScrollTests : WidgetTestBase, IListSource
{
    private readonly SceneObject smallRow;
    private readonly SceneObject largeRow;
    private int presses;

    public ScrollTests()
    {
        smallRow = MakeRow("small");
        largeRow = MakeRow("large");
    }

    int IListSource.Count => 1000;

    [Fact]
    public void ADragTakesThePressFromTheButtonAndFlingsOn()
    {
        var list = AddList();
        var button = list.FindRow(1)!.Need<Button>();
        button.Clicked += () => presses++;
        Tap(500, 1200);
        Assert.Equal(1, presses);

        Down(500, 1000);
        for (var i = 1; i <= 10; i++)
            Move(500, 1000 + i * 30);
        Assert.InRange(list.Offset.Y, 250, 300);
        Up(500, 1300);
        Assert.Equal(1, presses);
        Run(frames: 10);
        Assert.True(list.Offset.Y > 400);
        Run(frames: 300);
        var resting = list.Offset.Y;
        Run(frames: 10);
        Assert.Equal(resting, list.Offset.Y);

        World.Input.FeedPointer(new Vector2(250, 500));
        // The wheel scrolls the list under the pointer, so the pointer goes there first. One notch
        // moves it by 180.
        World.Input.FeedWheel(new Vector2(0, -1));
        Run(frames: 100);
        Assert.Equal(resting + 180, list.Offset.Y, 1);
    }

    [Fact]
    public void ContentComesBackFromBeyondItsEnd()
    {
        var list = AddList();
        Down(500, 1000);
        for (var i = 1; i <= 10; i++)
            Move(500, 1000 - i * 30);
        Assert.InRange(list.Offset.Y, -200, -50);
        Up(500, 700);
        Run(frames: 120);
        Assert.Equal(0, list.Offset.Y, 1);
    }

    [Fact]
    public void AListShowsTheRowsInSightAndJumps()
    {
        var list = AddList();
        // Row 5 begins at 1250 and is cut off by the edge at 1500; row 6 would begin at 1560.
        Assert.Equal((0, 5), list.VisibleRange);

        var isThere = false;
        list.JumpTo(500, 0.5f, onDone: () => isThere = true);
        Run(frames: 60);
        Assert.True(isThere);
        Assert.Equal(500, list.VisibleRange.First);
        Assert.Equal(list.Rect.ToWorld(list.Rect.LocalMin + new Vector2(0, list.Rect.Size.Y)).Y, TopOf(list.FindRow(500)!), 1);

        // 0 is the lower end. Row 999 cannot reach the upper edge, as nothing follows it, so
        // JumpTo stops there too.
        list.NormalizedPosition = Vector2.Zero;
        Assert.Equal(999, list.VisibleRange.Last);
        list.JumpTo(999);
        Assert.Equal(0, list.NormalizedPosition.Y, 3);
        Assert.Equal(["large", "small"], list.ContentRect.Object.Children.Select(row => row.Name).Distinct().Order());
        Assert.InRange(list.ContentRect.Object.Children.Count, 8, 20);
    }

    [Fact]
    public void APartThatIsHalfHiddenCanBeRevealed()
    {
        var list = AddList();
        list.Reveal(list.FindRow(5)!.Rect);
        Run(frames: 60);
        // Row 5 spans 1250 to 1550; a margin of 60 brings its end to 1610, which needs an offset
        // of 110.
        Assert.Equal(1250 + 300 + 60 - 1500, list.Offset.Y, 1);
        list.Reveal(list.FindRow(1)!.Rect);
        Run(frames: 60);
        // Row 1 begins at 210, in full sight with its margin, so nothing moves.
        Assert.Equal(110, list.Offset.Y, 1);
        list.Reveal(list.FindRow(0)!.Rect);
        Run(frames: 60);
        Assert.Equal(0, list.Offset.Y, 1);
    }

    [Fact]
    public void ScrollingAllocatesNothingOnceTheRowsExist()
    {
        var list = AddList();
        var draw = new DrawList();
        Allocation.AssertEndsFor(() =>
        {
            for (var i = 0; i < 400; i++)
            {
                list.Offset = new Vector2(0, i * 300);
                World.Step(0.016);
                World.Drawing.Fill(draw);
            }
        });
    }

    float IListSource.RowSize(int index) => index % 2 == 0 ? 200 : 300;

    SceneObject IListSource.RowView(int index, RecyclingList list)
    {
        // A taken row may have shown another index before, so its number is set anew.
        var row = list.TakeRow(index % 2 == 0 ? smallRow : largeRow);
        row.Children[0].Need<Text>().SetNumber(index);
        return row;
    }

    private static float TopOf(SceneObject row) => row.Rect.ToWorld(row.Rect.LocalMin + new Vector2(0, row.Rect.Size.Y)).Y;

    private SceneObject MakeRow(string name) => World.Scenes.BuildTemplate(() =>
    {
        var row = new SceneObject(name, isWidget: true);
        row.Add<Button>();
        row.Child("number").Add<Text>();
        return row;
    });

    private RecyclingList AddList()
    {
        var holder = Add(Canvas, "list", new(540, 800), new(1000, 1500));
        var content = holder.Child("content");
        // Hangs from the upper edge with its pivot there, so it grows downwards and offset 0 shows
        // row 0.
        content.Rect.Stretch(new(0, 1), Vector2.One).Pivot = new(0.5f, 1);
        var list = holder.Add<RecyclingList>();
        (list.ContentRect, list.Spacing) = (content.Rect, 10);
        // Set last, when ContentRect and Spacing are known; tests look for rows right afterwards,
        // without a frame.
        list.Source = this;
        return list;
    }

    private void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            World.Step(0.016);
    }
}
