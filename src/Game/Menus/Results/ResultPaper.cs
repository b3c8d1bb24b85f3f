using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>The parts that all result panels are laid out from.</summary>
public static class ResultPaper
{
    /// <summary>Height above the lower edge from which a sheet stands clear of the ways on.</summary>
    public const float AboveWays = 420;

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

    public static SceneObject AddCard(SceneObject panel, float height)
    {
        var card = Paper.Card(panel, CardKind.Dark).Object;
        card.Rect.Place(new(0.5f, 0), new(0, AboveWays + height / 2), new(1000, height));
        return card;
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
        row.Rect.Place(new(0.5f, 0), new(0, 270), new(1040, 170));
        row.Add<LayoutGroup>(static group => (group.Align, group.Spacing) = (TextAlign.Center, 30));
        row.Add<WaysOn>(ways => ways.buttons = row.Add<WidgetGroup>());
        return row;
    }

    /// <summary>The place below the ways on for one of the game's own promotions, which may suit the week of the song.</summary>
    public static void AddPromotion(SceneObject page)
    {
        var level = LevelController.ins!;
        var promotion = BannerPaper.AddHouse(page, "result-" + level.GetWeekSong(level.GetCurrentSong().week).FirstOrDefault()?.singer);
        promotion.gShow.Rect.Place(new(0.5f, 0), new(0, 75), new(900, 132));
    }
}
