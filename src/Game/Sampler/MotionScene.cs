/*
 * Builds one screen for movement and overlays. Build makes the camera and the popups first, then a
 * canvas with the title, a row for each curve, a line of text and a grid of buttons. The curves
 * run on their own, each disc moved by a Runner, while the buttons call a MotionShower on the
 * canvas, which gets the text and the warning handed to it here.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>Curves, shakes and typed text, and all that comes over a screen: popups, toasts and loading overlays. Escape asks whether to leave.</summary>
public sealed class MotionScene : Scene
{
    private static readonly Ease[] Curves =
        [Ease.Linear, Ease.InQuad, Ease.OutQuad, Ease.InOutQuad, Ease.InOutCubic, Ease.InOutSine, Ease.OutBack, Ease.OutElastic, Ease.OutBounce, Ease.InOutBounce];

    public override IEnumerable<string> Needs => ["pictures/icons", "pictures/loading"];

    public override void Build()
    {
        new SceneObject("camera").Add<Camera>(camera => camera.Background = PaperColors.DeepNight);
        CommonPopupCanvas.Build();
        ExitGamePopupCanvas.Build();
        var canvas = Canvas.Make("motion");
        // The title has to come first on the canvas: MotionShower shakes and punches the canvas's
        // first child.
        Paper.Title(canvas, "MOTION").Rect.Place(new(0.5f, 1), new(0, -110), new(700, 120));
        // Ten curves at steps of 72 reach from -230 down to -878, which leaves room above the text
        // at -990.
        for (var i = 0; i < Curves.Length; i++)
            AddCurve(canvas, Curves[i], -230 - i * 72);
        var text = Paper.Text(canvas, "", 44);
        text.Rect.Place(new(0.5f, 1), new(0, -990), new(1000, 70));

        var shower = canvas.Add<MotionShower>(show => (show.Text, show.Warning) = (text, SomethingWentWrongCanvas.Build()));
        var grid = canvas.Child("buttons");
        grid.Rect.Stretch(Vector2.Zero, new(1, 0), 27, 40, 27, -830);
        // Three cells of 330 and two gaps of 16 make a row 1022 wide; the twelve buttons fill four
        // such rows in the order of the calls below.
        grid.Add<LayoutGroup>(group =>
        {
            (group.Direction, group.Columns, group.CellSize) = (LayoutDirection.Grid, 3, new(330, 124));
            (group.Spacing, group.Align) = (16, TextAlign.Top);
        });
        Add("Type", shower.Type, PillKind.Again);
        Add("Shake", shower.Shake, PillKind.Again);
        Add("Punch", shower.Punch, PillKind.Again);
        Add("Toast", shower.Toast, PillKind.Onward);
        Add("Long toast", shower.LongToast, PillKind.Onward);
        Add("Pause", shower.Pause, PillKind.Earned);
        Add("1 button", shower.ShowOne, PillKind.Back);
        Add("2 buttons", shower.ShowTwo, PillKind.Back);
        Add("4 buttons", shower.ShowFour, PillKind.Back);
        Add("Loading", shower.ShowLoading, PillKind.Back);
        Add("Light load", shower.ShowAlphaLoading, PillKind.Back);
        Add("Warning", shower.ShowWarning, PillKind.Back);

        void Add(string name, Action onClick, PillKind kind) => Paper.SmallPill(grid, name, kind, onClick: onClick);
    }

    private static void AddCurve(SceneObject canvas, Ease ease, float y)
    {
        Paper.Text(canvas, ease.ToString(), 36, align: TextAlign.Left).Rect.Place(new(0, 1), new(180, y), new(300, 60));
        var disc = canvas.Child("disc");
        disc.Rect.Place(new(0, 1), new(420, y), new(52));
        disc.Add<RoundBox>(box => box.Color = PaperColors.Amber);
        disc.Add<Runner>(runner => runner.Ease = ease);
    }

    /// <summary>Goes forth and back on a curve.</summary>
    private sealed class Runner : Component
    {
        public Ease Ease { get; set; }

        /// <summary>
        /// Ease is read here, so AddCurve sets it while adding the component. The disc swings
        /// between the 420 it was placed at and 980, 1.5 seconds each way.
        /// </summary>
        protected override void OnStart() =>
            Object.Rect.AnchorMoveXTo(980, 1.5f).SetEase(Ease).SetLoops(-1, LoopKind.PingPong);
    }
}
