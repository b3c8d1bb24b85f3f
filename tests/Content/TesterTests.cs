/*
 * Walks through the singers of the character configuration in a world that has been prepared and
 * begun, and checks the template, voice and songs of each. Only log lines of level Error are
 * gathered for the final check, so warnings don't fail it.
 */
using Quadrille.Engine;
using Quadrille.Game;
using Quadrille.Game.Modes.SingerTest;

namespace Quadrille.Tests.Content;

public sealed class TesterTests
{
    [Fact]
    public void EveryTestSingerHasAVoiceAndSongsWithPitches()
    {
        List<string> errors = [];
        var log = new Log();
        log.Written += (level, text) =>
        {
            if (level == LogLevel.Error)
                errors.Add(text);
        };
        using var world = new World(new WorldOptions { ContentFolder = ContentFolder.Path, Log = log });
        GameSetup.Prepare(world);
        GameSetup.Begin(world);
        var singers = CharacterConfig.Load().characterData;
        // Whoever adds or removes a singer must change this number.
        Assert.Equal(4, singers.Count);
        foreach (var data in singers)
        {
            var singer = world.Content.GetTemplate($"characters/{data.characterID}/character")!.Copy();
            CharacterDataUnitTest.CheckCharacter(singer);
            // A singer has either a sound font or exactly four voices with four instrument
            // offsets.
            Assert.True(singer.Need<Character>().SoundFontClip != null || (data.voices.Count == 4 && data.commonInstOffsets.Count == 4), data.name);
            Assert.All(data.songIds, static id =>
            {
                Assert.NotNull(LevelController.ins!.GetSong(id));
                // The raw chart text must hold a "midi" entry, which is where the pitches are
                // looked for.
                Assert.Contains("\"midi\":", GameContent.GetChart(id));
            });
        }
        Faults.None(errors);
    }
}
