/*
 * Builds the result screen in two parts: BuildBackdrop sets up the stage with its singers, and
 * Fill lays the panels over it. Fill stores the result panel, the week panel and the three boost
 * offers in the controller, which later decides what to switch on. The buttons call GameResultUI,
 * which passes the choice to that controller. Subclasses replace the mood, the controller or the
 * result panel through the virtual methods.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>The screen after a play: the stage that was played on, and over it how it went. Modes with another result bring their own panel and controller.</summary>
public class GameResultScene : MenuScene
{
    /// <summary>
    /// Looked up on every read, so a LevelController must exist before Needs or BuildBackdrop is
    /// used.
    /// </summary>
    private static Song Song => LevelController.ins!.GetCurrentSong();

    /// <summary>
    /// The sound names must match those played later, such as "victory" and "gameOverEnd" in
    /// GameResultUI and "offer" in AddOffer.
    /// </summary>
    public override IEnumerable<string> Needs =>
    [
        .. base.Needs, GameContent.StagePath(Song), WeekClearPanel.Tune, .. AchievementNotificationController.Pictures,
        "sounds/victory", "sounds/gameOverEnd", "sounds/achievement", "sounds/present", "sounds/offer",
    ];

    /// <summary>Null where the song's stage can't be shown.</summary>
    protected MapData? Stage { get; private set; }

    protected override void BuildBackdrop()
    {
        Stage = PlayedLook.Last.MakeStage(Song);
        // Without a stage the plain backdrop of the base takes over, and the mood, the wide camera
        // and the shade are all skipped. Stage then stays null, which subclasses have to expect.
        if (Stage is not { } stage)
        {
            base.BuildBackdrop();
            return;
        }
        // What a stage counts belongs to the play.
        stage.Object.GetInChildren<PlayerHealth2>(includeInactive: true)?.Object.SetActive(false);
        ShowMood(stage);
        MenuCamera.Build(isWide: true);
        MenuBackdrop.AddShade(0.25f);
    }

    /// <summary>Everybody cheers for a song or a week that was won; a song that was lost saddens the player's side.</summary>
    protected virtual void ShowMood(MapData stage)
    {
        // A week that is being left gets cheers even if its last song was lost. The pattern also
        // fails when there is no DataTransaction, and that leads to cheers too.
        if (DataTransaction.Instance is { IsWin: false } && !LevelController.ins!.IsWeekLeft)
        {
            // The opponent is left out here and keeps whatever animation the stage gave him.
            HangingHead.AddTo(stage.myPlayer);
            HangingHead.AddTo(stage.girlFriendPlayer);
            return;
        }
        Cheers.Begin(stage.myPlayer);
        Cheers.Begin(stage.girlFriendPlayer);
        Cheers.Begin(stage.opPlayer);
    }

    protected virtual GameResultSceneController AddController(SceneObject holder) => holder.Add<GameResultSceneController>();

    /// <summary>The panel that tells how it went; the controller shows it.</summary>
    protected virtual SceneObject AddResult(SceneObject page) => page.Child("panel", static panel =>
    {
        panel.Rect.Fill();
        var result = panel.Add<GameResultUI>();
        result.ratePopup = RatePopupCanvas.Build();
        result.gameResultText = ResultPaper.AddHeadline(panel);
        result.sheet = ResultSheet.Build(panel);
        AddButtons(ResultPaper.AddRow(panel), result);
        // Stays off until the controller's ShowResultScreen switches it on. GameResultUI tells its
        // lines from OnEnable, so showing the panel is what starts them.
        panel.SetActive(false);
    });

    protected override void Fill(SceneObject page)
    {
        // Comes first because the week panel is built with a reference to the controller, and the
        // lines below fill its fields.
        var controller = AddController(new SceneObject("result"));
        controller.gGameResult = AddResult(page);
        controller.gWeekClear = WeekClearPanel.Build(page, controller);
        // What HOME costs has the same place.
        if (!LevelController.ins!.IsWeekAtStake)
            ResultPaper.AddPromotion(page);
        // The tickets above the sheet stay bright.
        RewardSystem.Build(shade: 0);
        // All three offers are built in advance and switched off. After a lost play that is to be
        // replayed, the controller picks one missing boost at random and shows the offer held in
        // the matching field, so type and field must agree.
        var offers = Canvas.Make("boost offers", CanvasOrder.Popup);
        controller.itemBoostUseAutoPopup = AddOffer(offers, BoostType.Health, "MORE HEALTH?", "Take a short break and start with more health.");
        controller.itemGhostTappingBoostUseAutoPopup = AddOffer(offers, BoostType.GhostTap, "GHOST TAPS?", "Take a short break, and taps without a note cost nothing.");
        controller.itemLuckyStarBoostUseAutoPopup = AddOffer(offers, BoostType.LuckyStar, "LUCKY STAR?", "Take a short break, and a lucky star waits for you.");
    }

    private static void AddButtons(SceneObject row, GameResultUI result)
    {
        // Every button is made here whatever the outcome; UpdateButtons later decides which of
        // them are visible.
        result.btnHome = Paper.Pill(row, "HOME", PillKind.Back, result.OnClickBtnHome).Object;
        AddPriceOfHome(result.btnHome);
        var isWeek = LevelController.ins!.IsStoryMode();
        var replay = Paper.Pill(row, isWeek ? PlayPanels.RestartWeek : "REPLAY", PillKind.Again, result.OnClickBtnReplay);
        // Only the width changes: a week gets 500 for its longer label, a single song keeps the
        // width the pill came with.
        replay.Rect.Size = replay.Rect.Size with { X = isWeek ? 500 : replay.Rect.Size.X };
        result.btnReplay = replay.Object;
        (result.btnUnlockAndReplay, result.txtNumAdsRemainCurrentSong) = AddPriced(row, "REPLAY", "cupSign", PillKind.Again, result.OnClickBtnUnlockAndReplay);
        result.btnNext = Paper.Pill(row, "NEXT", PillKind.Onward, result.OnClickBtnNext).Object;
        (result.btnUnlockAndNext, result.txtNumAdsRemainNextSong) = AddPriced(row, "NEXT", "cupSign", PillKind.Onward, result.OnClickBtnUnlockAndNext);
        (result.btnUnlockByCoinAndNext, result.txtNumCoinNeedNextSong) =
            AddPriced(row, "NEXT", "coin", PillKind.Earned, result.OnClickButtonUnlockByCoinAndNext);
    }

    private static void AddPriceOfHome(SceneObject home)
    {
        var line = Paper.Text(home, "", 36, align: TextAlign.Left);
        line.Block.Outline = new Outline(PaperColors.Ink, 5);
        line.Rect.Pivot = new(0, 0.5f);
        // Hangs below the button: centred 44 under its lower edge and 44 high, the line covers 22
        // to 66 below it.
        line.Rect.Place(Vector2.Zero, new(10, -44), new(560, 44));
        PlayPanels.ShowPriceOfHome(line);
    }

    /// <summary>A pill whose second line says what it costs.</summary>
    protected static (SceneObject Button, Text Price) AddPriced(SceneObject row, string word, string icon, PillKind kind, Action onClick)
    {
        var button = Paper.Pill(row, word, kind, onClick);
        // The caller keeps both parts: the button to show or hide it, the text to write the price
        // once it is known.
        return (button.Object, Paper.Price(button, icon));
    }

    private static SceneObject AddOffer(SceneObject canvas, BoostType type, string title, string message) => canvas.Child(type.ToString(), container =>
    {
        container.Rect.Fill();
        Paper.Shade(container);
        var box = PopupBox.AddBox(container);
        PopupBox.AddTitle(box, title);
        PopupBox.AddMessage(box, message);
        var seconds = PopupBox.AddBreakCountDown(box);
        // Switched off before the sound component is added, so that the sound goes with showing
        // the offer and not with building it.
        container.SetActive(false);
        var offer = container.Add<RewardFullAutoShow>();
        offer.txtCountDown = seconds;
        offer.onAutoRun = () =>
        {
            // The boost is taken before the scene may switch, so that it is in place when the
            // replay begins.
            BoostItem.Take(type);
            GameResultSceneController.ins!.AllowActiveScene();
        };
        // Refusing still has to call AllowActiveScene: the replay was loaded with its activation
        // held back, and the player would otherwise be stuck on this screen.
        offer.onSkip = static () => GameResultSceneController.ins!.AllowActiveScene();
        // The button and the back key share one handler, so both ways of refusing behave alike.
        PopupBox.AddButton(PopupBox.AddRow(box), PillKind.Back, "NO THANKS").OnClick.Add(offer.Refuse);
        container.Add<BackKey>(key => key.Pressed = offer.Refuse);
        container.Add<PlayOnEnable>(static shown => shown.soundFx = "offer");
    });
}
