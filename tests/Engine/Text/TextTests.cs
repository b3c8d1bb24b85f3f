/*
 * Checks text by measuring and by drawing it. Layout tests build bare TextBlocks and compare
 * PreferredSize or FittedSize, often through WidthOf, so that expected sizes come from the fonts
 * themselves. Drawing tests put TextRenderers into the world that the constructor builds, fill a
 * DrawList from it and look at the corners, or through InkOf at the pixels they point to. The
 * tests of broken fonts and of templates use a TestContent with files of their own.
 */
using Quadrille.Engine;
using Quadrille.Tests.Content;
using Quadrille.Tests.Engine.Content;

namespace Quadrille.Tests.Engine;

public class TextTests
{
    private readonly List<string> lines = [];
    private readonly World world;

    public TextTests()
    {
        // The handler is attached before the world exists, so that lines logged while it is being
        // built are kept too.
        var log = new Log();
        log.Written += (_, line) => lines.Add(line);
        world = new World(new WorldOptions { FaultsThrow = true, Log = log, ContentFolder = ContentFolder.Path });
    }

    [Theory]
    [InlineData("<color=#FF0000>ab</color>c", "abc")]
    [InlineData("<color=red>a<color=#00F>b</color></color>c", "abc")]
    [InlineData("a < b > c", "a < b > c")]
    [InlineData("<b>a</b> <3 <color=nonsense>", "<b>a</b> <3 <color=nonsense>")]
    [InlineData("open <color=#FF0000>end", "open end")]
    [InlineData("half <color=#FF00", "half <color=#FF00")]
    public void TagsColourAndEverythingElseIsText(string written, string seen)
    {
        Assert.Equal(WidthOf(seen), WidthOf(written), 3);
        // With tags switched off, seen is measured as it stands. Neither font nor size is given,
        // so this also holds the defaults of TextBlock to the same width as Body at 40.
        Assert.Equal(0, WidthOf(written) - new TextBlock { Content = seen, HasTags = false }.PreferredSize.X, 3);
    }

    [Fact]
    public void LongLinesBreakAtBlanksAndLongWordsAnywhere()
    {
        // One unit more than the first two words need: the third has to go to a second line, and
        // both blanks at the break must vanish for the size to equal that of twoLines.
        var text = new TextBlock { Content = "one two  three", Wraps = true, Size = 40, Box = new(WidthOf("one two") + 1, 500) };
        var twoLines = new TextBlock { Content = "one two\nthree" };
        Assert.Equal(twoLines.PreferredSize, text.PreferredSize);

        text.Content = new string('m', 40);
        Assert.InRange(text.PreferredSize.X, text.Box.X * 0.7f, text.Box.X);
        Assert.True(text.PreferredSize.Y > twoLines.PreferredSize.Y);
    }

    [Fact]
    public void ATextShrinksIntoItsBox()
    {
        foreach (var wraps in new[] { false, true })
        {
            var text = new TextBlock { Content = "Nguyễn Thị Ánh Tuyết", Size = 60, FitsBox = true, Wraps = wraps, Box = new(200, 90) };
            Assert.InRange(text.FittedSize, 15, 59);
            text.Size = text.FittedSize;
            Assert.True(text.PreferredSize.X <= 200 && text.PreferredSize.Y <= 90);
        }
    }

    [Fact]
    public void AWordIsSplitOnlyWhenItIsTooLongForTheSmallestLetters()
    {
        var text = new TextBlock { Content = "Gingerbread notes", Size = 40, MinSize = 20, FitsBox = true, Wraps = true };
        // Widths grow with the letter size, so the longest word fits at 0.8 * 40 = 32 and below.
        // That is above MinSize, hence the word stays whole and the text takes two lines.
        text.Box = new(WidthOf("Gingerbread") * 0.8f, 500);
        Assert.InRange(text.FittedSize, 29, 32);
        text.Size = text.FittedSize;
        Assert.Equal(text.PreferredSize.Y, new TextBlock { Content = "two\nlines", Size = text.Size }.PreferredSize.Y, 0.01f);

        text.Content = new string('m', 40);
        // Even at size 20 this word is wider than the box, so it is split and the size stays as
        // asked: the one set above from FittedSize, no longer 40.
        Assert.Equal(text.Size, text.FittedSize);
    }

    [Theory]
    [InlineData("AV")]
    [InlineData("To")]
    [InlineData("LT")]
    public void PairsStandNearer(string pair)
    {
        foreach (var font in new[] { Fonts.Title, Fonts.Body })
        {
            // The width of both letters measured alone, without kerning. Together they must be at
            // least 0.1 narrower, but by no more than a tenth.
            var apart = WidthOf(pair[..1], font) + WidthOf(pair[1..], font);
            Assert.InRange(WidthOf(pair, font), apart * 0.9f, apart - 0.1f);
        }
    }

    [Fact]
    public void BothFontsHaveTheVietnameseLetters()
    {
        const string letters = "ăâđêôơưàảãáạằẳẵắặầẩẫấậèẻẽéẹềểễếệìỉĩíịòỏõóọồổỗốộờởỡớợùủũúụừửữứựỳỷỹýỵ";
        foreach (var letter in letters + letters.ToUpperInvariant())
        {
            Assert.True(Fonts.Title.Has(letter));
            Assert.True(Fonts.Body.Has(letter));
        }
        Faults.None(lines);
    }

