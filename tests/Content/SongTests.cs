using Quadrille.Songsmith;
using Quadrille.Songsmith.Charts;
using Quadrille.Songsmith.Checks;
using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;

namespace Quadrille.Tests.Content;

public sealed class SongTests
{
    public static TheoryData<string> Ids =>
        [.. Directory.GetDirectories(Path.Combine(ContentFolder.Path, "songs")).Select(folder => Path.GetFileName(folder)).Order(StringComparer.Ordinal)];

    [Theory]
    [MemberData(nameof(Ids))]
    [Trait("Category", "Slow")]
    public void ASongSoundsAndPlaysAsItShould(string id) =>
        Assert.Empty(SongCheck.Check(Path.Combine(ContentFolder.Path, "songs", id)).Faults);

    [Theory]
    [MemberData(nameof(Ids))]
    public void ChartsAndRecordAreThoseOfTheScore(string id)
    {
        var score = ScoreReader.Read(Path.Combine(ContentFolder.Path, "songs", id, id + ".score"));
        foreach ((string file, string text) in SongMaker.WriteTexts(score, SongVoices.Read(score)))
            Assert.Equal(text, File.ReadAllText(Path.Combine(score.Folder, file)));
    }

    [Fact]
    public void NotesThatThePlayWouldDropAreFound()
    {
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
