/*
 * Plays fingers and keys into a world and counts what buttons, tabs and text fields make of them.
 * Buttons from AddButton add to presses, which starts at 0 for each test, as xUnit makes a new
 * instance for it. Touches are mostly given in canvas units through the base class; Type, Strike
 * and Command feed the keyboard and run a frame, so the field has taken in the input when the test
 * reads it.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Widgets;

public class PressTests : WidgetTestBase
{
    /// <summary>
    /// Places are centres, so a button at (300, 300) covers 200 to 400 by 250 to 350 and a finger
    /// at (300, 600) is clear of it.
    /// </summary>
    private static readonly Vector2 ButtonSize = new(200, 100);

    private int presses;

    [Fact]
    public void APressGoesDownAndUpOnTheButton()
    {
        AddButton(300, 300);
        Tap(300, 300);
        Assert.Equal(1, presses);

        Down(300, 300);
        Move(300, 600);
        Up(300, 600);
        Down(300, 600);
        Up(300, 300);
        Assert.Equal(1, presses);

        // A panel has come over it meanwhile.
        Down(300, 300);
        // The full name is needed because Canvas alone means the object that the base class
        // offers. Order 1 puts the shade over the button before the finger is lifted.
        Quadrille.Engine.Canvas.Make("panel", order: 1).Child("shade").Add<Image>(shade => shade.TakesTouch = true).Rect.Fill();
        Up(300, 300);
        Assert.Equal(1, presses);
    }

    /// <summary>A button that opens a panel must not press, with a quick second press, what the panel has put in its place.</summary>
    [Fact]
    public void ADoublePressIsMeantForTheFirstButtonOnly()
    {
        var closed = 0;
        var opener = AddButton(300, 300);
        var closer = Add(Canvas, "close", new(300, 300), ButtonSize).Add<Button>(button => button.Clicked += () => closed++);
        closer.Object.SetActive(false);
        opener.Clicked += () => closer.Object.SetActive(true);
        Tap(300, 300);
        // The second tap meets the closer, which by now covers the opener, and is swallowed
        // because the first tap, 0.2 s earlier, was for another button.
        Time = 0.2;
        Tap(305, 300);
        Assert.Equal((1, 0), (presses, closed));

        // Later the closer takes both taps although just 0.1 s lies between them: two quick
        // presses on the same button both count.
        Time = 0.6;
        Tap(300, 300);
        Time = 0.7;
        Tap(300, 300);
        Assert.Equal((1, 2), (presses, closed));
    }

    [Fact]
    public void APressThatFailsDoesNotEndTheGame()
    {
        var errors = 0;
        using var players = new World(new WorldOptions { ScreenWidth = 540, ScreenHeight = 960 });
        players.Log.Written += (_, _) => errors++;
        var button = Add(Quadrille.Engine.Canvas.Make("canvas"), "button", new(300, 300), ButtonSize).Add<Button>();
        button.Clicked += () => presses++;
        button.Clicked += () => throw new InvalidOperationException("on purpose");
        for (var i = 0; i < 4; i++)
        {
            // At 540 x 960 a unit is half a pixel, so pixel (150, 150) is the button's centre at
            // (300, 300). Four rounds make two presses.
            players.Input.Feed(new Finger(0, i % 2 == 0 ? FingerPhase.Began : FingerPhase.Ended, new(150, 150), i));
            players.Step(0.016);
        }
        // Both presses reach the counting listener and both throw in the next one, yet one line is
        // logged.
        Assert.Equal((2, 1), (presses, errors));
    }

    [Fact]
    public void TwoFingersPressOnce()
    {
        AddButton(300, 300);
        Down(280, 300, finger: 1);
        Down(320, 300, finger: 2);
        // The button belongs to the finger that came first, so lifting the second one does
        // nothing.
        Up(320, 300, finger: 2);
        Assert.Equal(0, presses);
        Up(280, 300, finger: 1);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void TheTopmostWidgetTakesTheFingerFromThoseBehindAndFromTheWorld()
    {
        var button = AddButton(300, 300);
        Down(300, 300);
        Assert.True(World.Touches.Takes(World.Input.Fingers[0]));
        Up(300, 300);
        Down(300, 600);
        Assert.False(World.Touches.Takes(World.Input.Fingers[0]));
        Up(300, 600);

        // An Image lets touches through until TakesTouch is set, so the first tap still reaches
        // the button behind it.
        var cover = Add(Canvas, "cover", new(300, 300), ButtonSize).Add<Image>();
        Tap(300, 300);
        Assert.Equal(2, presses);
        cover.TakesTouch = true;
        Tap(300, 300);
        Assert.Equal(2, presses);

        button.Object.SiblingIndex = 5;
        Tap(300, 300);
        Assert.Equal(3, presses);
        Quadrille.Engine.Canvas.Make("above", order: 1).Child("shade").Add<Image>(shade => shade.TakesTouch = true).Rect.Fill();
        Tap(300, 300);
        Assert.Equal(3, presses);
    }

    [Fact]
    public void ABlockedInvisibleOrShrunkBranchFeelsNothing()
    {
        var group = Canvas.Add<WidgetGroup>();
        var button = AddButton(300, 300);
        // One obstacle at a time: the previous one is lifted in the same statement that sets the
        // next, so each tap tests its own. The last tap works at alpha 0.1, so faint widgets still
        // feel touches.
        group.TakesTouch = false;
        Tap(300, 300);
        (group.TakesTouch, group.Alpha) = (true, 0);
        Tap(300, 300);
        (group.Alpha, button.Transform.UniformScale) = (0.1f, 0);
        Tap(300, 300);
        Assert.Equal(0, presses);
        button.Transform.UniformScale = 1;
        Tap(300, 300);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void AButtonThatIsHiddenUnderTheFingerForgetsIt()
    {
        var button = AddButton(300, 300);
        Down(300, 300);
        button.Object.SetActive(false);
        button.Object.SetActive(true);
        Up(300, 300);
        Assert.Equal(0, presses);
        Tap(300, 300);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void SceneListenersGoWithACopyAndRunTimeOnesDoNot()
    {
        var button = AddButton(300, 300);
        var counter = button.Object.Add<Counter>();
        // A listener in OnClick is copied with the button and then points to the Counter of the
        // copy; one added to Clicked stays with the original.
        button.OnClick.Add(counter.Count);

        var copy = button.Object.Copy(Canvas).Need<Button>();
        copy.Click();
        Assert.Equal((0, 0, 1), (presses, counter.Times, copy.Object.Need<Counter>().Times));

        button.SceneListenersEnabled = false;
        button.Click();
        Assert.Equal((1, 0), (presses, counter.Times));
    }

    [Fact]
    public void OneTabIsOnAndShowsItsPage()
    {
        var tabs = Canvas.Add<TabGroup>();
        for (var i = 0; i < 3; i++)
            tabs.Add(Add(Canvas, $"tab {i}", new(100 + i * 200, 100), new(150, 80)).Add<Toggle>(), Canvas.Child($"page {i}"));
        // Listens after the tabs are added, so the list holds nothing but the taps. Tapping the
        // tab that is on reports it once more.
        var chosen = new List<int>();
        tabs.Changed += chosen.Add;

        Tap(500, 100);
        Tap(500, 100);
        Tap(300, 100);
        Assert.Equal([2, 2, 1], chosen);
        Assert.Equal([false, true, false], tabs.Tabs.Select(tab => tab.IsOn));
        Assert.Equal([false, true, false], Enumerable.Range(0, 3).Select(i => Canvas.Find($"page {i}")!.IsActive));
    }

    [Fact]
    public void AFieldTakesTheKeyboardUntilSomethingElseIsPressed()
    {
        var field = Add(Canvas, "field", new(300, 300), ButtonSize).Add<TextField>();
        field.Label = field.Object.Child("label").Add<Text>();
        AddButton(300, 600);
        World.Input.FeedText("lost");
        Tap(300, 300);
        Assert.True(World.Input.IsTyping);

        // The e and its two combining marks become one letter and the line break is dropped. Left
        // goes before the "!", Backspace takes the t, and "<b>" goes in at that place.
        Type("Tuye\u0302\u0301t!\n");
        Strike(Key.Left);
        Strike(Key.Backspace);
        Type("<b>");
        Assert.Equal("Tuyế<b>!", field.Content);
        Assert.Equal(field.Content, field.Label.Content);

        (field.DigitsOnly, field.MaxLength) = (true, 4);
        field.Content = "";
        Type("1a2 345");
        Assert.Equal("1234", field.Content);

        // Escape is used up by the field: it ends typing and does not count as a step back.
        Strike(Key.Escape);
        Assert.False(World.Input.BackPressed || World.Input.IsTyping);
        Tap(300, 300);
        Tap(300, 600);
        Assert.False(World.Input.IsTyping);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void AFieldIsSelectedWholeCopiedAndReplaced()
    {
        var field = Add(Canvas, "field", new(300, 300), ButtonSize).Add<TextField>();
        field.Content = "corvo";
        Tap(300, 300);
        // Nothing is selected yet, so copying leaves the clipboard empty and pasting adds nothing.
        Command(Key.C, Key.V);
        Assert.Equal(("corvo", ""), (field.Content, World.Services.Clipboard.Text));
        Command(Key.A, Key.C);
        Type("moth ");
        Command(Key.V);
        Assert.Equal("moth corvo", field.Content);
        Command(Key.A, Key.X, Key.V, Key.V);
        Assert.Equal("moth corvomoth corvo", field.Content);
        Command(Key.A);
        // Right drops the selection and leaves the caret at the end, so Backspace takes one letter
        // instead of the whole text.
        Strike(Key.Right);
        Strike(Key.Backspace);
        Assert.Equal("moth corvomoth corv", field.Content);
        Command(Key.A);
        Strike(Key.Delete);
        Assert.Equal("", field.Content);

        // AltGr comes as Control and Alt, and writes.
        Type("corvo");
        World.Input.FeedKey(Key.Alt, isDown: true, 0);
        Command(Key.A);
        // Alt is still held, so the A above selected nothing and the letter is appended instead of
        // replacing the text.
        Type("ą");
        Assert.Equal("corvoą", field.Content);
    }

    /// <summary>Presses keys within one frame, as quick hands do on a slow computer.</summary>
    private void Command(params Key[] letters)
    {
        var held = OperatingSystem.IsMacOS() ? Key.Command : Key.Control;
        foreach (var letter in letters)
        {
            World.Input.FeedKey(held, isDown: true, 0);
            World.Input.FeedKey(letter, isDown: true, 0);
            World.Input.FeedKey(letter, isDown: false, 0);
            World.Input.FeedKey(held, isDown: false, 0);
            // Both keys are up again by now, so the field must go by the order of events and not
            // by what is held when the frame runs.
            World.Step(0.016);
        }
    }

    /// <summary>What lies wholly beside the field is not drawn: the label has to reach from its first letter to the caret.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheEndOfALongTextStaysInSight(bool hasLines)
    {
        var field = Add(Canvas, "field", new(300, 300), new(400, 160)).Add<TextField>();
        field.MaxLength = 1000;
        field.Label = field.Object.Child("label").Add<Text>();
        (field.Label.Wrap, field.Label.Align) = (hasLines, hasLines ? TextAlign.TopLeft : TextAlign.Left);
        Tap(300, 300);
        Type(string.Concat(Enumerable.Repeat("many words ", 40)));
        var rect = field.Label.Rect;
        // Offsets are distances from the field's edges. With the caret at the end, the label's
        // lower edge (or, on one line, its right edge) meets the field's; the 0 leaves the other
        // axis unchecked.
        Assert.Equal(Vector2.Zero, hasLines ? rect.OffsetMin : new Vector2(rect.OffsetMax.X, 0));
        Assert.True((hasLines ? rect.Size.Y : rect.Size.X) > 800);
        Strike(Key.Home);
        Assert.Equal(Vector2.Zero, hasLines ? rect.OffsetMax : new Vector2(rect.OffsetMin.X, 0));
    }

    private Button AddButton(float x, float y)
    {
        var button = Add(Canvas, "button", new(x, y), ButtonSize).Add<Button>();
        button.Clicked += () => presses++;
        return button;
    }

    private void Type(string text)
    {
        World.Input.FeedText(text);
        World.Step(0.016);
    }

    private void Strike(Key key)
    {
        World.Input.FeedKey(key, isDown: true, time: 0);
        World.Step(0.016);
        // Fed after the frame, so the release is seen in the next one.
        World.Input.FeedKey(key, isDown: false, time: 0);
    }

    private sealed class Counter : Component
    {
        public int Times { get; private set; }

        public void Count() => Times++;
    }
}
