using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Style;

/// <summary>What a pill is for; each has a colour of its own on every screen.</summary>
public enum PillKind
{
    /// <summary>The way on: play, next, buy.</summary>
    Onward,

    /// <summary>Does it again, or something beside the way.</summary>
    Again,

    /// <summary>Goes back or refuses.</summary>
    Back,

    /// <summary>Chosen or earned: prices, rewards.</summary>
    Earned,
    Locked,
}

/// <summary>The paper that a card is cut from.</summary>
public enum CardKind
{
    Light,
    Dark,
    Locked,
}

/// <summary>The building blocks of all screens: cut paper with an ink line and a rim. Each has a size to start with; the screen places it.</summary>
/// <remarks>
/// A listener that is a component's own method is copied along with the widget; any other is bound at run time only.
/// </remarks>
public static class Paper
{
    /// <summary>Reaches from the page's side over all that a wide window shows beside it.</summary>
    public const float Beside = 3000;

    internal const float Rim = 9;
    private const float ThickInk = 9;
    internal const float ThinInk = 6;

    /// <summary>Where a screen's parts stand: clear of notches and banners, and no wider than the design, in the middle of a wider screen.</summary>
    public static SceneObject Page(SceneObject canvas)
    {
        var page = canvas.Child("page");
        page.Add<SafeArea>(area => area.Widest = Canvas.DefaultReferenceSize.X);
        page.Add<BannerArea>();
        return page;
    }

    /// <summary>The one title of a screen, or a large word such as "VICTORY".</summary>
    public static Text Title(SceneObject parent, string content, float size = 80)
    {
        var text = Text(parent, content, size, PaperColors.Amber);
        text.Font = Fonts.Title;
        text.Block.Outline = new Outline(PaperColors.Paper, size * 0.035f);
        text.Block.OuterOutline = new Outline(PaperColors.Ink, size * 0.09f);
        return text;
    }

    /// <summary>Any other text. Light on the night by default; on light paper use ink.</summary>
    public static Text Text(SceneObject parent, string content, float size = 40, Color? color = null, TextAlign align = TextAlign.Center)
    {
        var holder = parent.Child("text");
        holder.Rect.Size = new Vector2(600, size * 1.4f);
        return holder.Add<Text>(text => (text.Content, text.Size, text.Color, text.Align) = (content, size, color ?? PaperColors.Paper, align));
    }

    /// <summary>Any picture, as large as it was drawn.</summary>
    public static Image Picture(SceneObject parent, string path)
    {
        var image = parent.Child(path[(path.IndexOf('#') + 1)..]).Add<Image>(image => image.Sprite = parent.World.Content.GetSprite(path));
        image.FitSprite();
        return image;
    }

    /// <summary>A sign from the icon sheet. White signs take the colour; star, coin and lock keep their own with white.</summary>
    public static Image Icon(SceneObject parent, string name, float size, Color? color = null)
    {
        var holder = parent.Child(name);
        holder.Rect.Size = new Vector2(size);
        return holder.Add<Image>(image => (image.Sprite, image.Color) = (parent.World.Content.GetSprite($"pictures/icons#{name}"), color ?? Color.White));
    }

    /// <summary>A large button with a word in capitals.</summary>
    public static Button Pill(SceneObject parent, string content, PillKind kind, Action? onClick = null)
    {
        var button = AddButton(parent, content, new Vector2(316, 166), FaceOf(kind), kind, onClick);
        var label = Text(button.Object, content, 54, InkOn(kind));
        (label.Font, label.FitBox) = (Fonts.Title, true);
        label.Rect.Fill(44, 20, 44, 20);
        return button;
    }

    /// <summary>The cup on a pill: what the pill does starts a break.</summary>
    public static Image BreakSign(Button pill)
    {
        var cup = Icon(pill.Object, "cupSign", 76, pill.Object.GetInChildren<Text>(includeInactive: true)!.Color);
        cup.Rect.Place(new Vector2(0, 0.5f), new Vector2(92, 0), cup.Rect.Size);
        return cup;
    }

    /// <summary>A second line on a pill, which says what it costs.</summary>
    /// <param name="sign">The cup for a break, or the coin.</param>
    public static Text Price(Button pill, string sign, string price = "", float size = 42)
    {
        var word = pill.Object.GetInChildren<Text>(includeInactive: true)!;
        word.Rect.Fill(30, 66, 30, 14);
        var line = pill.Object.Child("price");
        line.Rect.Stretch(Vector2.Zero, new Vector2(1, 0), 0, 18, 0, -70);
        line.Add<LayoutGroup>(static group => (group.Align, group.Spacing) = (TextAlign.Center, 8));
        Icon(line, sign, 44, sign == "coin" ? Color.White : word.Color);
        var text = Text(line, price, size, word.Color);
        text.SetsRect = true;
        return text;
    }

    /// <summary>The cup as a small mark on a choice that a break opens.</summary>
    public static SceneObject BreakBadge(SceneObject parent)
    {
        var badge = parent.Child("break");
        badge.Add<RoundBox>(static box => (box.Color, box.Outline) = (PaperColors.Teal, new Outline(PaperColors.Ink, 5)));
        Icon(badge, "cupSign", 0, PaperColors.Ink).Rect.Fill(9, 9, 9, 9);
        return badge;
    }

