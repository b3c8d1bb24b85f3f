
/*
 * Checks which rule NoteMappingData finds for a note's code, tag and side, and how rules merged in
 * for one song rank against the listed ones. The first two tests work on data built in code; the
 * last one makes a real stage twice to show that merged rules don't leak into the next play.
 */
namespace Quadrille.Tests.Game.Songs;

public class NoteMappingTests
{
    [Theory]
    [InlineData(1, "", true, "plain")]
    [InlineData(1, "", false, "plain")]
    [InlineData(3, "", true, "three")]
    [InlineData(3, "", false, "plain")]
    [InlineData(1, "hurt", true, null)]
    [InlineData(6, "hurt", true, "hurt")]
    [InlineData(3, "hurt", true, null)]
    [InlineData(6, "hurt", false, null)]
    public void TheFirstRuleForCodeTagAndSideActs(int code, string tag, bool isPlayers, string? expected)
    {
        var mapping = new NoteMappingData
        {
            list =
            [
                new NoteMappingItem { id = 3, noteType = 2, mappingTag = "three" },
                new NoteMappingItem { id = NoteMappingData.ID_FOR_ALL_NOTE, mappingTag = "plain" },
            ],
            isConvertBfToOpId4_7 = true,
        };
        // Code 3 finds "three" for players and falls through to the rule for all notes on the
        // other side. That rule leaves tagged notes alone: "hurt" with code 1 finds nothing.
        var rule = mapping.FindMapping(code, tag, isPlayers);
        Assert.Equal(expected, rule?.mappingTag);
        // A missing rule compares as false, so the rows that expect null pass here as well.
        Assert.Equal(expected == "hurt", rule?.mappingNoteType == 1);
    }

    [Fact]
    public void RulesOfTheSongReplaceEachOtherAndGoFirst()
    {
        var mapping = new NoteMappingData { list = [new NoteMappingItem { id = 1, mappingId = 5 }] };
        var first = new NoteMappingData { list = [new NoteMappingItem { id = 1, mappingId = 2 }] };
        var second = new NoteMappingData { list = [new NoteMappingItem { id = 1, mappingId = 3 }] };
        mapping.Merge(first);
        mapping.Merge(second);
        // Merging the same rules again must not pile them up: one runtime rule remains, and its 3
        // wins over the listed 5.
        mapping.Merge(second);
        Assert.Single(mapping.listRuntime);
        Assert.Equal(3, mapping.FindMapping(1, "", true)!.mappingId);
    }

    [Fact]
    public void RulesThatAModeAddsToANewStageHoldForItsPlayAndNoOther()
    {
        using var game = new GameDriver();
        var song = GameDriver.Choose("one-minute-to-midnight").Song;
        for (var play = 0; play < 2; play++)
        {
            var rules = GameContent.MakeStage(song)!.noteMappingData!;
            // In the second round this fails if the rule merged in the first was kept with the
            // song's data.
            Assert.Null(rules.FindMapping(1, "", true));
            rules.Merge(new NoteMappingData { list = [new NoteMappingItem { id = 1, mappingId = 5 }] });
            game.Run(0.1);
            Assert.Equal(5, rules.FindMapping(1, "", true)?.mappingId);
        }
    }
}
