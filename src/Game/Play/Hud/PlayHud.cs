using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>The play's display as it looks: time, health and score at the top edge, panels over everything.</summary>
internal static class PlayHud
{
    private static readonly Vector2 Top = new(0.5f, 1);
    private static readonly Vector2 Middle = new(0.5f);

    public static GameUI Build(GameController play)
    {
        var canvas = Canvas.Make("hud", order: 10);
        var safe = canvas.Child("SafeArea", static area => area.Rect.Fill());
        return canvas.Add<GameUI>(hud =>
        {
            play.gameUI = hud;
            var timeBar = MakeTimeBar(safe);
            play.healthBar = MakeHealthBar(safe);
            hud.textInfo = Paper.Text(safe, "", 34);
            hud.textInfo.Rect.Place(Top, new Vector2(-70, -196), new Vector2(860, 100));
            hud.listStartGame = [timeBar, play.healthBar.Object];
            var pause = MakePausePanel(canvas);
            hud.buttonPause = MakePauseButton(safe, pause);
            hud.gStartGameCountDown = MakeCountdown(canvas, hud);
            hud.gButtonSkip = MakeSkipButton(safe, play);
            hud.gReplayScreen = MakeRevivalPanel(canvas, hud);
            hud.gReplayAutoScreen = MakeAutoRevivalPanel(canvas);
            hud.gGameOver = MakeGameOverPanel(canvas, hud);
        });
    }

    private static SceneObject MakeTimeBar(SceneObject parent) => parent.Child("time", bar =>
    {
        bar.Rect.Stretch(new Vector2(0, 1), Vector2.One, 0, -10, 0, 0);
        bar.Add<Image>(static ground => (ground.Sprite, ground.Color) = (Sprite.Square, PaperColors.Violet));
        var fill = bar.Child("fill");
        fill.Rect.Fill();
        fill.Add<Image>(static way => (way.Sprite, way.Color) = (Sprite.Square, PaperColors.Amber));
        var left = Paper.Text(bar, "00:00", 34, align: TextAlign.Right);
        left.Rect.Place(new Vector2(1, 0), new Vector2(-140, -190), new Vector2(200, 50));
        bar.Add<MusicTimeBar>(time => (time.sliderTime, time.txtTimeLeft) = (bar.Add<Slider>(slider => (slider.Fill, slider.Interactable) = (fill.Rect, false)), left));
    });

    private static HealthBar MakeHealthBar(SceneObject parent)
    {
        var holder = parent.Child("health");
        holder.Rect.Place(Top, new Vector2(-54, -118), new Vector2(828, 50));
        holder.Add<RoundBox>(static box => (box.Color, box.Outline, box.OuterOutline) =
            (PaperColors.Amber, new Outline(PaperColors.Ink, 5), new Outline(PaperColors.Paper, 7)));
        var opponent = holder.Child("opponent");
        opponent.Rect.Fill(4, 4, 4, 4);
        var share = opponent.Add<Image>(static image => (image.Sprite, image.Color, image.Type) = (Sprite.Square, Color.Parse("#A31D2D"), ImageType.Filled));
        var handle = holder.Child("handle");
        handle.Rect.Place(new Vector2(0, 0.5f), Vector2.Zero, new Vector2(10));
        return holder.Add<HealthBar>(bar =>
        {
            bar.fillImage = share;
            bar.opHealthImage = share;
            bar.iconSlider = holder.Add<Slider>(slider => (slider.Handle, slider.Interactable) = (handle.Rect, false));
            bar.opIcon = MakeIcon(handle, -42);
            bar.myIcon = MakeIcon(handle, 42);
            bar.txtHealth = Paper.Text(holder, "", 32);
            bar.txtHealth.Rect.Place(new Vector2(1, 0.5f), new Vector2(-46, 0), new Vector2(80, 40));
            bar.txtHealth.Color = PaperColors.Ink;
        });
    }

    private static Image MakeIcon(SceneObject handle, float x)
    {
        var icon = handle.Child("icon");
        icon.Rect.Place(Middle, new Vector2(x, 0), new Vector2(92));
        return icon.Add<Image>();
    }

