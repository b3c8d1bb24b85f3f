/*
 * Builds what ToastManager lacks: a canvas with its holder when none is there, and a new toast
 * when the pool has none to give.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Toasts;

/// <summary>How toasts look, and the place for them that outlives every scene.</summary>
internal static class ToastCanvas
{
    public static ToastHolder Make()
    {
        var canvas = Canvas.Make("Toasts", CanvasOrder.Toast);
        World.Current.Scenes.Keep(canvas);
        return canvas.Add<ToastHolder>();
    }

    public static SceneObject MakeToast(ToastHolder holder)
    {
        var paper = Paper.Card(holder.Object, CardKind.Dark);
        // A card takes touches by default; a toast must let them through to what lies below.
        paper.TakesTouch = false;
        var toast = paper.Object;
        toast.Add<LayoutGroup>(group =>
        {
            group.Align = TextAlign.Center;
            group.Padding = new Border(56, 36, 56, 36);
            (group.FitWidth, group.FitHeight) = (true, true);
        });
        var label = Paper.Text(toast, "", 42);
        label.SetsRect = true;
        var fade = toast.Add<WidgetGroup>(group => group.TakesTouch = false);
        // Toast.Show uses both label and group, so they are set here before the first message.
        toast.Add<Toast>(t => (t.label, t.group) = (label, fade));
        return toast;
    }
}
