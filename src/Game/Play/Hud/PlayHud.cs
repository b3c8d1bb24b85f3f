/*
 * Builds the play's display from code and hands its parts to GameUI, HealthBar and GameController.
 * Build makes the canvas and the page for the top edge, then does the rest inside the set-up of
 * the GameUI component, where later parts use earlier ones. The Make methods each create one part,
 * place it and return what the caller has to keep. The virtual methods let a subclass choose other
 * holders or other component classes while Build's order stays the same.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>The play's display as it looks: time, health and score at the top edge, panels over everything.</summary>
public class PlayHud
{
    /// <summary>
    /// Anchors are shares of the parent, counted from its lower left corner, so (0, 1) is the upper
    /// left. Heights grow upward, which is why places below the upper edge are negative.
    /// </summary>
    private static readonly Vector2 TopLeft = new(0, 1);
    private static readonly Vector2 TopRight = Vector2.One;
    private static readonly Vector2 Middle = new(0.5f);

    /// <summary>Height of the middle of the health bar below the upper edge; everything else at the top keeps to it.</summary>
    private const float BarHeight = -119;

    public virtual GameUI Build(GameController play)
    {
        var canvas = Canvas.Make("hud", order: 10);
        var top = MakePage(canvas);
        var panels = MakePanelCanvas(canvas);
        return AddDisplay(canvas, hud =>
        {
            play.gameUI = hud;
            var timeBar = MakeTimeBar(canvas, top);
            play.healthBar = MakeHealthBar(top);
            // The icons come into being inside MakeHealthBar, so the health bar has to be made
            // before this.
            play.musicController.AddRange([play.healthBar.myIcon.Object, play.healthBar.opIcon.Object]);
            hud.textInfo = MakeScoreLine(top);
            AddFrameCounter(top);
            // These two carry the components that GameUI.ApplyHudVisibility asks for. The button
            // against hints is left out, as GameUI.OnStart adds it only when the tutorial is
            // wanted.
            hud.listStartGame = [timeBar, play.healthBar.Object];
            hud.gStartGameCountDown = MakeCountdown(canvas, hud);
            hud.gButtonSkip = MakeSkipButton(top, "SKIP", play.SkipAnimation);
            hud.gButtonSkipTutorial = MakeSkipButton(top, "NO HINTS", hud.SkipTutorial);
            hud.pauseScreen = PlayPanels.MakePause(panels, hud, play.WayOut);
            // The button is bound to the panel's Open, so the panel must exist by now.
            hud.buttonPause = MakePauseButton(top, hud.pauseScreen);
            hud.gReplayScreen = PlayPanels.MakeRevival(panels, hud);
            hud.gReplayAutoScreen = PlayPanels.MakeAutoRevival(panels);
            hud.gGameOver = PlayPanels.MakeGameOver(panels, hud);
        });
    }

    /// <summary>Where everything at the top edge stands.</summary>
    protected virtual SceneObject MakePage(SceneObject canvas) => Paper.Page(canvas);

    protected virtual SceneObject MakePanelCanvas(SceneObject canvas) => canvas;

    /// <summary>
    /// An override may add a subclass of GameUI but has to run setUp on it: everything after the
    /// canvases is built in there.
    /// </summary>
    protected virtual GameUI AddDisplay(SceneObject canvas, Action<GameUI> setUp) => canvas.Add(setUp);

    protected virtual HealthBar AddHealthBar(SceneObject holder, Action<HealthBar> setUp) => holder.Add(setUp);

    /// <summary>The song's way lies along the upper edge of the whole picture; what is left of it stands below the pause button.</summary>
    private static SceneObject MakeTimeBar(SceneObject canvas, SceneObject top) => canvas.Child("time", bar =>
    {
        bar.Rect.Stretch(TopLeft, TopRight, 0, -10, 0, 0);
        bar.Add<Image>(static ground => ground.Color = PaperColors.Paper.WithAlpha(0.25f));
        var fill = bar.Child("fill");
        fill.Rect.Fill();
        fill.Add<Image>(static way => way.Color = PaperColors.Amber);
        var left = MakeText(bar, "", TextAlign.Center);
        left.Rect.Place(new(0.5f, 1), new(440, BarHeight - 73), new(160, 50));
        bar.Add<MusicTimeBar>(time =>
            (time.sliderTime, time.txtTimeLeft) = (bar.Add<Slider>(slider => (slider.Fill, slider.Interactable) = (fill.Rect, false)), left));
    });

    /// <summary>Its two lines stand above and below the health bar.</summary>
    private static Text MakeScoreLine(SceneObject top)
    {
        var line = MakeText(top, "", TextAlign.Left);
        // With the pivot at the left middle, the text is centred on the same height as the health
        // bar, and the wide line spacing leaves the gap in which the bar lies.
        line.Rect.Pivot = new(0, 0.5f);
        line.Rect.Place(TopLeft, new(72, BarHeight), new(830, 300));
        line.Block.LineSpacing = 2.5f;
        line.FitBox = true;
        return line;
    }

    /// <summary>In the corner that nothing else needs.</summary>
    private static void AddFrameCounter(SceneObject top)
    {
        var rate = MakeText(top, "", TextAlign.Left);
        rate.Size = 32;
        rate.Rect.Place(Vector2.Zero, new(125, 32), new(200, 44));
        top.Add<FpsCounter>(counter => counter.fpsText = rate);
    }

    private static Text MakeText(SceneObject parent, string content, TextAlign align)
    {
        var text = Paper.Text(parent, content, 36, align: align);
        text.Block.Outline = new Outline(PaperColors.Ink, 5);
        return text;
    }

    private HealthBar MakeHealthBar(SceneObject top)
    {
        var holder = top.Child("health");
        holder.Rect.Pivot = new(0, 0.5f);
        holder.Rect.Place(TopLeft, new(70, BarHeight), new(830, 50));
        holder.Add<RoundBox>(static frame => (frame.Color, frame.Outline) = (PaperColors.Ink, new Outline(PaperColors.Paper, 9)));
        var player = MakeShare(holder, "player", PaperColors.Amber);
        var opponent = MakeShare(holder, "opponent", Color.Parse("#B3202F"));
        // The opponent's share lies over the player's, which keeps its full width and shows where
        // it is not covered. HealthBar fills this image to 1 minus the player's share: health 45
        // of 60 is a share of 0.75, so a quarter is covered.
        opponent.Type = ImageType.Filled;
        var way = holder.Child("way");
        // The border travels 830 − 2 × 70 = 690 units. The slider is reversed, so a growing share
        // of the player moves it left, towards the opponent's end; the opponent's icon therefore
        // sits left of it and the player's right.
        way.Rect.Fill(70, 0, 70, 0);
        var border = way.Child("border");
        border.Rect.Place(new(0, 0.5f), Vector2.Zero, new(10));
        return AddHealthBar(holder, bar =>
        {
            bar.fillImage = bar.opHealthImage = opponent;
            bar.myHealthImage = player;
            bar.iconSlider = way.Add<Slider>(slider => (slider.IsReversed, slider.Handle, slider.Interactable) = (true, border.Rect, false));
            bar.opIcon = MakeIcon(border, -42);
            bar.myIcon = MakeIcon(border, 42);
            bar.txtHealth = MakeText(holder, "", TextAlign.Right);
            bar.txtHealth.Rect.Place(new(1, 0.5f), new(-80, 0), new(80, 40));
        });
    }

    private static Image MakeShare(SceneObject bar, string name, Color color)
    {
        var share = bar.Child(name);
        share.Rect.Fill(13, 13, 13, 13);
        return share.Add<Image>(image => (image.Sprite, image.Color) = (bar.World.Content.GetSprite("pictures/play#share"), color));
    }

    /// <summary>
    /// The image starts without a picture; HealthBar.ShowIcon sets one from the singer and hides
    /// the icon as long as there is none.
    /// </summary>
    private static Image MakeIcon(SceneObject border, float x)
    {
        var icon = border.Child("icon");
        icon.Rect.Place(Middle, new(x, 0), new(96));
        icon.Add<ImageScaleTick>(static pulse => (pulse.scale, pulse.time) = (new Vector2(1.1f), 0.12f));
        return icon.Add<Image>();
    }

    private static SceneObject MakePauseButton(SceneObject top, PauseGameUI panel)
    {
        var button = Paper.RoundButton(top, "pause", panel.Open);
        // The right edge lies at −100 + 108 / 2 = −46, in line with the skip buttons.
        button.Rect.Place(TopRight, new(-100, BarHeight), new(108));
        button.Object.Children[0].Rect.Size = new(62);
        return button.Object;
    }

    private static SceneObject MakeSkipButton(SceneObject top, string caption, Action onClick)
    {
        var button = Paper.SmallPill(top, caption, PillKind.Back, "right", onClick);
        // Half the width is taken off so that captions of different length end at the same edge: a
        // button 200 wide has its middle at −146 and ends at −46. Both skip buttons have this
        // place; GameUI.StartAnimation hides the one for hints when it shows the other.
        button.Rect.Place(TopRight, new(-46 - button.Rect.Size.X / 2, -300), button.Rect.Size);
        button.Sound = ButtonSoundType.se_bt;
        button.Object.SetActive(false);
        return button.Object;
    }

    private static SceneObject MakeCountdown(SceneObject canvas, GameUI hud) => canvas.Child("countdown", count =>
    {
        count.Rect.Place(Middle, new(0, -60), new(600));
        // GameUI shows index step − 1 while step counts down, so the figure that appears last
        // stands first.
        hud.listCountDown = [.. new[] { "countGo", "count1", "count2", "count3" }.Select(name => MakeFigure(count, name))];
        count.SetActive(false);
    });

    private static SceneObject MakeFigure(SceneObject count, string name)
    {
        var figure = Paper.Picture(count, "pictures/marks#" + name).Object;
        figure.Add<ShowAnimation>(static show => (show.showAnimType, show.maxZoom, show.timeAnim) = (ShowAnimType.ZOOM_IN, 1.7f, 0.18f));
        figure.SetActive(false);
        return figure;
    }
}
