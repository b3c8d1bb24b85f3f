/*
 * Builds the sheet that shows one earned thing and hands back its popup, switched off. Build lays
 * out shade, card, texts, box and button, and stores in the popup the parts that change from prize
 * to prize. RewardSystem.Build calls it and puts the system on the parent of the page. What is
 * added later covers what was added before, so the order of the calls matters.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Meta.Rewards;

/// <summary>How a new thing is handed over: a sheet over the lower part of the screen, clear of what is told above it.</summary>
internal static class RewardPaper
{
    public const string Coins = Pictures + "#coins";

    private const string Pictures = "pictures/presents";

    /// <summary>Wide and high enough to hide the ways out of a result and all its lines.</summary>
    private static readonly Vector2 Size = new(1024, 1040);

    /// <param name="shade">How dark it gets behind. Nothing there can be pressed meanwhile.</param>
    public static RewardReceivedPopup Build(float shade) => Canvas.Make("rewards", CanvasOrder.News).Child("reward", page =>
    {
        page.Rect.Fill();
        Paper.Shade(page, shade);
        var sheet = Paper.Page(page).Child("sheet");
        sheet.Rect.Place(new(0.5f, 0), new(0, 560), Size);
        // Added before the card, so that the card covers most of it. ShowRewardPopup switches it
        // on only while more than one prize is pending, the shown one included.
        var next = AddNextSheet(sheet);
        var card = Paper.Card(sheet).Object;
        card.Rect.Fill();
        AddRays(card);
        AddSigns(card);
        Paper.Title(card, "IT'S YOURS!", 92).Rect.Place(new(0.5f, 1), new(0, -100), new(900, 130));
        var popup = page.Add<RewardReceivedPopup>(popup =>
        {
            popup.nextSheet = next;
            popup.rewardText = AddText(card, 56, PaperColors.Ink, new(0, 286), new(900, 104));
            popup.useText = AddText(card, 40, PaperColors.Mauve, new(0, 212), new(900, 60));
            (popup.rewardIcon, popup.flaps) = AddBox(card);
            // OpenBox lifts the prize from height 0 to this.
            popup.prizeHeight = 118;
        });
        // Needs the popup made above, as Hide notes the prize as seen and asks RewardSystem for
        // the next.
        var thanks = Paper.Pill(card, "THANKS!", PillKind.Onward, popup.Hide);
        thanks.Rect.Place(new(0.5f, 0), new(0, 112), new(390, 132));
        thanks.Object.Add<BackKey>(key => (key.Pressed, key.Sound) = (popup.Hide, thanks.Sound));
        page.Add<PlayOnEnable>(static shown => shown.soundFx = "present");
        sheet.Add<AnswersLater>();
        sheet.Add<ShowAnimation>(static show => (show.showAnimType, show.maxZoom, show.timeAnim) = (ShowAnimType.ZOOM_IN, 1.06f, 0.22f));
        // RewardSystem brings up news by itself only while this page is inactive; left on, it
        // would hold back the first prize.
        page.SetActive(false);
    }).Need<RewardReceivedPopup>();

    private static SceneObject AddNextSheet(SceneObject sheet)
    {
        var next = Paper.Card(sheet).Object;
        next.Rect.Fill(16, -20, -6, 30);
        next.Transform.LocalAngle = -1.2f;
        return next;
    }

    private static void AddRays(SceneObject card)
    {
        var window = card.Child("window");
        window.Rect.Fill(32, 32, 32, 32);
        window.Add<ClipArea>();
        // At 1400 the rays are wider than the card with its 1024, so the window has to clip them.
        AddPicture(window, "rays", new(0, 50), new(1400)).Color = Color.White.WithAlpha(0.8f);
    }

    private static void AddSigns(SceneObject card)
    {
        foreach (var (sign, x, y) in (ReadOnlySpan<(string, float, float)>)[("star", -320, 214), ("moon", 320, 224), ("flame", -370, 54), ("drop", 370, 64)])
        {
            var holder = card.Child(sign);
            holder.Rect.Place(new(0.5f), new(x, y), new(84));
            holder.Add<Image>(image => (image.Sprite, image.KeepAspect) = (card.World.Content.GetSprite($"pictures/loading#{sign}"), true));
        }
    }

    private static Text AddText(SceneObject card, float size, Color color, Vector2 place, Vector2 room)
    {
        var text = Paper.Text(card, "", size, color);
        (text.Wrap, text.FitBox, text.MinSize) = (true, true, 32);
        text.Rect.Place(new(0.5f, 0), place, room);
        return text;
    }

    /// <summary>The prize stands between the back and the front of its box.</summary>
    private static (Image Prize, SceneObject[] Flaps) AddBox(SceneObject card)
    {
        var box = card.Child("box");
        // Without a size the box is a mere point in the middle of the card, from which its parts
        // are placed.
        box.Rect.Place(new(0.5f), Vector2.Zero, Vector2.Zero);
        AddPicture(box, "inside", new(0, 24), null);
        var flaps = new[] { AddFlap(box, 1), AddFlap(box, -1) };
        // Added after the flaps and before the front, so that it rises from behind the front. Its
        // picture comes with ShowRewardPopup.
        var prize = box.Child("prize").Add<Image>(static image => image.KeepAspect = true);
        prize.Rect.Place(new(0.5f), Vector2.Zero, new(300));
        AddPicture(box, "box", new(0, -66), null);
        return (prize, flaps);
    }

    private static SceneObject AddFlap(SceneObject box, float side)
    {
        var flap = AddPicture(box, "flap", new(-168 * side, 0), null).Object;
        flap.Rect.Pivot = new(0.9f, 0.3f);
        // Side -1 gives place 168 and a mirrored flap. OpenBox reads the sign of this scale to
        // start a flap at -60 or 60 degrees.
        flap.Transform.LocalScale = new(side, 1, 1);
        return flap;
    }

    /// <param name="size">None for the picture's own.</param>
    private static Image AddPicture(SceneObject parent, string name, Vector2 place, Vector2? size)
    {
        var image = Paper.Picture(parent, $"{Pictures}#{name}");
        image.Rect.Place(new(0.5f), place, size ?? image.Rect.Size);
        return image;
    }
}
