/*
 * Builds the login days in code, both the controller behind the button and the popup it opens.
 * Build puts a LoginBonusController on the button's parent; when the days are first opened, that
 * controller calls BuildPopup, which makes a hidden canvas with the night, a title, a close button
 * and an empty container. The lanterns come later: the popup's Show calls AddDay for each day of a
 * campaign it hasn't built yet, then Init on the result to fill in text, prize and state.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Meta.Login;

/// <summary>How the login days look: a night sky with lanterns on strings, the last day by itself before the tents.</summary>
public static class LoginPaper
{
    private const string Pictures = "pictures/presents";
    /// <summary>
    /// AddDay centres a row by taking 1 from the column number, which suits three columns only.
    /// </summary>
    private const int Columns = 3;
    private const float RowHeight = 440;
    private static readonly Vector2 SheetSize = new(1010, 1676);
    private static readonly Vector2 CellSize = new(304, 400);

    /// <summary>What is shown as soon as the scene is, once in each run of the game.</summary>
    public static IEnumerable<string> Needs => PlayerProgressPrefs.isLoginBonusShown ? [] :
        [Pictures, Bulbs.Pictures, .. LoginBonusCollection.Make().listLoginBonusMasters.SelectMany(static campaign => campaign.days).Select(static day => day.iconReward.Split('#')[0])];

    /// <summary>Counts the days in a scene and opens them with a button.</summary>
    public static LoginBonusController Build(SceneObject button) => button.Parent!.Add<LoginBonusController>(login =>
        (login.loginBonusCollection, login.btnLoginBonus) = (LoginBonusCollection.Make(), button));

    /// <param name="onHide">Called whenever it is closed.</param>
    public static LoginBonusPopup BuildPopup(Action onHide)
    {
        var canvas = Canvas.Make("login days", CanvasOrder.Popup + 5);
        // The popup component sits on this canvas, so its Show and Hide switch shade, sheet and
        // lanterns together.
        canvas.SetActive(false);
        Paper.Shade(canvas, 0.7f);
        var sheet = Paper.Card(Paper.Page(canvas), CardKind.Dark).Object;
        sheet.Rect.Place(new(0.5f), new(0, -40), SheetSize);
        AddNight(sheet);
        var popup = canvas.Add<LoginBonusPopup>(popup =>
        {
            popup.loginDayTxt = Paper.Title(sheet, "", 86);
            popup.loginDayTxt.Rect.Place(new(0.5f, 1), new(0, -88), new(760, 130));
            // The lanterns need a parent of their own, because the popup destroys all children of
            // its container before it builds a campaign.
            popup.container = sheet.Child("days");
            popup.container.Rect.Fill();
            popup.makeItem = AddDay;
            popup.onHide = onHide;
            // The lights around the last day need its place.
            var promise = Paper.Text(sheet, "A lantern shines each day you come by: press it.", 36, PaperColors.Paper);
            promise.Rect.Place(new(0.5f, 0), new(0, 54), new(940, 50));
            popup.promise = promise.Object;
        });
        var close = Paper.RoundButton(sheet, "close", popup.Hide);
        close.Rect.Place(Vector2.One, new(-40, -56), new(132));
        // The back key leaves by the same method as the button, so onHide runs either way.
        close.Object.Add<BackKey>(key => key.Pressed = popup.Hide);
        sheet.Add<AnswersLater>();
        return popup;
    }

    private static void AddNight(SceneObject sheet)
    {
        var window = sheet.Child("window");
        window.Rect.Fill(20, 20, 20, 20);
        window.Add<ClipArea>();
        var show = window.Child("fair").Add<Showcase>(static show => (show.UnitsAcross, show.Center) = (6.2f, new Vector2(0, 5)));
        show.Rect.Fill();
        // This has to come first: the sky that is stretched below is looked up by name among what
        // it paints.
        FairNight.Paint(show.Inside);
        // The sheet is higher than any screen on which the fair is seen.
        var sky = show.Inside.Find("sky")!;
        // The window is 970 by 1636, so 6.2 units across make about 10.5 in height, which 10.6
        // covers.
        sky.Need<SpriteRenderer>().DrawSize = new Vector2(24, 10.6f);
        sky.Transform.LocalY = 5.6f;
        MenuBackdrop.AddShade(0.3f, show.Inside);
    }

    private static LoginBonusItem AddDay(SceneObject container, int place, int count)
    {
        // True only for a last day that would start a row: of seven days place 6 stands alone and
        // large, of eight place 7 stays an ordinary cell in the middle column.
        var isLast = place == count - 1 && place % Columns == 0;
        var cell = container.Child("day");
        var x = isLast ? 0 : (place % Columns - 1) * (CellSize.X + 14);
        // The division drops the remainder: places 0 to 2 lie at -375, 3 to 5 at -815, 6 to 8 at
        // -1255. A tenth day would land at -1695, below the sheet's 1676.
        cell.Rect.Place(new(0.5f, 1), new(x, -375 - place / Columns * RowHeight), CellSize);
        return cell.Add<LoginBonusItem>(item =>
        {
            item.lights = AddLights(cell, isLast);
            item.iconReward = AddPrize(cell, isLast);
            // Two pictures share one place because the item tints only the paper by the day's
            // state; the lantern keeps its colours.
            AddPicture(cell, "lantern", new(0, 104));
            item.iconDay = AddPicture(cell, "lanternPaper", new(0, 104));
            item.txtDay = Paper.Text(cell, "", 38, PaperColors.Ink);
            item.txtDay.Rect.Place(new(0.5f), new(0, 106), new(190, 60));
            item.txtCoins = Paper.Text(cell, "", 48);
            item.txtCoins.Block.Outline = new Outline(PaperColors.Ink, 6);
            item.txtCoins.Rect.Place(new(0.5f), new(0, -144), new(190, 60));
            item.iconRewardClaimed = AddPicture(cell, "seal", new(62, -132)).Object;
            // The button must be on the cell itself, where the item looks for it whenever it shows
            // its state.
            cell.Add<Button>(button => button.OnClick.Add(item.ClaimReward));
        });
    }

    private static Image AddPrize(SceneObject cell, bool isWholeFigure)
    {
        var prize = cell.Child("prize").Add<Image>(static image => image.KeepAspect = true);
        // Held by its top edge, a prize of either size hangs down from the lantern.
        prize.Rect.Pivot = new(0.5f, 1);
        prize.Rect.Place(new(0.5f), new(0, isWholeFigure ? 34 : 0), isWholeFigure ? new(350, 354) : new(176));
        return prize;
    }

    /// <summary>A sheet with bulbs around it, for the day that waits.</summary>
    private static SceneObject AddLights(SceneObject cell, bool isWholeFigure)
    {
        var frame = cell.Child("lights");
        frame.Rect.Pivot = new(0.5f, 1);
        frame.Rect.Place(new(0.5f), new(0, 98), isWholeFigure ? new(520, 500) : new(CellSize.X, 322));
        Paper.AddBox(frame, PaperColors.Ink, Paper.ThinInk).Radius = 50;
        var paper = frame.Child("paper");
        paper.Rect.Fill(44, 44, 44, 44);
        paper.Add<RoundBox>(static box => (box.Color, box.Radius) = (PaperColors.Paper, 22));
        frame.Add<Bulbs>(static bulbs => (bulbs.Inset, bulbs.Radius, bulbs.Gap) = (30, 26, 44));
        return frame;
    }

    private static Image AddPicture(SceneObject cell, string name, Vector2 place)
    {
        var image = cell.Child(name).Add<Image>(image => image.Sprite = cell.World.Content.GetSprite($"{Pictures}#{name}"));
        // Takes the size from the sprite, so it must follow the sprite and precede Place, which
        // reads that size.
        image.FitSprite();
        image.Rect.Place(new(0.5f), place, image.Rect.Size);
        return image;
    }
}
