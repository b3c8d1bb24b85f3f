/*
 * Holds the songs of the content folder against their scores, against each other and against what
 * the game needs to play them. Tests that take an id run once for each song folder; those for
 * charts and events compare the written files or a loaded stage with what they should hold. The
 * last tests use small made-up notes to pin down the rules by which lanes are shared and notes are
 * dropped.
 */
using Quadrille.Engine;
using Quadrille.Game;
using Quadrille.Songsmith;
using Quadrille.Songsmith.Charts;
using Quadrille.Songsmith.Checks;
using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;

namespace Quadrille.Tests.Content;

public sealed class SongTests
{
    /// <summary>
    /// The folder name is the id and also the base name of the score inside, which the tests below
    /// rely on.
    /// </summary>
    public static TheoryData<string> Ids =>
        [.. Directory.GetDirectories(Path.Combine(ContentFolder.Path, "songs")).Select(folder => Path.GetFileName(folder)).Order(StringComparer.Ordinal)];

    [Theory]
    [MemberData(nameof(Ids))]
    [Trait("Category", "Slow")]
    public void ASongSoundsAndPlaysAsItShould(string id) =>
        Faults.None(SongCheck.Check(Path.Combine(ContentFolder.Path, "songs", id)).Faults);

    /// <summary>No two songs have the same plan, and each of them asks a little more than the one before.</summary>
    [Fact]
    public void TheStoryGrows() => Faults.None(SongTable.FindFaults(
        [.. Directory.GetFiles(Path.Combine(ContentFolder.Path, "songs"), "*.score", SearchOption.AllDirectories).Select(SongCheck.CheckScore).OrderBy(report => report.Order)], _ => true));

    /// <summary>
    /// The filter picks the songs that are asked about, yet they are compared with all reports.
    /// Asked about sawdust-waltz, the table names quillop for being too close to it; asked about
    /// escapement alone, it doesn't mention that pair.
    /// </summary>
    [Fact]
    public void ASongIsAlsoHeldAgainstThoseThatNobodyNamed()
    {
        List<SongReport> reports = [.. new[] { "sawdust-waltz", "quillop", "escapement" }
            .Select(id => SongCheck.CheckScore(Path.Combine(ContentFolder.Path, "songs", id, id + ".score")))];

        Assert.Contains(SongTable.FindFaults(reports, report => report.Id == "sawdust-waltz"), fault => fault.StartsWith("quillop: ") && fault.EndsWith(" of sawdust-waltz"));
        Faults.None(SongTable.FindFaults(reports, report => report.Id == "escapement"));
    }

    /// <summary>Also where the minus sign is another one.</summary>
    [Theory, Culture("fa-IR")]
    [MemberData(nameof(Ids))]
    public void ChartsAndRecordAreThoseOfTheScore(string id)
    {
        // The texts are made anew from the score and must equal the stored files exactly, so after
        // a change to a score or to the maker the files have to be written again.
        var score = ScoreReader.Read(Path.Combine(ContentFolder.Path, "songs", id, id + ".score"));
        foreach ((string file, string text) in SongMaker.WriteTexts(score, SongVoices.Read(score)))
            Assert.Equal(text, File.ReadAllText(Path.Combine(score.Folder, file)));
    }

    [Theory]
    [MemberData(nameof(Ids))]
    public void EveryEventOfASongIsAnswered(string id)
    {
        using var world = new World(new WorldOptions { ContentFolder = ContentFolder.Path });
        GameSetup.Prepare(world);
        var events = world.Content.GetTemplate($"songs/{id}/events")!.Copy().Get<DataEventHandler>()!;
        world.Step(0.02f);

        // Needed because the check of all rows below would pass on an empty list.
        Assert.NotEmpty(events.listNoteEventsDataV2);
        // An item whose trigger type is None doesn't count as an answer, even if it matches the
        // row.
        Assert.All(events.listNoteEventsDataV2, row => Assert.Contains(events.listNoteEvents, item =>
            item.triggerType != NoteEventTriggerType.None
            && item.Matches(NoteEventType.DATA_MUSIC_TRIGGER, new NoteEventSubject(row.noteID, row.noteTag, row.mustHitSection))));
    }

    [Fact]
    public void EverySongHasItsStageAndChartAndOneWithoutIsNamed()
    {
        var log = new Log();
        List<string> errors = [];
        using var world = new World(new WorldOptions { ContentFolder = ContentFolder.Path, Log = log });
        GameSetup.Prepare(world);
        var songs = SongLibrary.Load();
        // Inserted after loading, because Load itself would leave out a song without a record. It
        // has neither stage nor chart and so brings both errors, the stage first.
        songs.listSong.Insert(0, new Song { id = "nowhere", isIncludeInBuild = true });
        log.Written += (level, text) =>
        {
            if (level == LogLevel.Error)
                errors.Add(text);
        };
        // The checker gets its list while it is being added, before the step lets it start.
        new SceneObject("checker").Add<SongDataChecker>(checker => checker.songData = songs);
        world.Step(0.02);
        Assert.Equal(["Missing map in build nowhere", "Missing level in build nowhere"], errors);
    }

    [Fact]
    public void TheOpponentLeavesTheLanesInWhichThePlayerSings()
    {
        // The opponent's held note lasts from 1 to 2 and meets the player in lane 0 at 1 and in
        // lane 1 from 1.5. Lane 2 has the opponent's own note at 1.5, so lane 3 is left. The other
        // two notes meet nobody and stay.
        ChartNote[] player = [new() { Time = 1, Lane = 0 }, new() { Time = 1.5, Lane = 1, Length = 0.5 }];
        ChartNote[] opponent = [new() { Time = 0.5, Lane = 1 }, new() { Time = 1, Lane = 1, Length = 1 }, new() { Time = 1.5, Lane = 2 }];

        Assert.Equal([1, 3, 2], LaneSharing.StepAside([.. opponent], [.. player]).Select(note => note.Lane));
    }

    [Fact]
    public void NotesThatThePlayWouldDropAreFound()
    {
        // The note at 1.5 falls into the one held in lane 0 from 1 to 2 and is dropped at either
        // setting. The one at 2.1, 0.2 s before the next in its lane, is dropped only on easy.
        ChartNote[] notes =
        [
            new() { Time = 1, Lane = 0, Length = 1 },
            new() { Time = 1.5, Lane = 0 },
            new() { Time = 2.1, Lane = 1 },
            new() { Time = 2.3, Lane = 1 },
        ];

        Assert.Equal([1.5], PlayFilter.FindDropped(notes, isEasy: false).Select(note => note.Time));
        Assert.Equal([1.5, 2.1], PlayFilter.FindDropped(notes, isEasy: true).Select(note => note.Time));
    }
}
