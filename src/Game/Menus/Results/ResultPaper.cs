using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>The parts that all result panels are laid out from.</summary>
public static class ResultPaper
{
    /// <summary>The large word over the singers, tilted like something pinned up.</summary>
    public static Text AddHeadline(SceneObject panel, string word = "")
    {
        var headline = Paper.Title(panel, word, 170);
        headline.FitBox = true;
        headline.Rect.Place(new(0.5f, 1), new(0, -190), new(1000, 240));
        headline.Transform.LocalAngle = 3;
        headline.Object.Add<ShowAnimation>(static show => (show.showAnimType, show.maxZoom, show.timeAnim) = (ShowAnimType.ZOOM_IN, 1.15f, 0.3f));
        return headline;
    }

    public static SceneObject AddCard(SceneObject panel)
    {
        var card = Paper.Card(panel, CardKind.Dark).Object;
        card.Rect.Place(new(0.5f, 0), new(0, 680), new(1000, 580));
        return card;
    }

    /// <summary>Lines that appear one after another from the top of a card.</summary>
    public static Text AddLines(SceneObject card)
    {
        var lines = Paper.Text(card, "", 50, align: TextAlign.Top);
        lines.Wrap = true;
        lines.Rect.Fill(30, 100, 30, 60);
        return lines;
    }

    public static (SceneObject Row, Text Amount) AddCoins(SceneObject card)
    {
        var row = card.Child("coins");
        row.Rect.Stretch(Vector2.Zero, new Vector2(1, 0), 0, 30, 0, -100);
        row.Add<LayoutGroup>(static group => (group.Align, group.Spacing) = (TextAlign.Center, 12));
        Paper.Icon(row, "coin", 56);
        var amount = Paper.Text(row, "", 48, PaperColors.Amber);
        amount.SetsRect = true;
        return (row, amount);
    }

    /// <summary>The row for the ways on.</summary>
    public static SceneObject AddRow(SceneObject panel)
    {
        var row = panel.Child("ways");
        row.Rect.Place(new(0.5f, 0), new(0, 240), new(1040, 170));
        row.Add<LayoutGroup>(static group => (group.Align, group.Spacing) = (TextAlign.Center, 30));
        return row;
    }
}
