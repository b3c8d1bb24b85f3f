using Quadrille.Engine;

namespace Quadrille.Game.Shell.Popups;

/// <summary>Tells between plays that progress isn't being saved. The box stays until it is pressed or all is well again; after the next play it comes back.</summary>
public sealed class UnsavedNotice : Component
{
    private SceneObject? box;
    private bool isTold;

    protected override void OnStep()
    {
        if (SceneController.ins.OrNone() is not { IsPlay: false } menu || World.Store.Trouble == null)
        {
            Close();
            isTold = false;
        }
        else if (!isTold && menu.HasTimeForNews)
        {
            isTold = true;
            box = Show(World.Store.Trouble);
        }
    }

    private SceneObject Show(string trouble)
    {
        var canvas = Canvas.Make("unsaved", CanvasOrder.News);
        World.Scenes.Keep(canvas);
        PopupBox.AddOutside(canvas);
        var paper = PopupBox.AddBox(canvas);
        paper.Add<BackKey>(key => key.Pressed = Close);
        paper.Add<AnswersLater>();
        PopupBox.AddTitle(paper, "NOT SAVED");
        PopupBox.AddMessage(paper, $"{trouble}\nYou can play on, but what you reach is lost if this lasts.");
        PopupBox.AddButton(PopupBox.AddRow(paper), PillKind.Onward, "OK").OnClick.Add(Close);
        return canvas;
    }

    private void Close()
    {
        box.OrNone()?.Destroy();
        box = null;
    }
}
