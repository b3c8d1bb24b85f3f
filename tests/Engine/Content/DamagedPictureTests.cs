/*
 * Feeds broken picture data to the reader and checks that it ends soon, with either a usable
 * picture or null. Data is damaged at random, made to unfold far beyond its size, or given a
 * length that points backward. The pictures lie in a folder beside this source file.
 */
using System.Runtime.CompilerServices;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Content;

using Content = Quadrille.Engine.Content;

/// <summary>Pictures come from servers: whatever is in them, the game shows or refuses it, and stays as it is.</summary>
public class DamagedPictureTests
{
    private const int Count = 1000;

    [Theory]
    [InlineData("lamps.jpg")]
    [InlineData("lamps-progressive.jpg")]
    [InlineData("lamps-few-colors.png")]
    [InlineData("lamps-interlaced.png")]
    public void EveryDamagedPictureIsReadOrRefused(string name)
    {
        var sound = File.ReadAllBytes(PathOf(name));
        Assert.NotNull(Content.ReadPicture(name, sound));
        // The fixed seed repeats the same damage in every run.
        var random = new Random(7);
        var refused = 0;
        for (var i = 0; i < Count; i++)
        {
            var data = Damage.Bytes(sound, random);
            var picture = default(Sprite);
            Effort.AssertBelow(seconds: 1, () => picture = Content.ReadPicture(name, data));
            if (picture == null)
                refused++;
            else
                Assert.Equal(picture.Width * picture.Height * 4, picture.Texture.ReadPixels().Length);
        }
        // At least 100 must be refused, or the damage was too mild, and at least one must still be
        // shown.
        Assert.InRange(refused, Count / 10, Count - 1);
    }

    /// <summary>Small files can keep a decoder busy for hours, or fill the memory.</summary>
    [Fact]
    public void WhatWouldUnfoldWithoutEndIsRefused()
    {
        var picture = File.ReadAllBytes(PathOf("lamps-progressive.jpg"));
        // FF DA starts a JPEG scan. The last scan, without the two-byte end marker, is repeated
        // 200 times.
        var lastScan = picture.AsSpan().LastIndexOf<byte>([0xFF, 0xDA]);
        byte[] endless = [.. picture[..^2], .. Enumerable.Repeat(picture[lastScan..^2], 200).SelectMany(static scan => scan)];
        Assert.Null(Content.ReadPicture("endless", endless));

        // The header says 8 by 8 pixels.
        var huge = TestContent.Png(2000, 2000, 0);
        // Bytes 16 to 23 of a PNG hold width and height, highest byte first. The data still
        // unfolds to 2000 × 8001 bytes, where 8 by 8 pixels need 8 × 33.
        huge.AsSpan(16, 8).Clear();
        (huge[19], huge[23]) = (8, 8);
        Assert.Null(Content.ReadPicture("huge", huge));
    }

    /// <summary>"Go back by twelve bytes" stands there again when a decoder has done so.</summary>
    [Theory]
    [InlineData("49 bytes", 16)]
    [InlineData("cut off", 5)]
    public void NoLengthLeadsBack(string name, int rest)
    {
        // As a signed number the first four bytes are -12, which cancels the 12 bytes of length,
        // kind and checksum around a chunk's data.
        byte[] backward = [0xFF, 0xFF, 0xFF, 0xF4, .. "teXt"u8, .. new byte[8]];
        // 33 bytes are the signature (8) and the header chunk (25). A rest of 5 stops after the
        // first letter of the kind.
        byte[] picture = [.. TestContent.Png(8, 8, 0)[..33], .. backward[..rest]];
        Effort.AssertEnds(() => Assert.Null(Content.ReadPicture(name, picture)));
        Effort.AssertEnds(() =>
        {
            using var files = new TestContent();
            files.Write("picture.png", picture);
            // The real picture is 8 wide; 64 is the width of the checkers shown for a broken one.
            Assert.Equal(64, files.World.Content.GetSprite("picture").Width);
            Assert.Single(files.Lines);
        });
    }

    private static string PathOf(string name) => Path.Combine(Path.GetDirectoryName(ThisFile())!, "Files", name);

    /// <summary>
    /// The compiler fills in the path of the calling source file, so the pictures are found without
    /// being copied to the output.
    /// </summary>
    private static string ThisFile([CallerFilePath] string path = "") => path;
}
