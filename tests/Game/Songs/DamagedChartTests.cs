/*
 * Feeds broken, oversized and endless chart files to the chart reader and to whole plays. The
 * random test calls the reader directly through the nested Chart class and accepts two outcomes:
 * finite notes or a FormatException with a message. The other tests put a file where the game
 * looks for a chart, then check the music that was loaded or the beats that were counted.
 * WithChart does this for plays: it makes a folder, lets the caller write the file, runs the game
 * on it and deletes the folder.
 */
using System.Diagnostics;
using Quadrille.Engine;
using Quadrille.Tests.Content;

namespace Quadrille.Tests.Game.Songs;

public sealed class DamagedChartTests : IDisposable
{
    private const int Count = 10_000;

    private readonly World world = new(new WorldOptions());

    public void Dispose() => world.Dispose();

    /// <summary>Players put charts of their own into the data folder: whatever is in them, the game reads or refuses it.</summary>
    [Fact]
    public void EveryDamagedChartIsReadOrRefused()
    {
        // The fixed seed and the sorted file list give the same damage on each run, so a failure
        // can be repeated.
        var random = new Random(4);
        string[] sound = [.. Directory.GetFiles(ContentFolder.Path, "*.json", SearchOption.AllDirectories)
            .Where(static file => Path.GetFileName(file) is "easy.json" or "normal.json").Order().Take(6).Select(File.ReadAllText)];
        var (read, refused) = (0, 0);
        for (var i = 0; i < Count; i++)
        {
            // A part is as good as the whole, and ten thousand of them are quicker.
            var whole = sound[i % sound.Length];
            // The cut is 200 to 3999 characters long, or the whole chart where that is shorter, as
            // slicing past the end would throw.
            var text = Damage.Text(whole[..Math.Min(whole.Length, random.Next(200, 4000))], random);
            var isRead = false;
            // The limit holds for each chart by itself, so one slow input can't hide among ten
            // thousand quick ones.
            Effort.AssertBelow(seconds: 2, () => isRead = TryRead(text));
            (read, refused) = isRead ? (read + 1, refused) : (read, refused + 1);
        }
        // More than 500 of each are needed: if nearly all were read or nearly all refused, the
        // damage would no longer test both ways out.
        Assert.True(read > Count / 20 && refused > Count / 20, $"{read} read, {refused} refused");
    }

    [Theory]
    [InlineData(GameMode.BounderFreePlay, 1e8, 2000, 0)]
    [InlineData(GameMode.BounderFreePlay, 100, 1e11, 0)]
    [InlineData(GameMode.BounderFreePlay, 100, 2000, 1e12)]
    [InlineData(GameMode.FreePlay, 2e9, 1e11, 1e12)]
    [InlineData(GameMode.CharacterTest, 100, 1e11, 0)]
    public void ChartsEndWithTheMusic(GameMode mode, double bpm, double start, double length)
    {
        // Holds of a thousand seconds at each beat, and one odd note.
        var notes = Enumerable.Range(1, 200).Select(static beat => $"[{beat * 600},1,1000000]").Append($"[{start},0,{length}]");
        // With three dollar signs only triple braces insert a value, so the single and double
        // braces of the JSON stay as they are. The times are in milliseconds: 600 is one beat at
        // 100 bpm.
        var text = $$$"""{"song":{"song":"odd","bpm":{{{bpm}}},"speed":1,"notes":[{"mustHitSection":true,"sectionNotes":[{{{string.Join(',', notes)}}}]}]}}""";
        WithChart(path => File.WriteAllText(path, text), mode, static music =>
        {
            var end = music.levelData.boxes.Max(static note => note.start_time + note.length);
            // The first hold alone would end at 0.6 + 1000 seconds, so staying below 300 proves
            // that holds are cut. The lower bound shows that the ordinary notes survived.
            Assert.InRange(end, 10, 300);
            Assert.True(music.bpm is 0 or 100);
        });
    }

