using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Types a line letter by letter and takes it away again, such as the words of a song.</summary>
public sealed class TextAnimation : Component
{
    private const float SecondsALetter = 0.05f;

    public Text textUI = null!;

    /// <summary>False shows the whole line at once.</summary>
    public bool isPlayAnimation = true;
    public bool autoHideWhenFinish = true;

    /// <summary>Whole seconds of game time for which the complete line stays.</summary>
    public int timeDisplayBeforeHide;

    private Tween typing;
    private Routine? hideRoutine;

    /// <summary>Shows a line in place of the one before.</summary>
    public void Play(string text)
    {
        Object.SetActive(true);
        hideRoutine?.Stop();
        typing.Kill();
        if (isPlayAnimation)
        {
            textUI.Content = "";
            typing = textUI.TypeTo(text, SecondsALetter * text.Length).OnDone(OnTypingFinished);
            return;
        }
        textUI.Content = text;
        OnTypingFinished();
    }

    public void ClearText() => textUI.Content = "";

    private void OnTypingFinished()
    {
        if (!autoHideWhenFinish)
            return;
        if (timeDisplayBeforeHide == 0 || !Object.IsActive)
            ClearText();
        else
            hideRoutine = StartRoutine(DelayedCall.WaitThenInvoke(timeDisplayBeforeHide, ClearText));
    }
}
