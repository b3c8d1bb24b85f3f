using System.Numerics;

namespace Quadrille.Engine;

/// <summary>What a finger can press: it sinks under the finger together with all that it carries, and changes its colours.</summary>
/// <remarks>A press is a finger that comes down and goes up on it. While one finger holds it, others do nothing.</remarks>
public abstract class Pressable : Widget, ITouchListener, IBranchRoot
{
    private const float FadeSeconds = 0.08f;

    [NotCopied] private Touch? touch;
    [NotCopied] private bool isUnderFinger;
    [NotCopied] private float depth;
    [NotCopied] private double lastLook;

    protected Pressable() => TakesTouch = true;

    public bool Interactable { get; set; } = true;

    public ButtonColors Colors { get; set; } = ButtonColors.Default;

    /// <summary>How far it goes down when pressed, in canvas units.</summary>
    public float SinkDepth { get; set; } = 6;

    public bool IsPressed => touch != null && isUnderFinger;

    /// <summary>Does what a press does.</summary>
    public void Click()
    {
        World.Touches.Tell(this);
        OnPress();
    }

    bool ITouchListener.TouchBegan(Touch began)
    {
        if (touch == null && Interactable)
            (touch, isUnderFinger) = (began, true);
        return true;
    }

    void ITouchListener.TouchHeld(Touch held)
    {
        if (held == touch)
            isUnderFinger = IsOn(held);
    }

    void ITouchListener.TouchEnded(Touch ended)
    {
        if (ended != touch)
            return;
        touch = null;
        if (IsOn(ended) && Interactable)
            Click();
    }

    void ITouchListener.TouchLost(Touch lost)
    {
        if (lost == touch)
            touch = null;
    }

    void IBranchRoot.Bequeath(ref Inheritance inheritance)
    {
        FollowFinger();
        inheritance.Tint *= Interactable ? Color.Lerp(IsOrCarries(World.Touches.Pointed) ? Colors.Pointed : Colors.Normal, Colors.Pressed, depth) : Colors.Disabled;
        inheritance.Shift -= new Vector2(0, SinkDepth * depth * Transform.WorldScale.Y);
    }

    /// <summary>A whole press has been made.</summary>
    protected abstract void OnPress();

    protected override void OnDisable()
    {
        touch = null;
        depth = 0;
    }

    /// <summary>It may have come to lie below something else since the finger came down.</summary>
    private bool IsOn(Touch finger) => IsOrCarries(World.Touches.FindWidget(finger.Position));

    private bool IsOrCarries(Widget? widget) => widget != null && (widget == this || widget.Object.IsBelow(Object));

    /// <summary>Goes down and up within a moment, in real time, so that it answers in a paused game too.</summary>
    private void FollowFinger()
    {
        var now = Clock.RealNow;
        var step = (float)(now - lastLook) / FadeSeconds;
        lastLook = now;
        depth = Math.Clamp(depth + (IsPressed ? step : -step), 0, 1);
    }
}

/// <summary>What a pressable's branch is tinted with in its states.</summary>
/// <param name="Pointed">Under the mouse.</param>
public readonly record struct ButtonColors(Color Normal, Color Pointed, Color Pressed, Color Disabled)
{
    public static readonly ButtonColors Default = new(Color.White, new(1.06f, 1.06f, 1.06f), new(0.86f, 0.84f, 0.9f), new(0.72f, 0.68f, 0.78f, 0.75f));
}