    [Fact]
    public void ChangingAndDrawingATextAllocatesNothing()
    {
        var text = new SceneObject("score").Add<TextRenderer>(t => (t.OutlineWidth, t.OutlineColor) = (0.05f, Color.Black));
        var list = new DrawList();
        Allocation.AssertEndsFor(() =>
        {
            for (var i = 0; i < 1000; i++)
            {
                text.SetText($"Score:{i % 1000:N0} x{i * 0.5f:F1}");
                text.SetNumber(i % 1000);
                text.Transform.LocalScale = new(1 + i % 7 * 0.05f);
                world.Drawing.Fill(list);
            }
        });
        // The last round leaves 999: three digits, drawn once as outline and once as fill, with
        // four corners for a digit.
        Assert.True(list.VertexCount >= 2 * 3 * 4);
    }

    /// <summary>Half of it is half of everything, and nothing is left in the end.</summary>
    [Fact]
    public void ATextFadesWithItsOutlinesAndColouredWords()
    {
        var text = new SceneObject("hint").Add<TextRenderer>(static t => t.Content = "a<color=#FF0000>b</color>");
        (text.Block.Outline, text.Block.OuterOutline) = (new(Color.Black, 0.05f), new(Color.White, 0.05f));
        var list = new DrawList();
        text.Alpha = 0.5f;
        world.Drawing.Fill(list);
        // Two visible letters, three layers (both outlines and the fill), four corners. The tags
        // yield no corners.
        Assert.Equal(2 * 3 * 4, list.VertexCount);
        // The top byte of a colour is its alpha: 0.5 * 255 = 127.5, rounded up to 128.
        Assert.All(list.Vertices.ToArray(), static corner => Assert.Equal(128u, corner.Color >> 24));
        text.Alpha = 0;
        world.Drawing.Fill(list);
        Assert.Equal(0, list.VertexCount);
    }

    [Fact]
    public void ATextStaysReadableWhenManySizesHaveComeAndGone()
    {
        var still = new SceneObject("still").Add<TextRenderer>(t => (t.Content, t.Size) = ("Still here", 0.04f));
        var list = new DrawList();
        // InkOf reads from the front of the list, so this text has to be created before the
        // passing ones.
        var before = InkOf(still, list);
        for (var i = 0; i < 30; i++)
        {
            var passing = new SceneObject("passing").Add<TextRenderer>(t => (t.Content, t.Size) = ("ABCDEFGHIJKLMNOPQRSTUVWXYZ", 0.2f + i * 0.001f));
            Assert.Equal(before, InkOf(still, list));
            passing.Object.Destroy();
            world.Step(0.016);
        }
    }

    [Theory]
    [InlineData("missing")]
    [InlineData("cut")]
    [InlineData("changed")]
    [InlineData("empty")]
    public void ABrokenFontIsSaidOnceAndReplaced(string fault)
    {
        using var content = new TestContent();
        var data = File.ReadAllBytes(Path.Combine(ContentFolder.Path, "fonts", "Bungee-Regular.ttf"));
        // Flips all bits of the middle byte for "changed"; XOR with 0 leaves the data as it is.
        data[data.Length / 2] ^= fault == "changed" ? (byte)255 : (byte)0;
        var length = fault switch { "cut" => data.Length / 2, "empty" => 0, _ => data.Length };
        if (fault != "missing")
            content.Write("fonts/Bungee-Regular.ttf", data[..length]);

        Assert.True(WidthOf("abc", Fonts.Title) > 10);
        Assert.True(WidthOf("abc", Fonts.Title) > 10);
        Assert.Contains("fonts/Bungee-Regular", Assert.Single(content.Lines));
    }

    [Fact]
    public void TemplatesHoldTexts()
    {
        using var content = new TestContent();
        content.Write("sign.json", """
            { "name": "sign", "components": [
              { "type": "TextRenderer", "content": "Open", "font": "Title", "size": 0.8, "align": "left", "outlineColor": "#102030", "outlineWidth": 0.1 } ] }
            """);
        var text = content.World.Content.GetTemplate("sign")!.Copy().Need<TextRenderer>();
        Assert.Equal(("Open", Fonts.Title, 0.8f, TextAlign.Left), (text.Content, text.Font, text.Size, text.Align));
        Assert.Equal(new Outline(Color.Parse("#102030"), 0.1f), text.Block.Outline);
    }

    /// <summary>Sum of all that is painted where the letters of a text are taken from.</summary>
    private long InkOf(TextRenderer text, DrawList list)
    {
        // Expects a text without outlines, drawn first, so that letter n owns the corners from n *
        // 4 on. Blanks are taken out of the count as they have no corners.
        world.Drawing.Fill(list);
        var ink = 0L;
        for (var letter = 0; letter < text.Content.Replace(" ", "").Length; letter++)
        {
            var batch = 0;
            // Finds the batch that holds the letter's first corner. For letter 2 that is corner 8:
            // a batch of corners 0 to 7 ends at 8, so the search goes on to the next one.
            while (list.Batches[batch].FirstVertex + list.Batches[batch].VertexCount <= letter * 4)
                batch++;
            var texture = (LiveTexture)list.Batches[batch].State.Texture;
            var (lowerLeft, upperRight) = (list.Vertices[letter * 4].Uv, list.Vertices[letter * 4 + 3].Uv);
            // V runs downwards in the texture, so the upper corner has the smaller y and starts
            // the loop. Of a pixel's four bytes the last, its alpha, is summed.
            for (var y = (int)MathF.Round(upperRight.Y * texture.Height); y < MathF.Round(lowerLeft.Y * texture.Height); y++)
            {
                for (var x = (int)MathF.Round(lowerLeft.X * texture.Width); x < MathF.Round(upperRight.X * texture.Width); x++)
                    ink += texture.Pixels[(y * texture.Width + x) * 4 + 3];
            }
        }
        return ink;
    }

    private static float WidthOf(string text, Font? font = null) =>
        new TextBlock { Content = text, Font = font ?? Fonts.Body, Size = 40 }.PreferredSize.X;
}
