/*
 * Checks that file names stay inside the data folder and that files are written whole. Refused
 * names resolve to null, read as missing and throw when written.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Storage;

public sealed class FilesTests : IDisposable
{
    /// <summary>
    /// Without a given folder it has one of its own, which the tests find through DataFolder.
    /// </summary>
    private readonly Files files = new(null, new Log());

    public void Dispose() => files.Dispose();

    [Theory]
    [InlineData("song.json", "song.json")]
    [InlineData("/song.json", "song.json")]
    [InlineData("a/../b/song.json", "b/song.json")]
    [InlineData("../song.json", null)]
    [InlineData("a/../../song.json", null)]
    [InlineData("..\\song.json", null)]
    [InlineData("C:\\song.json", null)]
    [InlineData("", null)]
    [InlineData(".", null)]
    [InlineData("a\0b", null)]
    public void NoNameLeadsOutOfTheFolder(string name, string? expected)
    {
        Assert.Equal(expected == null ? null : Path.GetFullPath(Path.Combine(files.DataFolder, expected)), files.Resolve(name));
        if (expected != null)
            return;
        Assert.False(files.Exists(name));
        Assert.Null(files.ReadText(name));
        Assert.Throws<ArgumentException>(() => files.WriteWhole(name, "x"));
    }

    [Fact]
    public void AFileIsReplacedWholeAndReadInItsEncoding()
    {
        Assert.Null(files.ReadText("charts/a.json"));
        files.WriteWhole("charts/a.json", "a long text: é");
        // Shorter than the text before it, so leftovers of the old file would show.
        files.WriteWhole("charts/a.json", "é");
        Assert.Equal("é", files.ReadText("charts/a.json"));
        // FF FE marks little-endian UTF-16, in which x takes two bytes.
        files.WriteWhole("charts/b.json", [0xFF, 0xFE, (byte)'x', 0]);
        Assert.Equal("x", files.ReadText("charts/b.json"));
        files.Delete("charts/a.json");
        // Also shows that writing leaves no helper files behind.
        Assert.Equal(["b.json"], Directory.GetFiles(Path.Combine(files.DataFolder, "charts")).Select(Path.GetFileName));
    }
}
