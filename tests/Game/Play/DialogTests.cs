/*
 * Loads texts into a copy of the dialogue template and watches which line and which speaker show
 * as presses and time go by. Load hands over a callback that raises ends, so the tests can tell
 * that a dialogue has ended, and that it did so just once. OnSkip stands for a press that counts
 * at once, while OnTap is ignored as long as taps follow each other quickly.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

public sealed class DialogTests : IDisposable
{
    private readonly GameDriver game = new();
    private readonly Dialog dialog;
    private int ends;

    public DialogTests() => dialog = game.World.Content.GetTemplate("maps/dialogue")!.Copy().Need<Dialog>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void APressShowsTheWholeLineThenTheNextAndTheLastEndsAtOnce()
    {
        // The empty line between the two is passed over, and the colon after "Another" belongs to
        // the words because speaker and face have already been read.
        Load(":corvo:talk:A line that takes a while\n\n:bf:laugh:Another: with a colon");
        game.Run(0.5);
        // The line has 25 letters, so at most 20 after half a second means that it is still being
        // written.
        Assert.InRange(dialog.dialogText.Block.ShownLength, 1, 20);
        dialog.OnSkip();
        Assert.Equal("A line that takes a while", Shown);
        Assert.True(dialog.opPlayer!.ActiveSelf);
        dialog.OnSkip();
        game.Run(0.3);
        Assert.Equal("Another: with a colon", dialog.dialogText.Content);
        Assert.True(dialog.myPlayer!.ActiveSelf);
        Assert.False(dialog.opPlayer.ActiveSelf);
        Assert.Equal(0, ends);
        // The last line needs one press, even if it is still being written; earlier ones need a
        // press to fill them and another to go on.
        dialog.OnSkip();
        Assert.False(dialog.Object.ActiveSelf);
        Assert.Equal(1, ends);
    }

    /// <summary>The play waits for the end of a dialogue: one that has nothing to say must not keep it.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData(" \n\r\n")]
    [InlineData(":a\n::")]
    [InlineData("{\"dialogue\":[]}")]
    [InlineData("{\"dialogue\":\"none\"}")]
    public void WithoutWordsItIsOverAtOnce(string? text)
    {
        Load(text);
        Assert.False(dialog.Object.ActiveSelf);
        Assert.Equal(1, ends);
        // Random choice of a line has to cope with an empty text too, and must call back once
        // more, which makes two.
        dialog.isRandomText = true;
        Load(text);
        Assert.Equal(2, ends);
    }

    /// <summary>
    /// In the third case the second line names no face, and the first is then expected to show its
    /// second field, "happy", instead of "One".
    /// </summary>
    [Theory]
    [InlineData("{\"dialogue\":[{\"portrait\":\"bf\",\"text\":\"Hello\"}]}", "Hello")]
    [InlineData("-bf:Hello", "Hello")]
    [InlineData(":bf:happy:One\n:bf:no face", "happy")]
    public void BothFormsOfATextAreRead(string text, string firstLine)
    {
        Load(text);
        game.Run(1);
        Assert.Equal(firstLine, Shown);
    }

    [Fact]
    public void PressesOfSomebodyWhoStillPlaysDontCount()
    {
        Load(":corvo:talk:A line that takes a while\n:bf:laugh:Another");
        // Taps 0.2 seconds apart leave the first line in place even after two seconds. Once 0.5
        // seconds have passed without one, a single tap leads to the next line.
        for (var press = 0; press < 10; press++)
        {
            game.Run(0.2);
            dialog.OnTap();
        }
        Assert.Equal(0, ends);
        Assert.True(dialog.opPlayer!.ActiveSelf);
        game.Run(0.5);
        dialog.OnTap();
        Assert.True(dialog.myPlayer!.ActiveSelf);
    }

    [Fact]
    public void HidingAPanelAndLoadingItAgainEndWhatWasSaidOnce()
    {
        Load(":corvo:talk:One line\n:corvo:talk:Another line");
        // Hiding the panel counts as its end, so the play that waits for the callback can go on.
        dialog.Object.SetActive(false);
        Assert.Equal(1, ends);
        Load(":corvo:talk:One line\n:corvo:talk:Another line");
        dialog.OnSkip();
        dialog.OnSkip();
        // The second line is still open here, so loading anew first ends the old dialogue and
        // brings ends to 2. The new text has one line, which a single press finishes.
        Load(":corvo:talk:First again");
        Assert.Equal(2, ends);
        dialog.OnSkip();
        Assert.Equal(3, ends);
    }

    [Fact]
    public void ItCanGoOnByItself()
    {
        dialog.autoRun = true;
        Load(":corvo:talk:One line\n:bf:talk:Another");
        // The first line still stands at 1.2 seconds, the second has come by 1.8, and the dialogue
        // is over by 3.8 without a press.
        game.Run(1.2);
        Assert.True(dialog.opPlayer!.ActiveSelf);
        game.Run(0.6);
        Assert.True(dialog.myPlayer!.ActiveSelf);
        game.Run(2);
        Assert.Equal(1, ends);
    }

    /// <summary>
    /// ShownLength may exceed the length of the text, and the slice would then throw, hence the
    /// smaller of the two.
    /// </summary>
    private string Shown => dialog.dialogText.Content[..Math.Min(dialog.dialogText.Content.Length, dialog.dialogText.Block.ShownLength)];

    private void Load(string? text)
    {
        // A null text leaves the dialogue with just the path below, under which no text is
        // expected, so that there is nothing to say.
        dialog.dialogTextAsset = text == null ? null : new TextAsset("test", () => text);
        dialog.Load("maps/no such text", () => ends++);
    }
}
