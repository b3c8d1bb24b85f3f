/*
 * Builds the panels in code under a canvas the caller hands over. Each panel method starts with
 * MakeCard, puts the panel's component on the card's parent, stacks texts and buttons on the card,
 * and ends with Finish, which ties up the back key and hides the whole. Widgets the component
 * needs later are stored in its fields on the way; ReplayGame, for one, fills its text and picks
 * its button when it is enabled. The class keeps no state of its own, but the pause and game-over
 * panels read LevelController.ins while being built, so a level must exist by then.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>How the panels look that stop a play: the pause, the loss, and the offers after it.</summary>
internal static class PlayPanels
{
    /// <summary>In the story the whole week begins anew.</summary>
    public const string RestartWeek = "RESTART WEEK";

    private const float CardWidth = 900;
    /// <summary>
    /// What is left between the card's two margins; rows, texts and full-width buttons take this
    /// width.
    /// </summary>
    private const float InnerWidth = CardWidth - 2 * PopupBox.Margin;
    /// <summary>
    /// Serves both as the gap between things stacked on a card and as the gap between buttons in a
    /// row, so AddPair has to subtract it from the widths.
    /// </summary>
    private const float Spacing = 36;

    /// <summary>A row holds so many letters at their full size.</summary>
    private const int LettersOfRow = 16;

    /// <summary>
    /// Read while a panel is built, so a button keeps the caption that fitted the level at that
    /// moment.
    /// </summary>
    private static string Restart => LevelController.ins!.IsStoryMode() ? RestartWeek : "RESTART";

    /// <summary>Says beside a way home what else it throws away, where there is something.</summary>
    public static void ShowPriceOfHome(Text line)
    {
        // The words are set even when nothing is at stake; the next line then hides them.
        line.Content = LevelController.ins!.isTryWeek ? "The trial ends here." : "The week begins anew next time.";
        line.Object.SetActive(LevelController.ins.IsWeekAtStake);
    }

    /// <summary>
    /// Returns the component, not its object as the other panel methods do. The wayOut caption is
    /// used only when the mode's record has no ListName.
    /// </summary>
    public static PauseGameUI MakePause(SceneObject canvas, GameUI hud, string wayOut)
    {
        var card = MakeCard(canvas, "pause", "PAUSE");
        var pause = card.Parent!.Add<PauseGameUI>();
        pause.txtSong = AddText(card, "", PaperColors.Mauve);
        AddPill(card, "CONTINUE", PillKind.Onward, pause.OnPauseScreenPlayButtonClick);
        if (LevelController.ins!.gameMode.Record.ListName is { } list)
        {
            // Three buttons share this row. The list button runs the same exit handler as the
            // plain way out; just its caption differs.
            AddPair(
                card, (Restart, PillKind.Again, pause.OnBtnReplayClick), (list, PillKind.Back, pause.OnPauseScreenExitButtonClick),
                ("FAIR", PillKind.Back, pause.OnPauseScreenFairButtonClick));
        }
        else
        {
            AddPair(card, (Restart, PillKind.Again, pause.OnBtnReplayClick), (wayOut, PillKind.Back, pause.OnPauseScreenExitButtonClick));
        }
        pause.priceOfHome = AddPriceOfHome(card);
        Paper.Seam(card).Rect.Size = new(InnerWidth, 6);
        card.Add<PauseSettings>(settings =>
        {
            settings.hud = hud;
            settings.effects = AddRow(card, SettingNames.Effects, PaperControls.Slider);
            // AddRow has already set the pivot on the right edge, so the wider slider grows to the
            // left and stays flush with the switches below.
            settings.effects.Rect.Size = new(440, 100);
            settings.ratings = AddRow(card, SettingNames.Ratings, PaperControls.Switch);
            settings.combo = AddRow(card, SettingNames.Combo, PaperControls.Switch);
            settings.splashes = AddRow(card, SettingNames.Splashes, PaperControls.Switch);
            settings.time = AddRow(card, SettingNames.Progress, PaperControls.Switch);
        });
        // The back key does the same as CONTINUE, hence the confirming sound in place of the
        // default cancel sound.
        return Finish(card, pause, pause.OnPauseScreenPlayButtonClick, ButtonSoundType.se_bt_ok);
    }

    /// <summary>
    /// Both ways on are built, and ReplayGame.OnEnable shows one of them: the free one for
    /// HalfHealth or FullHealth, the break for the others. No countdown is set here, so nothing
    /// starts by itself.
    /// </summary>
    public static SceneObject MakeRevival(SceneObject canvas, GameUI hud)
    {
        var card = MakeCard(canvas, "revival", "SING ON?");
        var offer = card.Parent!.Add<ReplayGame>();
        offer.txtOffer = AddText(card, "", PaperColors.Ink);
        offer.btnFreeRevival = AddPill(card, "SING ON", PillKind.Onward, offer.FreeRevival).Object;
        var rest = AddPill(card, "TAKE A BREAK", PillKind.Onward, hud.ShowAdsRewardToRevival);
        Paper.BreakSign(rest);
        offer.btnRevival = rest.Object;
        AddPill(card, "GIVE UP", PillKind.Back, offer.Skip);
        return Finish(card, offer, offer.Skip).Object;
    }

    /// <summary>
    /// With no revival buttons set, ReplayGame skips them. Its countdown starts when the panel is
    /// enabled and leads into the break unless GIVE UP or the back key comes first; Skip stops it.
    /// </summary>
    public static SceneObject MakeAutoRevival(SceneObject canvas)
    {
        var card = MakeCard(canvas, "auto revival", "SING ON?");
        var offer = card.Parent!.Add<ReplayGame>();
        offer.txtOffer = AddText(card, "", PaperColors.Ink);
        offer.txtCountDown = PopupBox.AddBreakCountDown(card);
        AddPill(card, "GIVE UP", PillKind.Back, offer.Skip);
        return Finish(card, offer, offer.Skip).Object;
    }

    public static SceneObject MakeGameOver(SceneObject canvas, GameUI hud)
    {
        var card = MakeCard(canvas, "game over", "OH NO");
        var gameOver = card.Parent!.Add<GameOverController>();
        var stand = card.Child("stand", static place => place.Rect.Size = new(InnerWidth, 320));
        var singer = stand.Child("singer", static singer => singer.Rect.Size = new(320));
        gameOver.charSprite = singer.Add<Image>(static picture => picture.KeepAspect = true);
        gameOver.listGameOverObject = [stand];
        AddWay(card, gameOver);
        var answers = card.Child("answers");
        // The answers get a column of their own inside the card, so that the game-over component
        // can handle them together through one WidgetGroup.
        answers.Add<LayoutGroup>(static column =>
            (column.Direction, column.Spacing, column.FitWidth, column.FitHeight) = (LayoutDirection.Vertical, Spacing, true, true));
        gameOver.answers = answers.Add<WidgetGroup>();
        var next = AddPill(answers, "NEXT", PillKind.Onward, gameOver.OnClickNextBtn);
        gameOver.btnNext = next.Object;
        // The caption is searched for among inactive children too, and must exist.
        gameOver.txtNext = next.Object.GetInChildren<Text>(includeInactive: true)!;
        gameOver.breakSign = Paper.BreakSign(next).Object;
        AddPair(answers, (Restart, PillKind.Again, hud.OnBtnReplayClick), (LevelController.ins!.gameMode.Record.ReturnName, PillKind.Back, hud.OnBtnHomeClick));
        gameOver.priceOfHome = AddPriceOfHome(answers);
        // The back key goes on the answers instead of the card, so it depends on them being
        // active.
        return Finish(answers, gameOver, gameOver.OnBackKey).Object;
    }

    /// <summary>How far the player came in the song.</summary>
    private static void AddWay(SceneObject card, GameOverController gameOver)
    {
        gameOver.txtWay = AddText(card, "", PaperColors.Ink);
        var track = card.Child("way");
        track.Rect.Size = new(InnerWidth, 44);
        track.Add<RoundBox>(static box => box.Color = PaperColors.Panel);
        var share = track.Child("sung");
        // Inset by 5 on each side, which leaves a bar 34 high in the track of 44.
        share.Rect.Fill(5, 5, 5, 5);
        gameOver.way = share.Add<Image>(static bar => (bar.Sprite, bar.Type, bar.Color) =
            (World.Current.Content.GetSprite("pictures/play#share"), ImageType.Filled, PaperColors.Amber));
    }

    /// <summary>A sheet with a title on a darkened play, as high as what is put on it.</summary>
    private static SceneObject MakeCard(SceneObject canvas, string name, string title)
    {
        var shade = Paper.Shade(canvas).Object;
        shade.Name = name;
        var card = PopupBox.AddBox(shade, CardWidth, Spacing);
        Paper.Title(card, title, 96).Rect.Size = new(InnerWidth, 120);
        return card;
    }

    /// <summary>Gives the panel a banner and its way back, which is that of one of its buttons, and hides it until it is wanted.</summary>
    /// <param name="buttons">What holds them: the key waits with them.</param>
    private static T Finish<T>(SceneObject buttons, T panel, Action onBack, ButtonSoundType sound = ButtonSoundType.se_bt_cancel) where T : Component
    {
        buttons.Add<BackKey>(key => (key.Pressed, key.Sound) = (onBack, sound));
        // The component sits on the card's parent, so switching off its object hides shade and
        // card together.
        panel.Object.SetActive(false);
        panel.Object.Add<BannerBelow>();
        return panel;
    }

    /// <summary>
    /// Callers pass an empty text and keep the result in a field of their panel, to be filled
    /// later.
    /// </summary>
    private static Text AddText(SceneObject card, string content, Color color)
    {
        var text = Paper.Text(card, content, 42, color);
        text.Rect.Size = new(InnerWidth, 50);
        (text.Wrap, text.SetsRect) = (true, true);
        return text;
    }

    /// <summary>Stands below the way home, on the right.</summary>
    private static Text AddPriceOfHome(SceneObject card)
    {
        var line = AddText(card, "", PaperColors.Mauve);
        line.Align = TextAlign.Right;
        return line;
    }

    private static Button AddPill(SceneObject parent, string caption, PillKind kind, Action onClick, float width = InnerWidth)
    {
        var button = Paper.Pill(parent, caption, kind, onClick);
        button.Rect.Size = new(width, 150);
        return button;
    }

    /// <summary>
    /// Needs at least one button, since the letters of a row are divided by their number.
    /// </summary>
    private static void AddPair(SceneObject card, params ReadOnlySpan<(string Caption, PillKind Kind, Action OnClick)> buttons)
    {
        var row = card.Child("row");
        row.Add<LayoutGroup>(static group => (group.Spacing, group.FitWidth, group.FitHeight) = (Spacing, true, true));
        // Long words get more of the row; short ones share it evenly.
        var (few, letters) = (LettersOfRow / buttons.Length, 0);
        // The sum must be complete before the first width can be worked out.
        foreach (var (caption, _, _) in buttons)
            letters += Math.Max(caption.Length, few);
        // The gaps come off first, so widths and gaps add up to InnerWidth. With two buttons a
        // caption counts at least 8 letters: RESTART WEEK has 12, so beside a short word it gets
        // 12/20 of the space, while RESTART with 7 counts as 8 and gets half.
        foreach (var (caption, kind, onClick) in buttons)
            AddPill(row, caption, kind, onClick, (InnerWidth - Spacing * (buttons.Length - 1)) * Math.Max(caption.Length, few) / letters);
    }

    /// <summary>A setting: what it is on the left, how it stands on the right.</summary>
    private static T AddRow<T>(SceneObject card, string caption, Func<SceneObject, T> makeControl) where T : Widget
    {
        // The caption also names the row's object.
        var row = card.Child(caption);
        row.Rect.Size = new(InnerWidth, 100);
        Paper.Text(row, caption, 42, PaperColors.Ink, TextAlign.Left).Rect.Fill();
        var control = makeControl(row);
        control.Rect.Pivot = new(1, 0.5f);
        // Pivot and anchor are both the middle of the right edge, so controls of different widths
        // line up there at the size they were made with.
        control.Rect.Place(new(1, 0.5f), Vector2.Zero, control.Rect.Size);
        return control;
    }
}
