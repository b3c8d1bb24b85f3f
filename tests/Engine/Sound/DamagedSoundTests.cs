using System.Buffers.Binary;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Sound;

/// <summary>Players bring music of their own: whatever a file says about itself, it plays for as long as it sounds, or is refused.</summary>
public class DamagedSoundTests
{
    private const int PositionAt = 6;
    private const int ChecksumAt = 22;

    private readonly byte[] tone = File.ReadAllBytes(AudioClipTests.PathOf("tone.ogg"));

    [Theory]
    [InlineData(48000L * 36000)]
    [InlineData(long.MaxValue - 12000)]
    public void PositionsCanBeginAnywhere(long first)
    {
        foreach (var page in PagesOf(tone))
        {
            var position = BinaryPrimitives.ReadInt64LittleEndian(page.Span[PositionAt..]);
            if (position > 0)
                BinaryPrimitives.WriteInt64LittleEndian(page.Span[PositionAt..], position + first);
        }
        AssertLasts(0.2f, 0.35f);
    }

    [Fact]
    public void AnAbsurdLastPositionMakesNoEndlessClip()
    {
        BinaryPrimitives.WriteInt64LittleEndian(PagesOf(tone)[^1].Span[PositionAt..], long.MaxValue);
        AssertLasts(0.2f, 0.35f);
    }

    /// <summary>Other programs put pictures and texts between the pages and behind them.</summary>
    [Theory]
    [InlineData(4094)]
    [InlineData(10_000)]
    public void WhatIsNoMusicIsPassedOver(int length)
    {
        var pages = PagesOf(tone);
        var foreign = new byte[length];
        byte[] file = [.. tone.AsSpan(0, tone.Length - pages[^1].Length), .. foreign, .. pages[^1].Span, .. foreign];
        Assert.Equal(Listen(tone)!.Length, Listen(file)!.Length);
    }

    /// <summary>With wrong lengths of blocks the decoder finds no end.</summary>
    [Fact]
    public void OneWrongByteKeepsNobodyBusy()
    {
        tone[56] = 0xFF;
        AssertLasts(0.2f, 5);
    }

    /// <summary>The decoder would wait for ever for the lengths of the code words, which the last packet only announces.</summary>
    [Fact]
    public void AnOggThatBreaksOffInItsHeadIsRefused()
    {
        byte[] comments = [3, .. "vorbis"u8, 0, 0, 0, 0, 0, 0, 0, 0, 1];
        byte[] books = [5, .. "vorbis"u8, 0, .. "BCV"u8, 1, 0, 0xFF, 0xFF, 0, 1];
        var page = tone.AsSpan(PagesOf(tone)[0].Length, 26);
        byte[] file = [.. PagesOf(tone)[0].Span, .. page, 2, (byte)comments.Length, (byte)books.Length, .. comments, .. books];
        Seal(file);
        Effort.AssertEnds(() => Assert.Null(Listen(file)));
    }

    /// <summary>Its head still names the length of the whole.</summary>
    [Fact]
    public void ABrokenOffMp3EndsWithItsSound()
    {
        var sound = File.ReadAllBytes(AudioClipTests.PathOf("tone.mp3"));
        var whole = Listen(sound)!.Length;
        Assert.InRange(Listen(sound[..(sound.Length / 2)])!.Length, whole * 0.4f, whole * 0.6f);
    }

    [Theory]
    [InlineData("tone.ogg")]
    [InlineData("tone.mp3")]
    [InlineData("tone.wav")]
    public void EveryDamagedSoundIsReadOrRefused(string name)
    {
        var random = new Random(3);
        var sound = File.ReadAllBytes(AudioClipTests.PathOf(name));
        for (var i = 0; i < 300; i++)
        {
            var damaged = Damage.Bytes(sound, random);
            if (name == "tone.ogg")
                Seal(damaged);
            Effort.AssertEnds(() => Listen(damaged));
        }
    }

    private void AssertLasts(float least, float most)
    {
        Seal(tone);
        Effort.AssertEnds(() => Assert.InRange(Listen(tone)!.Length, least, most));
    }

    /// <summary>Reads a sound to its end, twice.</summary>
    private static AudioClip? Listen(byte[] file)
    {
        var clip = AudioClip.Open("tone", () => new MemoryStream(file), new Log());
        if (clip != null)
            OnsetFinder.Find(clip, windowSeconds: 5);
        return clip;
    }

    private static List<Memory<byte>> PagesOf(byte[] file)
    {
        var pages = new List<Memory<byte>>();
        for (var at = 0; at + 27 <= file.Length;)
        {
            var length = 27 + file[at + 26];
            foreach (var piece in file.AsSpan(at + 27, Math.Min(file[at + 26], file.Length - at - 27)))
                length += piece;
            length = Math.Min(length, file.Length - at);
            pages.Add(file.AsMemory(at, length));
            at += length;
        }
        return pages;
    }

    /// <summary>Pages with wrong checksums would be left out, and do no harm.</summary>
    private static void Seal(byte[] file)
    {
        foreach (var page in PagesOf(file).Where(static page => page.Length > ChecksumAt + 4))
            Seal(page.Span);
    }

    private static void Seal(Span<byte> page)
    {
        page.Slice(ChecksumAt, 4).Clear();
        var sum = 0u;
        foreach (var value in page)
        {
            sum ^= (uint)value << 24;
            for (var bit = 0; bit < 8; bit++)
                sum = (sum << 1) ^ (sum >> 31) * 0x04C11DB7;
        }
        BinaryPrimitives.WriteUInt32LittleEndian(page[ChecksumAt..], sum);
    }
}
