/*
 * Loads the real content and holds the list of note skins against the folders under notes, then
 * checks that each skin has its icon and theme parts and that nothing was logged.
 */
using Quadrille.Engine;
using Quadrille.Game;

namespace Quadrille.Tests.Content;

public sealed class NoteSkinTests
{
    [Fact]
    public void EveryListedSkinHasItsIconMarkersAndNotes()
    {
        var log = new Log();
        List<string> lines = [];
        // Subscribed before the world exists, so that lines logged while it is built and prepared
        // count too.
        log.Written += (_, text) => lines.Add(text);
        using var world = new World(new WorldOptions { ContentFolder = ContentFolder.Path, Log = log });
        GameSetup.Prepare(world);

        var skins = GameContent.GetNoteSkins().listNotesThemeData;
        Assert.Equal(
            Directory.GetDirectories(Path.Combine(ContentFolder.Path, "notes")).Select(Path.GetFileName).Order(StringComparer.Ordinal),
            skins.Select(skin => skin.id).Order(StringComparer.Ordinal));
        Assert.All(skins, skin =>
        {
            Assert.NotNull(skin.iconSprite);
            Assert.True(GameContent.GetNoteTheme(skin.id) is { tapArea: not null, shortNote: not null, longNote: not null });
        });
        Faults.None(lines);
    }
}