    /// <summary>A small button for prices and other short words, with a sign before them if wanted.</summary>
    public static Button SmallPill(SceneObject parent, string content, PillKind kind, string? icon = null, Action? onClick = null)
    {
        var button = AddButton(parent, content, new Vector2(190, 124), FaceOf(kind), kind, onClick);
        var row = button.Object.Child("row");
        row.Rect.Fill();
        row.Add<LayoutGroup>(group => (group.Align, group.Spacing) = (TextAlign.Center, 8));
        if (icon != null)
            Icon(row, icon, 48, icon is "coin" or "star" or "lock" ? Color.White : InkOn(kind));
        var label = Text(row, content, 46, InkOn(kind));
        label.SetsRect = true;
        button.Rect.Size = new Vector2(Math.Max(190, label.PreferredSize.X + (icon == null ? 90 : 132)), 124);
        return button;
    }

    /// <summary>A round button with a sign, such as the way back.</summary>
    public static Button RoundButton(SceneObject parent, string icon, Action? onClick = null, PillKind kind = PillKind.Back)
    {
        var button = AddButton(parent, icon, new Vector2(146), kind == PillKind.Back ? PaperColors.Night : FaceOf(kind), kind, onClick);
        Icon(button.Object, icon, 84, InkOn(kind));
        button.Sound = SoundOf(icon);
        return button;
    }

    /// <summary>A sheet of paper to put things on. It keeps fingers from what lies behind.</summary>
    public static RoundBox Card(SceneObject parent, CardKind kind = CardKind.Light)
    {
        var holder = parent.Child("card");
        holder.Rect.Size = new Vector2(1036, 336);
        var face = kind switch { CardKind.Light => PaperColors.Paper, CardKind.Dark => PaperColors.Panel, _ => PaperColors.Grey };
        var card = AddBox(holder, face, ThickInk);
        (card.Radius, card.TakesTouch) = (50, true);
        return card;
    }

    /// <summary>One of several pages or filters; put them into a <see cref="TabGroup"/>.</summary>
    public static Toggle Tab(SceneObject parent, string content)
    {
        var holder = parent.Child(content);
        var box = AddBox(holder, PaperColors.Violet, ThinInk);
        var label = Text(holder, content, 42);
        holder.Rect.Size = new Vector2(label.PreferredSize.X + 96, 108);
        label.Rect.Fill();
        return holder.Add<Toggle>(tab =>
        {
            tab.Paint(box, PaperColors.Violet, PaperColors.Amber);
            tab.Paint(label, PaperColors.Paper, PaperColors.Ink);
        });
    }

    /// <summary>Darkens everything behind and keeps fingers from it: the ground of a panel that waits for an answer.</summary>
    public static Image Shade(SceneObject parent, float strength = 0.6f)
    {
        var holder = parent.Child("shade");
        holder.Rect.Fill(-Beside, 0, -Beside, 0);
        return holder.Add<Image>(shade => (shade.Color, shade.TakesTouch) = (PaperColors.DeepNight.WithAlpha(strength), true));
    }

    /// <summary>The dotted line between two parts of a card.</summary>
    public static Image Seam(SceneObject parent)
    {
        var seam = Icon(parent, "seam", 0, PaperColors.Ink.WithAlpha(0.18f));
        seam.FitSprite();
        return seam;
    }

    private static Color FaceOf(PillKind kind) => kind switch
    {
        PillKind.Onward => PaperColors.Onward,
        PillKind.Again => PaperColors.Teal,
        PillKind.Earned => PaperColors.Amber,
        PillKind.Locked => PaperColors.Grey,
        _ => PaperColors.Violet,
    };

    private static Color InkOn(PillKind kind) => kind is PillKind.Onward or PillKind.Back ? PaperColors.Paper : PaperColors.Ink;

    private static ButtonSoundType SoundOf(PillKind kind) => kind switch
    {
        PillKind.Onward => ButtonSoundType.se_bt_ok,
        PillKind.Back => ButtonSoundType.se_bt_cancel,
        PillKind.Locked => ButtonSoundType.se_bt_locked,
        _ => ButtonSoundType.se_bt,
    };

    /// <summary>What a round button is for, its sign tells and not its colour.</summary>
    private static ButtonSoundType SoundOf(string sign) => sign switch
    {
        "close" => ButtonSoundType.se_bt_cancel,
        "left" or "right" or "minus" or "plus" => ButtonSoundType.se_bt,
        _ => ButtonSoundType.se_bt_ok,
    };

    internal static RoundBox AddBox(SceneObject holder, Color face, float ink) => holder.Add<RoundBox>(box =>
    {
        box.Color = face;
        box.Outline = new Outline(PaperColors.Ink, ink);
        box.OuterOutline = new Outline(PaperColors.Paper, Rim);
    });

    private static Button AddButton(SceneObject parent, string name, Vector2 size, Color face, PillKind kind, Action? onClick)
    {
        var holder = parent.Child(name);
        holder.Rect.Size = size;
        AddBox(holder, face, size.Y > 140 ? ThickInk : ThinInk);
        var button = holder.Add<Button>();
        button.Sound = SoundOf(kind);
        if (onClick != null)
            Bind(button, onClick);
        return button;
    }

    private static void Bind(Button button, Action onClick)
    {
        if (onClick.Target is Component)
            button.OnClick.Add(onClick);
        else
            button.Clicked += onClick;
    }
}
