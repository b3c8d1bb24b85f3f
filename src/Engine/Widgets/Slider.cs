using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A value between two ends that a finger sets along the width of the rectangle.</summary>
public sealed class Slider : Widget, IDragListener
{
    private float value;
    private float min;
    private float max = 1;
    private UiRect? fill;
    private UiRect? handle;
    [NotCopied] private float valueBefore;

    public Slider() => TakesTouch = true;

    /// <summary>Raised when the value has changed, by a finger or by code.</summary>
    public event Action<float>? Changed;

    public bool Interactable { get; set; } = true;

    public float Value
    {
        get => value;
        set
        {
            var before = this.value;
            SetValueSilently(value);
            if (before != this.value)
                Changed?.Invoke(this.value);
        }
    }

    public float Min
    {
        get => min;
        set
        {
            min = value;
            SetValueSilently(this.value);
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            SetValueSilently(this.value);
        }
    }

    /// <summary>The value moves in whole steps of this; 0 for smoothly.</summary>
    public float StepSize { get; set; }

    /// <summary>Counts from the right end.</summary>
    public bool IsReversed
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Reaches from the left end to the value.</summary>
    public UiRect? Fill
    {
        get => fill;
        set
        {
            fill = value;
            Show();
        }
    }

    /// <summary>Stands at the value.</summary>
    public UiRect? Handle
    {
        get => handle;
        set
        {
            handle = value;
            Show();
        }
    }

    bool IDragListener.IsMoving => false;

    private float Part => max > min ? (value - min) / (max - min) : 0;

    public void SetValueSilently(float newValue)
    {
        if (StepSize > 0)
            newValue = min + MathF.Round((newValue - min) / StepSize) * StepSize;
        value = Math.Clamp(newValue, min, Math.Max(min, max));
        Show();
    }

    bool ITouchListener.TouchBegan(Touch touch)
    {
        valueBefore = value;
        Follow(touch);
        return true;
    }

    void ITouchListener.TouchHeld(Touch touch) => Follow(touch);

    void ITouchListener.TouchEnded(Touch touch) => Follow(touch);

    /// <summary>A finger that scrolls the list around the slider has not meant it.</summary>
    void ITouchListener.TouchLost(Touch touch) => Value = valueBefore;

    bool IDragListener.WantsDrag(Vector2 way) => Interactable && MathF.Abs(way.X) >= MathF.Abs(way.Y);

    bool IDragListener.Roll(Vector2 notches) => false;

    private void Follow(Touch touch)
    {
        if (!Interactable || Canvas is not { } canvas)
            return;
        var place = Rect.ToLocal(canvas.FromScreen(touch.Position)) - Rect.LocalMin;
        var part = Math.Clamp(place.X / Rect.Size.X, 0, 1);
        Value = min + (max - min) * (IsReversed ? 1 - part : part);
    }

    private void Show()
    {
        var place = IsReversed ? 1 - Part : Part;
        if (fill != null && IsReversed)
            fill.AnchorMin = fill.AnchorMin with { X = place };
        else if (fill != null)
            fill.AnchorMax = fill.AnchorMax with { X = place };
        if (handle != null)
            (handle.AnchorMin, handle.AnchorMax) = (handle.AnchorMin with { X = place }, handle.AnchorMax with { X = place });
    }
}
