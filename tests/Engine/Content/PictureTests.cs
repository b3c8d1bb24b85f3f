/*
 * Covers the way from files to sprites and texts: cutting sheets into parts, decoding pixels,
 * replacing what can't be read, and finding paths in added folders. Each test fills its own
 * temporary folder and asks that folder's world for content. Only the comparison with the game's
 * own pictures opens a second world.
 */
using System.Numerics;
using Quadrille.Engine;
using Quadrille.Tests.Content;

namespace Quadrille.Tests.Engine.Content;

public sealed class PictureTests : IDisposable
{
    private readonly TestContent files = new();

    /// <summary>
    /// The type is written in full because Content alone would mean the enclosing test namespace.
    /// </summary>
    private Quadrille.Engine.Content Content => files.World.Content;

    public void Dispose() => files.Dispose();

    [Fact]
    public void ASheetGivesItsPartsYUpFromTheirPivot()
    {
        files.WritePicture("characters/kit/sheet.png", 40, 20);
        files.Write("characters/kit/sheet.json", """
            { "pixelsPerUnit": 10, "sprites": {
              "idle": { "x": 10, "y": 0, "w": 10, "h": 20, "px": 5, "py": 18 },
              "pill": { "x": 20, "y": 10, "w": 20, "h": 10, "border": [1, 2, 3, 4] } } }
            """);

        var idle = Content.GetSprite("characters/kit/sheet#idle");
        // The pivot counts in pixels from the part's own top left corner. At 10 pixels per unit, x
        // runs from -5 to 5 pixels, and y from 18 - 20 = -2 up to 18.
        Assert.Equal((new Vector2(-0.5f, -0.2f), new Vector2(0.5f, 1.8f)), (idle.Min, idle.Max));
        // Columns 10 to 20 of 40 give 0.25 to 0.5.
        Assert.Equal((new Vector2(0.25f, 0), new Vector2(0.5f, 1)), (idle.UvMin, idle.UvMax));
        var pill = Content.GetSprite("characters/kit/sheet#pill");
        // Without a pivot the middle is taken: half of 20 by 10 pixels is 1 by 0.5 units. The
        // border's third number is its right side.
        Assert.Equal((new Vector2(-1, -0.5f), 3), (pill.Min, pill.Border.Right));
        Assert.Same(idle.Texture, pill.Texture);
        Assert.Equal([0xFF, 0x80, 0, 0xFF], idle.Texture.ReadPixels()[..4]);
        Faults.None(files.Lines);
    }

    [Fact]
    public void ThePicturesOfTheGameAreReadAsTheyWereWritten()
    {
        using var world = new World(new WorldOptions { ContentFolder = ContentFolder.Path });
        foreach (var path in new[] { "pictures/marks", "pictures/icons", "characters/default-gf/sheet" })
        {
            // A separate decoder provides the expected pixels, so an error in the engine's own
            // can't hide.
            var expected = StbImageSharp.ImageResult.FromMemory(File.ReadAllBytes(Path.Combine(ContentFolder.Path, path + ".png")), StbImageSharp.ColorComponents.RedGreenBlueAlpha);
            Assert.True(expected.Data.AsSpan().SequenceEqual(world.Content.GetTexture(path).ReadPixels()), path);
        }
    }

    [Fact]
    public void WhatIsMissingOrBrokenCostsOneLineAndShowsCheckers()
    {
        var png = TestContent.Png(64, 64, 0x12345678);
        files.Write("noise.png", "this is no picture");
        // Cutting 40 bytes removes the 12-byte end chunk and the tail of the pixel data.
        files.Write("half.png", png[..^40]);
        files.WritePicture("bare.png", 8, 8);
        files.WritePicture("odd.png", 8, 8);
        files.Write("odd.json", "{ \"sprites\": [ }");

        // The order matters: "gone#arm" comes after "gone", whose absence has been logged by then,
        // and so adds no line.
        foreach (var path in new[] { "gone", "noise", "half", "bare#arm", "odd#arm", "gone#arm" })
        {
            files.Lines.Clear();
            // Asking again must give the checkers again without another line.
            for (var i = 0; i < 3; i++)
            {
                var sprite = Content.GetSprite(path);
                Assert.Equal((64, 64), (sprite.Width, sprite.Height));
                Assert.Equal([255, 0, 200, 255], sprite.Texture.ReadPixels()[..4]);
            }
            Assert.True(files.Lines.Count == (path == "gone#arm" ? 0 : 1), $"{path}: {string.Join('\n', files.Lines)}");
        }
    }

    [Fact]
    public void PacksStandBesideTheBuiltInContentAndPathsStayInTheirFolder()
    {
        using var pack = new TestContent();
        files.Write("songs/dawn/song.json", "built in");
        pack.Write("song.json", "from the pack");
        pack.Write("inner/words.txt", "words");
        Content.AddFolder(pack.Folder, "songs/dusk");
        // This path also exists in the built-in content, which wins over the pack.
        Content.AddFolder(pack.Folder, "songs/dawn");
        Content.AddFolder(Path.Combine(files.Folder, "songs"), "more");

        Assert.Equal("from the pack", Content.GetText("songs/dusk/song"));
        Assert.Equal("built in", Content.GetText("songs/dawn/song.json"));
        Assert.Equal("words", Content.GetText("songs/dusk/inner/words"));
        Assert.Equal("built in", Content.GetText("more/dawn/song"));
        // A folder inside one already added can be added under a path of its own.
        Content.AddFolder(Path.Combine(pack.Folder, "inner"), "in");
        Assert.Equal("words", Content.GetText("in/words"));
        // From "in", going up would reach the pack's song.json. Steps upward, with either slash,
        // full paths and a folder's own name all find nothing.
        foreach (var path in new[] { "in/../song", "in\\..\\song", Path.Combine(pack.Folder, "song"), "in", "" })
            Assert.Null(Content.GetText(path));
    }
}
