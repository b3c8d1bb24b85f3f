using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Leads every finger to the topmost widget under it. What a widget takes, the world below doesn't see.</summary>
public sealed class Touches
{
    /// <summary>In canvas units: a finger that moves less still presses.</summary>
    private const float DragDistance = 24;

    /// <summary>Longest time between the two presses of a double press.</summary>
    private const double DoublePressSeconds = 0.3;

    private readonly World world;
    private readonly Input input;
    private readonly List<Canvas> canvases = [];
    private readonly List<Touch> touches = [];
    private readonly List<Finger> taken = [];
    private ITouchListener? lastPressed;
    private Finger lastPress;

    internal Touches(World world)
    {
        this.world = world;
        input = world.Input;
    }

    /// <summary>Raised for every finger that comes down, with the widget under it.</summary>
    internal event Action<Widget?>? Pressed;

    /// <summary>Raised for every button and switch that is pressed, before it does anything.</summary>
    public event Action<Pressable>? Clicked;

    /// <summary>The widget under the mouse.</summary>
    public Widget? Pointed { get; private set; }

    /// <summary>True for a finger of this frame that came down on a widget.</summary>
    public bool Takes(in Finger finger) => taken.Contains(finger);

    /// <summary>The topmost widget at a place, of those that take touches.</summary>
    /// <param name="position">Screen pixels.</param>
    public Widget? FindWidget(Vector2 position)
    {
        canvases.Settle(IsInFront);
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            var canvas = canvases[i];
            if (Find(canvas.Object, new Inheritance(canvas, canvas.Color), position) is { } widget)
                return widget;
        }
        return null;
    }

    internal void Add(Canvas canvas) => canvases.Add(canvas);

    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    internal void Tell(Pressable pressed) => Clicked?.Invoke(pressed);

    internal void Step()
    {
        taken.Clear();
        foreach (var finger in input.Fingers)
        {
            if (!finger.IsKey)
                Take(finger);
        }
        Pointed = FindWidget(input.Pointer);
        if (input.Wheel != default)
            Roll(input.Wheel);
    }

    private static Widget? Find(SceneObject branch, Inheritance inheritance, Vector2 position)
    {
        var components = branch.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is IBranchRoot root && components[i].IsWorking)
                root.Bequeath(ref inheritance);
        }
        if (inheritance.IsOutOfReach || inheritance.IsHidden || inheritance.Clip?.Contains(position) == false)
            return null;
        for (var i = branch.Children.Count - 1; i >= 0; i--)
        {
            if (branch.Children[i].IsActive && Find(branch.Children[i], inheritance, position) is { } found)
                return found;
        }
        for (var i = components.Count - 1; i >= 0; i--)
        {
            if (components[i] is Widget { TakesTouch: true, IsWorking: true } widget && widget.Contains(inheritance.Canvas.FromScreen(position)))
                return widget;
        }
        return null;
    }

    private static bool IsListening(ITouchListener? listener) => listener is Component { IsWorking: true };

    /// <summary>Boards in the world lie behind overlays, each kind in its order.</summary>
    private static bool IsInFront(Canvas one, Canvas other)
    {
        if (one.Space != other.Space)
            return one.Space == CanvasSpace.Overlay;
        return one.SortingLayer != other.SortingLayer ? one.SortingLayer > other.SortingLayer : one.Order > other.Order;
    }

    /// <summary>Tells the finger's listener. What a press does may fail without ending the game.</summary>
    private void Take(in Finger finger)
    {
        try
        {
            if (finger.Phase == FingerPhase.Began)
                Begin(finger);
            else if (TouchOf(finger) is { } touch)
                GoOn(touch, finger);
        }
        catch (Exception fault)
        {
            world.Report(fault, "The answer to a press");
        }
    }

    private Touch? TouchOf(in Finger finger)
    {
        foreach (var touch in touches)
        {
            if (touch.Finger == finger.Index)
                return touch;
        }
        return null;
    }

    private void Begin(in Finger finger)
    {
        var widget = FindWidget(finger.Position);
        Pressed?.Invoke(widget);
        if (widget == null)
            return;
        taken.Add(finger);
        var touch = new Touch(finger, widget);
        touches.Add(touch);
        for (var at = widget.Object; at != null; at = at.Parent)
        {
            if (at.Get<IDragListener>() is { IsMoving: true } moving && IsListening(moving) && moving.TouchBegan(touch))
            {
                touch.Holder = moving;
                return;
            }
        }
        for (var at = widget.Object; at != null && touch.Holder == null; at = at.Parent)
        {
            if (at.Get<ITouchListener>() is not { } listener || !IsListening(listener))
                continue;
            if (IsMeantForAnother(finger, listener, DragDistance * (widget.Canvas?.PixelsPerUnit ?? 1)))
                return;
            if (listener.TouchBegan(touch))
                touch.Holder = listener;
        }
        if (touch.Holder is Pressable)
            (lastPressed, lastPress) = (touch.Holder, finger);
    }

    /// <summary>The second press of a double press does nothing to a button that the first one has only just brought there.</summary>
    private bool IsMeantForAnother(in Finger finger, ITouchListener listener, float reach) =>
        listener is Pressable && lastPressed != null && listener != lastPressed
        && finger.Time - lastPress.Time < DoublePressSeconds && Vector2.Distance(finger.Position, lastPress.Position) < reach;

    private void GoOn(Touch touch, in Finger finger)
    {
        taken.Add(finger);
        touch.Follow(finger);
        if (!IsListening(touch.Holder))
            touch.Holder = null;
        if (!touch.IsDrag && finger.Phase == FingerPhase.Moved)
            TryDrag(touch);
        switch (finger.Phase)
        {
            case FingerPhase.Ended:
                touches.Remove(touch);
                touch.Holder?.TouchEnded(touch);
                break;
            case FingerPhase.Cancelled:
                touches.Remove(touch);
                touch.Holder?.TouchLost(touch);
                break;
            default:
                touch.Holder?.TouchHeld(touch);
                break;
        }
    }

    private void TryDrag(Touch touch)
    {
        var way = touch.Position - touch.Start;
        if (way.Length() < DragDistance * (touch.Widget.Canvas?.PixelsPerUnit ?? 1))
            return;
        for (var at = touch.Widget.Object; at != null; at = at.Parent)
        {
            if (at.Get<IDragListener>() is not { } listener || !IsListening(listener) || !listener.WantsDrag(way))
                continue;
            touch.IsDrag = true;
            if (touch.Holder == listener)
                return;
            touch.Holder?.TouchLost(touch);
            touch.Holder = listener.TouchBegan(touch) ? listener : null;
            return;
        }
    }

    private void Roll(Vector2 notches)
    {
        for (var at = Pointed?.Object; at != null; at = at.Parent)
        {
            if (at.Get<IDragListener>() is { } listener && IsListening(listener) && listener.Roll(notches))
                return;
        }
    }
}
