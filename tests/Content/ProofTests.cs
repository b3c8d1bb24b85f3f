/*
 * Feeds small scores to the checks of Songsmith and compares what they report, word for word or by
 * the part that matters. Read wraps a verse in the least that a score needs and writes it into a
 * temporary folder. xUnit makes a new instance for each case, so each has its own folder, which
 * Dispose deletes. Some tests run under a foreign culture to show that numbers are read and
 * written the same way there.
 */
using Quadrille.Songsmith.Checks;
using Quadrille.Songsmith.Scores;

namespace Quadrille.Tests.Content;

public sealed class ProofTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("quadrille-score-");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact, Culture("de-DE")]
    public void AMomentOfTheStageOffItsBarIsNamedWithTheNearestBar()
    {
        // At tempo 120 a beat lasts 0.5 s and a bar of four beats 2 s. The moment at 2 is the
        // start of bar 2; the one at 4.25 is 0.25 s past the start of bar 3.
        File.WriteAllText(Path.Combine(folder.FullName, "stage.json"), """{ "timeTrigger": 2 }, { "timeTrigger": 4.25 }""");

        Assert.Equal("4.250 s should be 4.000 s (Verse, bar 3 beat 1)", $"{StageMoment.FindWorst(Read("chords C | F | G | C"))}");
    }

    /// <summary>Signs are written otherwise in Persian.</summary>
    [Theory, Culture("fa-IR")]
    [InlineData("1 - 3 -", "5 - 4 -", "Verse, bar 1 beat 3: the singers stand 1 semitone apart")]
    [InlineData("1 - - -", ". 7 1' -", "Verse, bar 1 beat 2: the singers stand 11 semitones apart")]
    [InlineData("1 - [3 .] 3", "5 - [. 4] 5", null)]
    [InlineData("1 - 5-2 -", "5 - 2+2 -", "Verse, bar 1 beat 3: the singers stand 1 semitone apart")]
    public void SingersASemitoneApartClash(string opponent, string player, string? clash) =>
        Assert.Equal(clash, HarmonyProof.FindClashes(Read($"chords C\n  opponent {opponent}\n  player {player}")).SingleOrDefault());

    /// <summary>A score has a hundred lines and more.</summary>
    [Theory]
    [InlineData("chords C\n  flute 1 2 3 4", "\"flute\"")]
    [InlineData("chords C | Kx", "\"Kx\"")]
    [InlineData("chords C\nsection Second verse like Vers", "\"Vers\"")]
    [InlineData("chords C\n  player #tick 1 2 q 4", "1 2 q 4")]
    [InlineData("chords C\n  player walkk*7 walks", "walkk*7 walks")]
    [InlineData("chords C\n  event 2.5 Screen Shake / 0.4,0.1", "bar 2.5 of 1")]
    public void ASlipIsToldWithItsSection(string verse, string slip)
    {
        // Reading and both later checks stand in one lambda, since a slip may come to light in any
        // of them. Count makes sure that the rubs are run through.
        var told = Assert.Throws<FormatException>(() =>
        {
            var score = Read(verse);
            _ = (HarmonyProof.FindRubs(score).Count(), SongEvent.ReadAll(score));
        }).Message;
        // Without its first letter the word fits both "Verse" and the section called "Second
        // verse".
        Assert.Contains("erse", told);
        Assert.Contains(slip, told);
    }

    /// <summary>Two of 17 notes are 11.8 %, and the table rounds to 12. There is no refrain yet.</summary>
    [Fact]
    public void ASongThatIsBegunIsMeasuredExactly()
    {
        // The first two bars have one held note each, the other four have 4, 4, 4 and 3 short
        // ones: 2 of 17.
        var score = Read("chords C*6\n  opponent 1 - - . | 1 - - . | 1 2 3 4 | 1 2 3 4 | 1 2 3 4 | 1 2 3 .");
        Assert.Contains("held notes, %: 11.765 is not from 12", SongCheck.CheckScore(score.FileOf(".score")).Faults);
    }

    private SongScore Read(string verse)
    {
        var path = Path.Combine(folder.FullName, "song.score");
        // Only the first line of the verse is indented here; further lines bring their own indent,
        // or none to begin a new section.
        File.WriteAllText(path, $"opponent default-op\ntempo 120\nsection Verse\n  {verse}\n");
        return ScoreReader.Read(path);
    }
}
