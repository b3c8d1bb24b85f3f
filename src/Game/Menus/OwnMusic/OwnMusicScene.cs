using Quadrille.Engine;

namespace Quadrille.Game.Menus.OwnMusic;

/// <summary>A sound file of the player's on its way into a play.</summary>
/// <param name="source">A file on this computer, or the address of one on a server.</param>
public sealed class OwnMusicScene(string source) : MenuScene
{
    protected override void Fill(SceneObject page)
    {
        var converter = new SceneObject("converter").Add<RhythmDataConverter>(converter => converter.source = source);
        AddHeader(page, "YOUR MUSIC", converter.OnBackButtonClicked);
        var card = Paper.Card(page).Object;
        card.Rect.Place(new(0.5f), new(0, 120), new(1000, 330));
        AddLine(card, Path.GetFileNameWithoutExtension(source), 60, 62);
        converter.report = AddLine(card, "The music is coming…", 44, -50);
        var singers = Paper.Pill(page, "SINGERS", PillKind.Onward, converter.SelectCharacters);
        singers.Rect.Place(new(0.5f), new(0, -200), new(560, 166));
        converter.singersButton = singers.Object;
        singers.Object.SetActive(false);
    }

    private static Text AddLine(SceneObject card, string content, float size, float height)
    {
        var line = Paper.Text(card, content, size, PaperColors.Ink);
        (line.FitBox, line.MinSize, line.Block.HasTags) = (true, 32, false);
        line.Rect.Place(new(0.5f), new(0, height), new(900, 90));
        return line;
    }
}
