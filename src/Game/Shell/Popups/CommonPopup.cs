using Quadrille.Engine;

namespace Quadrille.Game.Shell.Popups;

/// <summary>The message box of a scene: a title, a message and up to four buttons.</summary>
public sealed class CommonPopup : Component
{
    /// <summary>All that is shown and hidden.</summary>
    public SceneObject container = null!;
    public Text titleText = null!;
    public Text messageText = null!;

    /// <summary>The buttons from first to last, with their captions and what a press does.</summary>
    public Button[] buttons = [];
    public Text[] buttonTexts = [];
    public Action?[] buttonActions = new Action?[4];

    /// <summary>Holds the third and the fourth button.</summary>
    public SceneObject secondRow = null!;

    /// <summary>What lies around the box.</summary>
    public Button buttonClose = null!;

    /// <summary>Seen while a press beside the box closes it.</summary>
    public Button buttonCorner = null!;
    public bool closeWhenTouchOut;

    /// <summary>The popup of the present scene; not every scene has one.</summary>
    public static CommonPopup? ins => Latest<CommonPopup>.Value;

    /// <summary>Leaves the buttons as the last showing had them; the first time there are none.</summary>
    public void Show(string title, string message, bool closeWhenTouchOut = true)
    {
        titleText.Content = title;
        messageText.Content = message;
        this.closeWhenTouchOut = closeWhenTouchOut;
        buttonCorner.Object.SetActive(closeWhenTouchOut);
        container.SetActive(true);
    }

    public void Show(string title, string message, string? caption1, Action? action1, bool closeWhenTouchOut = true)
    {
        SetButtons((caption1, action1));
        Show(title, message, closeWhenTouchOut);
    }

    public void Show(
        string title, string message, string? caption1, Action? action1, string? caption2, Action? action2, bool closeWhenTouchOut = true)
    {
        SetButtons((caption1, action1), (caption2, action2));
        Show(title, message, closeWhenTouchOut);
    }

    public void Show(
        string title, string message, string? caption1, Action? action1, string? caption2, Action? action2,
        string? caption3, Action? action3, bool closeWhenTouchOut = true)
    {
        SetButtons((caption1, action1), (caption2, action2), (caption3, action3));
        Show(title, message, closeWhenTouchOut);
    }

    public void Show(
        string title, string message, string? caption1, Action? action1, string? caption2, Action? action2,
        string? caption3, Action? action3, string? caption4, Action? action4, bool closeWhenTouchOut = true)
    {
        SetButtons((caption1, action1), (caption2, action2), (caption3, action3), (caption4, action4));
        Show(title, message, closeWhenTouchOut);
    }

    public void Hide() => container.SetActive(false);

    /// <summary>A press doesn't hide the popup: an action that should close it does so itself.</summary>
    public void OnClickButton(int index) => buttonActions[index]?.Invoke();

    public void OnClickOutContainer()
    {
        if (closeWhenTouchOut)
            Hide();
    }

    /// <summary>Closes the popup; one that wants an answer gets its last one, which refuses.</summary>
    public void OnBackKey()
    {
        var last = Array.FindLastIndex(buttons, static button => button.Object.ActiveSelf);
        if (closeWhenTouchOut || last < 0)
            Hide();
        else
            OnClickButton(last);
    }

    protected override void OnCreate() => Latest<CommonPopup>.Value = this;

    protected override void OnStart()
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            var index = i;
            buttons[i].Clicked += () => OnClickButton(index);
        }
        buttonClose.Clicked += OnClickOutContainer;
    }

    private void SetButtons(params ReadOnlySpan<(string? Caption, Action? Action)> wanted)
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            if (i < wanted.Length)
                (buttonTexts[i].Content, buttonActions[i]) = (wanted[i].Caption ?? "", wanted[i].Action);
            buttons[i].Object.SetActive(i < wanted.Length);
        }
        secondRow.SetActive(wanted.Length > 2);
    }
}