    private static SceneObject MakePauseButton(SceneObject parent, PauseGameUI panel)
    {
        var button = Paper.RoundButton(parent, "pause", panel.Open);
        button.Rect.Place(Vector2.One, new Vector2(-100, -118), new Vector2(104));
        return button.Object;
    }

    private static SceneObject MakeSkipButton(SceneObject parent, GameController play)
    {
        var button = Paper.SmallPill(parent, "SKIP", PillKind.Back, onClick: play.SkipAnimation);
        button.Rect.Place(new Vector2(1, 0), new Vector2(-150, 120), new Vector2(220, 124));
        button.Object.SetActive(false);
        return button.Object;
    }

    private static SceneObject MakeCountdown(SceneObject parent, GameUI hud) => parent.Child("countdown", count =>
    {
        count.Rect.Place(Middle, Vector2.Zero, new Vector2(600));
        hud.listCountDown = [.. new[] { "GO!", "1", "2", "3" }.Select(figure => Paper.Title(count, figure, 260).Object)];
        foreach (var figure in hud.listCountDown)
            figure.SetActive(false);
        count.SetActive(false);
    });

    private static PauseGameUI MakePausePanel(SceneObject parent)
    {
        var panel = MakePanel(parent, "pause", "PAUSE", 760);
        var pause = panel.Parent!.Add<PauseGameUI>();
        Place(Paper.Pill(panel, "PLAY", PillKind.Onward, pause.OnPauseScreenPlayButtonClick), 60);
        Place(Paper.Pill(panel, "REPLAY", PillKind.Again, pause.OnBtnReplayClick), -130);
        Place(Paper.Pill(panel, "EXIT", PillKind.Back, pause.OnPauseScreenExitButtonClick), -320);
        return pause;
    }

    private static SceneObject MakeRevivalPanel(SceneObject parent, GameUI hud)
    {
        var panel = MakePanel(parent, "revival", "ONE MORE TRY?", 600);
        var offer = panel.Parent!.Add<ReplayGame>();
        offer.btnFreeRevival = Place(Paper.Pill(panel, "SING ON", PillKind.Onward, offer.FreeRevival), 20);
        offer.btnRevival = Place(Paper.Pill(panel, "WATCH AD", PillKind.Onward, hud.ShowAdsRewardToRevival), 20);
        Place(Paper.Pill(panel, "GIVE UP", PillKind.Back, offer.Skip), -170);
        return panel.Parent!;
    }

    private static SceneObject MakeAutoRevivalPanel(SceneObject parent)
    {
        var panel = MakePanel(parent, "auto revival", "ONE MORE TRY?", 640);
        var offer = panel.Parent!.Add<ReplayGame>();
        offer.txtCountDown = Paper.Title(panel, "3", 160);
        offer.txtCountDown.Rect.AnchoredPosition = new Vector2(0, 30);
        Place(Paper.Pill(panel, "GIVE UP", PillKind.Back, offer.Skip), -200);
        return panel.Parent!;
    }

    private static SceneObject MakeGameOverPanel(SceneObject parent, GameUI hud)
    {
        var panel = MakePanel(parent, "game over", "OH NO!", 760);
        var gameOver = panel.Parent!.Add<GameOverController>();
        gameOver.btnNext = Place(Paper.Pill(panel, "NEXT", PillKind.Onward, gameOver.OnClickNextBtn), 60);
        Place(Paper.Pill(panel, "REPLAY", PillKind.Again, hud.OnBtnReplayClick), -130);
        Place(Paper.Pill(panel, "HOME", PillKind.Back, hud.OnBtnHomeClick), -320);
        return panel.Parent!;
    }

    /// <summary>A card with a title on a darkened play; hidden at first.</summary>
    private static SceneObject MakePanel(SceneObject parent, string name, string title, float height)
    {
        var shade = Paper.Shade(parent).Object;
        shade.Name = name;
        var card = Paper.Card(shade, CardKind.Dark).Object;
        card.Rect.Place(Middle, Vector2.Zero, new Vector2(820, height));
        Paper.Title(card, title, 84).Rect.Place(Top, new Vector2(0, -90), new Vector2(760, 120));
        shade.SetActive(false);
        return card;
    }

    private static SceneObject Place(Button button, float y)
    {
        button.Rect.Place(Middle, new Vector2(0, y), new Vector2(520, 160));
        return button.Object;
    }
}
