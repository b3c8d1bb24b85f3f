/*
 * Loads the song library from a small content folder and damages one thing at a time. The
 * constructor writes two complete songs, "one" and "two"; a test then spoils the list of new
 * songs, moves tracks or replaces a chart, and calls SongLibrary.Load. AssertNames reads the log
 * to see that a fault is reported once and that a sound library reports none.
 */
using System.Diagnostics;
using Quadrille.Tests.Engine.Content;
using Quadrille.Tests.Engine.Sound;

namespace Quadrille.Tests.Game.Songs;

public sealed class SongLibraryTests : IDisposable
{
    private const string Whole = """{ "listNewSongsID": ["one"] }""";

    private readonly TestContent content = new();

    public SongLibraryTests()
    {
        foreach (var id in new[] { "one", "two" })
        {
            content.Write($"songs/{id}/song.json", $$"""{ "id": "{{id}}", "songName": "{{id}}" }""");
            content.Write($"songs/{id}/{id}_Inst.ogg", "");
            content.Write($"songs/{id}/{id}_Voices.ogg", "");
            // A chart for each difficulty makes the songs complete; its content may be an empty
            // object, as both songs are still listed.
            foreach (var difficulty in Enum.GetNames<GameDifficulty>())
                content.Write($"songs/{id}/{difficulty}.json", "{}");
        }
    }

    public void Dispose() => content.Dispose();

    /// <summary>A disk that was full leaves files empty or torn: the game goes on without them, and the log names them.</summary>
    [Theory]
    [InlineData(Whole, 1, null)]
    [InlineData("", 0, "songs/set")]
    [InlineData("{ \"listNewSongsID\": [\"o", 0, "songs/set")]
    [InlineData("{ \"listNewSongsID\": null }", 0, "songs/set")]
    public void WithoutTheListOfNewSongsThereAreNoNewOnes(string text, int count, string? named)
    {
        content.Write("songs/set.json", text);
        var songs = SongLibrary.Load();
        // Whatever is wrong with the list of new songs, the songs themselves must stay.
        Assert.Equal(["one", "two"], songs.listSong.Select(static song => song.id));
        Assert.Equal(count, songs.listNewSongsID.Count);
        AssertNames(named);
    }

    [Fact]
    public void TheTracksOfASongMayLieWithThePlayersFiles()
    {
        foreach (var track in new[] { "one_Inst", "one_Voices" })
        {
            // The content's own track has to go, or the player's file would not be needed.
            File.Delete(Path.Combine(content.Folder, $"songs/one/{track}.ogg"));
            content.World.Files.WriteWhole($"MusicData/{track}.mp3", File.ReadAllBytes(AudioClipTests.PathOf("tone.mp3")));
        }
        var song = SongLibrary.Load().listSong[0];
        // The tracks in the content folder are empty, so a length above zero can only come from
        // the player's MP3.
        Assert.Equal(("one", true), (song.id, content.World.Content.GetClip(GameContent.InstPath(song))?.Length > 0));
        AssertNames(null);
    }

    [Theory]
    [InlineData("mkfifo")]
    [InlineData("ln", "-s", "/dev/zero")]
    public void AChartThatNeverEndsLeavesItsSongOut(string program, params string[] arguments)
    {
        if (OperatingSystem.IsWindows())
            return;
        var chart = Path.Combine(content.Folder, "songs/one/hard.json");
        File.Delete(chart);
        // The chart's path goes last for both programs: as the pipe to make, or as the name of the
        // link to /dev/zero.
        Process.Start(program, [.. arguments, chart]).WaitForExit();
        var songs = new SongData();
        Effort.AssertEnds(() =>
        {
            content.World.Enter();
            songs = SongLibrary.Load();
        });
        // Only the song with the endless chart is left out; the other one still loads.
        Assert.Equal("two", Assert.Single(songs.listSong).id);
        AssertNames("hard.json");
    }

    private void AssertNames(string? named)
    {
        // Without a name the log must be empty; with one it must hold exactly one line, which
        // contains the name.
        if (named == null)
            Assert.Empty(content.Lines);
        else
            Assert.Contains(named, Assert.Single(content.Lines));
    }
}
