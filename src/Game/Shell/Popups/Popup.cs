using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Popups;

/// <summary>A panel that is put to one of two places of the screen: where it is seen, and where it isn't.</summary>
public class Popup : Component
{
    private const float ReShowSeconds = 0.2f;

    public UiRect hidePos = null!;
    public UiRect showPos = null!;

    /// <summary>Switched on and off with the panel, if the scene names one beside the panel's own object.</summary>
    public SceneObject? popup;

    private bool isShowing;

    public void showPopup()
    {
        popup.OrNone()?.SetActive(true);
        MoveGuiElement(showPos.AnchoredPosition);
        isShowing = true;
    }

    public void hidePopup()
    {
        MoveGuiElement(hidePos.AnchoredPosition);
        if (popup != Object)
            popup.OrNone()?.SetActive(false);
        isShowing = false;
    }

    /// <summary>Hides the panel for a moment, so that a new text is seen as one.</summary>
    public void ReShow() => StartRoutine(ReShowRoutine());

    public bool isShow() => isShowing;

    public void MoveGuiElement(Vector2 position) => Object.Rect.AnchoredPosition = position;

    protected override void OnCreate() => popup ??= Object;

    private IEnumerator ReShowRoutine()
    {
        hidePopup();
        yield return Wait.Seconds(ReShowSeconds);
        showPopup();
    }
}
