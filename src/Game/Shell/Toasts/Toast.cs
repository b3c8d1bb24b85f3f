using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Toasts;

/// <summary>One message on its way up. It gives its view back when it is gone.</summary>
public sealed class Toast : Component
{
    private const float Rise = 50;
    private const float Seconds = 2.5f;
    private const float FadeSeconds = 0.2f;
    private const float WidestText = 900;

    public Text label = null!;
    public WidgetGroup group = null!;

    /// <summary>Height at which it begins, seen from the middle of the screen.</summary>
    public float startPosition = -400;

    private static bool IsHidden => SceneLoading.Instance.bg.ActiveSelf || AdsManager.Instance.IsBreakOn;

    /// <summary>What comes behind a curtain or a break waits for its end.</summary>
    public void Show(string message, SceneObjectPool pool, Action? onClose)
    {
        SetText(message);
        Object.SiblingIndex = int.MaxValue;
        Object.Rect.AnchoredPosition = new Vector2(0, startPosition);
        group.Alpha = 0;
        World.Tweens.Kill(Object);
        StartRoutine(RiseWhenSeen(pool, onClose));
    }

    /// <summary>Runs in real time: a message must also come and go while the game stands still.</summary>
    private IEnumerator RiseWhenSeen(SceneObjectPool pool, Action? onClose)
    {
        while (IsHidden)
            yield return null;
        World.Tweens.Sequence(Object).SetRealTime()
            .Append(Object.Rect.AnchorMoveYTo(startPosition + Rise, Seconds))
            .Insert(0, group.FadeTo(1, FadeSeconds))
            .Insert(Seconds - FadeSeconds, group.FadeTo(0, FadeSeconds))
            .OnDone(() => Close(pool, onClose));
    }

    private void Close(SceneObjectPool pool, Action? onClose)
    {
        Object.SetActive(false);
        pool.Release(Object);
        onClose?.Invoke();
    }

    /// <summary>A long message breaks into lines of about the same length; the paper follows the text.</summary>
    private void SetText(string message)
    {
        label.Content = message;
        label.Wrap = false;
        var width = label.PreferredSize.X + 1;
        if (width > WidestText)
            width = Math.Min(WidestText, width / MathF.Ceiling(width / WidestText) * 1.15f);
        label.Rect.Size = label.Rect.Size with { X = width };
        label.Wrap = true;
    }
}
