using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A window on something larger, which a finger drags or flings and the wheel rolls.</summary>
public class ScrollView : Widget, IDragListener, IBranchRoot
{
    /// <summary>What is left of a fling's speed after a second.</summary>
    private const float Friction = 0.13f;

    private const float SlowestSpeed = 20;

    /// <summary>A finger slower than this lays the content down instead of flinging it.</summary>
    private const float SlowestFling = 300;

    private const float MemorySeconds = 0.08f;
    private const float UnitsANotch = 180;
    private const float GlidesASecond = 14;
    private static readonly Vector2 RevealMargin = new(60);

    /// <summary>How much of a finger's way the content follows beyond its end.</summary>
    private const float Elasticity = 0.4f;

    [NotCopied] private Touch? touch;
    [NotCopied] private Vector2 speed;
    [NotCopied] private Vector2 rolling;
    private UiRect? content;

    public ScrollView() => TakesTouch = true;

    /// <summary>Raised when the content has moved.</summary>
    public event Action? Scrolled;

    /// <summary>What is moved: a child of this object, at least as large as it in the directions that scroll.</summary>
    public UiRect ContentRect
    {
        get => content ?? throw new InvalidOperationException($"\"{Object.Name}\" has nothing to scroll: set its ContentRect.");
        set => content = value;
    }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>How far the content has been moved from its upper left end, in canvas units: right and down are positive.</summary>
    public Vector2 Offset
    {
        get
        {
            var corner = UpperLeftOf(Rect) - UpperLeftOf(ContentRect) - new Vector2(ContentRect.LocalPosition.X, ContentRect.LocalPosition.Y);
            return new Vector2(corner.X, -corner.Y);
        }
        set
        {
            var way = value - Offset;
            if (way == Vector2.Zero)
                return;
            ContentRect.AnchoredPosition += new Vector2(-way.X, way.Y);
            OnScrolled();
            Scrolled?.Invoke();
        }
    }

    /// <summary>The largest offset.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, ContentRect.Size - Rect.Size);

    /// <summary>Which part is seen: (0, 0) is the lower left end, (1, 1) the upper right one.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var (offset, range) = (Offset, Range);
            return new Vector2(range.X > 0 ? offset.X / range.X : 0, range.Y > 0 ? 1 - offset.Y / range.Y : 1);
        }
        set
        {
            Stop();
            Offset = new Vector2(value.X, 1 - value.Y) * Range;
        }
    }

    bool IDragListener.IsMoving => speed.Length() > SlowestFling;

    private bool IsDragged => touch is { IsDrag: true };

    /// <summary>Ends a fling where it is.</summary>
    public void Stop() => speed = rolling = Vector2.Zero;

    /// <summary>Glides until a part of the content is seen as a whole, with a little of what lies beside it.</summary>
    public void Reveal(UiRect part)
    {
        var corner = Rect.ToLocal(part.ToWorld(part.LocalMin)) - Rect.LocalMin;
        var below = corner - RevealMargin;
        var above = corner + part.Size + RevealMargin - Rect.Size;
        var way = Vector2.Max(above, Vector2.Zero) + Vector2.Min(below, Vector2.Zero);
        speed = Vector2.Zero;
        rolling = Vector2.Clamp(Offset + Allowed(new Vector2(way.X, -way.Y)), Vector2.Zero, Range) - Offset;
    }

    bool ITouchListener.TouchBegan(Touch began)
    {
        if (touch != null)
            return false;
        Stop();
        touch = began;
        return true;
    }

    void ITouchListener.TouchHeld(Touch held)
    {
        if (held != touch || !held.IsDrag || Canvas is not { } canvas || Clock.UnscaledDelta <= 0)
            return;
        var way = Rect.ToLocal(canvas.FromScreen(held.Position - held.Delta)) - Rect.ToLocal(canvas.FromScreen(held.Position));
        way = Allowed(new Vector2(way.X, -way.Y));
        // The mean over a moment: in the very last frame the finger often stands still.
        speed = Vector2.Lerp(speed, way / Clock.UnscaledDelta, 1 - MathF.Exp(-Clock.UnscaledDelta / MemorySeconds));
        var isBeyond = Beyond(Offset) != Vector2.Zero;
        Offset += isBeyond ? way * Elasticity : way;
    }

    void ITouchListener.TouchEnded(Touch ended) => LetGo(ended);

    void ITouchListener.TouchLost(Touch lost) => LetGo(lost);

    bool IDragListener.WantsDrag(Vector2 way) =>
        MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal && Range.X > 0 : Vertical && Range.Y > 0;

    bool IDragListener.Roll(Vector2 notches)
    {
        // A plain wheel turns up and down only, also over a list that lies.
        var way = Vertical ? new Vector2(notches.X, -notches.Y) : new Vector2(notches.X - notches.Y, 0);
        way = Allowed(way) * UnitsANotch;
        var from = Offset + rolling;
        var to = Vector2.Clamp(from + way, Vector2.Zero, Range);
        if (to == from)
            return false;
        speed = Vector2.Zero;
        rolling += to - from;
        return true;
    }

    void IBranchRoot.Bequeath(ref Inheritance inheritance) => inheritance.ClipTo(Rect);

    protected virtual void OnScrolled()
    {
    }

    protected override void OnStep()
    {
        if (content == null || IsDragged || Clock.UnscaledDelta <= 0)
            return;
        var seconds = Clock.UnscaledDelta;
        var way = speed * seconds + Share(ref rolling, seconds);
        speed *= MathF.Pow(Friction, seconds);
        var beyond = Beyond(Offset);
        if (beyond != Vector2.Zero)
        {
            speed *= MathF.Exp(-GlidesASecond * seconds);
            way -= Share(ref beyond, seconds);
        }
        if (speed.Length() < SlowestSpeed)
            speed = Vector2.Zero;
        Offset += Allowed(way);
    }

    protected override void OnDisable()
    {
        touch = null;
        Stop();
    }

    private static Vector2 UpperLeftOf(UiRect rect) => rect.LocalMin + new Vector2(0, rect.Size.Y);

    /// <summary>Takes from a way what is gone in this time: fast at first, then ever slower. The last bit goes at once.</summary>
    private static Vector2 Share(ref Vector2 way, float seconds)
    {
        var share = way.LengthSquared() < 0.25f ? way : way * (1 - MathF.Exp(-GlidesASecond * seconds));
        way -= share;
        return share;
    }

    private Vector2 Allowed(Vector2 way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);

    /// <summary>How far an offset lies outside of the range.</summary>
    private Vector2 Beyond(Vector2 offset) => Allowed(offset - Vector2.Clamp(offset, Vector2.Zero, Range));

    private void LetGo(Touch gone)
    {
        if (gone != touch)
            return;
        if (!gone.IsDrag || speed.Length() < SlowestFling)
            speed = Vector2.Zero;
        touch = null;
    }
}