    [Fact]
    public void WhatIsNoChartGivesWayToTheGamesOwn()
    {
        WithChart(static path => File.WriteAllText(path, "{ \"sectionNotes\""), GameMode.FreePlay, AssertIsWhole);
        // 65 << 20 is 65 MiB of zero bytes.
        WithChart(static path => File.WriteAllBytes(path, new byte[65 << 20]), GameMode.FreePlay, AssertIsWhole);
        if (OperatingSystem.IsWindows())
            return;
        // Opening a pipe that nobody writes to blocks the reader, and /dev/zero in the next case
        // has no end. AssertEnds in WithChart turns such a hang into a failure.
        WithChart(static path => Process.Start("mkfifo", path).WaitForExit(), GameMode.FreePlay, AssertIsWhole);
        WithChart(static path => File.CreateSymbolicLink(path, "/dev/zero"), GameMode.FreePlay, AssertIsWhole);

        // More than 50 notes can't come from these files, so they must be from the game's own
        // chart.
        static void AssertIsWhole(MusicController music) => Assert.True(music.levelData.boxes.Count > 50);
    }

    /// <summary>The story's sheet asks for them, and goes on without.</summary>
    [Theory]
    [InlineData("""{"song":{"bpm":120,"notes":[{"sectionNotes":[]}]}}""", 0)]
    [InlineData("""{"song":{"song":"odd","bpm":120,"notes":[{"sectionNotes":[[250,0,0]],"changeBPM":true,"bpm":120}]}}""", 20)]
    public void ABrokenChartHasNoBeatsAndOneThatRepeatsItsTempoKeepsThem(string chart, double beats)
    {
        var folder = Directory.CreateTempSubdirectory("quadrille-chart-").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "songs", "odd"));
        File.WriteAllText(Path.Combine(folder, "songs", "odd", "normal.json"), chart);
        // Ten seconds at 120 bpm are 20 beats. The repeated tempo change in the second chart must
        // not alter that; the first chart has no song name and no notes, and gives 0.
        using (new World(new WorldOptions { ContentFolder = folder }))
            Assert.Equal(beats, GameContent.GetTempos(new Song { id = "odd" }).BeatAt(10), 0.001);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Begins a play with a file in the place of a chart.</summary>
    private static void WithChart(Action<string> write, GameMode mode, Action<MusicController> check)
    {
        var folder = Directory.CreateTempSubdirectory("quadrille-chart-").FullName;
        // The name joins the song's id and the difficulty, so it must agree with the choice passed
        // to StartGame below.
        write(Path.Combine(folder, "quillop-hard.json"));
        Effort.AssertEnds(() =>
        {
            using var game = new GameDriver(folder);
            LevelController.ins!.StartGame(GameDriver.Choose("quillop", mode) with { Difficulty = GameDifficulty.hard });
            game.GoTo(mode.Record.GameScene);
            // Chart time above zero means that loading is over and the song runs; before that the
            // check could see an empty level.
            game.RunUntil(static () => GameController.THIS is { ChartTime: > 0 });
            game.Run(1);
            check(GameController.THIS!.musicController);
            Faults.None(game.Errors);
        });
        Directory.Delete(folder, recursive: true);
    }

    private static bool TryRead(string text)
    {
        // Only a FormatException counts as a refusal. Another exception, or the failed assertion
        // on finite times, leaves this method and fails the test.
        try
        {
            var chart = new Chart();
            chart.Read(text);
            Assert.All(chart.boxes, static note => Assert.True(float.IsFinite(note.start_time) && float.IsFinite(note.length)));
            return true;
        }
        catch (FormatException fault)
        {
            Assert.NotEmpty(fault.Message);
            return false;
        }
    }

    private sealed class Chart : LevelData
    {
        public void Read(string text)
        {
            // The format is chosen by a plain search for the word, so damage that tears
            // "sectionNotes" sends a chart to the V1 loader, which must cope with it too.
            if (text.Contains("sectionNotes", StringComparison.Ordinal))
                LoadV2(text);
            else
                LoadV1(text);
        }
    }
}
