/*
 * Keeps a filtered string and a caret index, and edits both from the keyboard while the field has
 * the focus. A touch that ends inside takes the focus; a press elsewhere, Enter, Escape or
 * disabling gives it up. In each step with focus, OnStep lets Edit apply the input, and only a
 * changed text goes on to Show and Changed. Show hands the text to the label, and FollowCaret then
 * sizes and shifts that label inside its parent's rectangle, which serves as the window.
 */
using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A text that the player writes, in one line or, when its label wraps, in several. While it has the focus it has the keyboard.</summary>
public sealed class TextField : Widget, ITouchListener
{
    private const float CaretWidth = 4;
    private const double BlinkSeconds = 1;
    private const float SelectionAlpha = 0.4f;

    private string content = "";
    private Text? label;
    private SceneObject? placeholder;
    [NotCopied] private int caret;
    [NotCopied] private double lastChange;
    [NotCopied] private bool isAllSelected;

    /// <summary>How far the text has gone to the left and up.</summary>
    [NotCopied] private Vector2 scroll;

    public TextField() => TakesTouch = true;

    /// <summary>Raised when the text has changed, by keys or by code.</summary>
    public event Action<string>? Changed;

    /// <summary>Raised when the player ends the writing with Enter.</summary>
    public event Action<string>? Submitted;

    public string Content
    {
        get => content;
        set
        {
            // Compares what is left after filtering: with DigitsOnly, setting "12a" over "12"
            // raises nothing.
            var before = content;
            SetContentSilently(value);
            if (content != before)
                Changed?.Invoke(content);
        }
    }

    /// <summary>
    /// Checked only as characters are inserted: a lower limit doesn't shorten a text that is
    /// already there.
    /// </summary>
    public int MaxLength { get; set; } = 100;

    public bool DigitsOnly { get; set; }

    /// <summary>Shows the text; aligned to the left, or the upper left, and below a <see cref="ClipArea"/>, so that long texts can move.</summary>
    public Text? Label
    {
        get => label;
        set
        {
            label = value;
            Show();
        }
    }

    /// <summary>Seen while there is no text.</summary>
    public SceneObject? Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value;
            Show();
        }
    }

    public Color CaretColor { get; set; } = Color.White;

    public bool HasFocus { get; private set; }

    public void SetContentSilently(string value)
    {
        // Emptying first puts the caret at 0, so the new text passes the same filter as typing and
        // the caret ends up behind it.
        Clear();
        Insert(value);
        Show();
    }

    public void TakeFocus()
    {
        if (HasFocus || !IsWorking)
            return;
        HasFocus = true;
        caret = content.Length;
        lastChange = Clock.RealNow;
        World.Input.IsTyping = true;
        World.Touches.Pressed += LeaveWhenOthersArePressed;
    }

    public void LoseFocus()
    {
        // Without this check, disabling a field that has no focus would switch off IsTyping while
        // another field is being written in.
        if (!HasFocus)
            return;
        HasFocus = isAllSelected = false;
        World.Input.IsTyping = false;
        World.Touches.Pressed -= LeaveWhenOthersArePressed;
    }

    bool ITouchListener.TouchBegan(Touch touch) => true;

    void ITouchListener.TouchHeld(Touch touch)
    {
    }

    void ITouchListener.TouchEnded(Touch touch)
    {
        if (Canvas is not { } canvas || !Contains(canvas.FromScreen(touch.Position)))
            return;
        // On a field that has the focus already, TakeFocus returns at once, so a press there only
        // drops the selection and leaves the caret in place.
        isAllSelected = false;
        TakeFocus();
    }

    void ITouchListener.TouchLost(Touch touch)
    {
    }

    internal override void Draw(in WidgetPainter painter, in Inheritance inheritance)
    {
        if (!HasFocus || label == null)
            return;
        // Counting from the last caret change keeps the caret lit just after a move: 0.3 seconds
        // later it is drawn, at 0.7 it isn't, at 1.2 it is again.
        if (!isAllSelected && (Clock.RealNow - lastChange) % BlinkSeconds <= BlinkSeconds / 2)
            DrawMark(painter, inheritance, label.Block.PlaceOf(caret), CaretWidth, CaretColor);
        for (var line = 0; isAllSelected && line < label.Block.LineCount; line++)
        {
            var ink = label.Block.InkOf(line);
            DrawMark(painter, inheritance, ink.Min, ink.Size.X, CaretColor.WithAlpha(SelectionAlpha));
        }
    }

    protected override void OnStep()
    {
        if (!HasFocus)
            return;
        var before = content;
        Edit(World.Input);
        if (content == before)
            return;
        Show();
        Changed?.Invoke(content);
    }

    protected override void OnDisable() => LoseFocus();

    /// <summary>A mark of the text's height below the text.</summary>
    /// <param name="start">Where it begins on the line of the letters.</param>
    private void DrawMark(in WidgetPainter painter, in Inheritance inheritance, Vector2 start, float width, Color color)
    {
        var inside = inheritance;
        inside.ClipTo(label!.Object.Parent!.Rect);
        var height = label.Size * 1.1f;
        // Centres the mark on the capitals. With Size 40 and CapHeight 0.7 they are 28 high and
        // the mark 44, so it begins 8 below the line of the letters and ends 36 above it.
        var corner = label.Rect.LocalMin + start + new Vector2(0, (label.Font.CapHeight * label.Size - height) / 2);
        painter.List.Use(painter.StateFor(Texture.White, inside));
        painter.List.Quad(
            WidgetPainter.MatrixOf(label, inheritance), corner, corner + new Vector2(width, height),
            Vector2.Zero, Vector2.One, (color * inheritance.Tint).Pack());
    }

    private void Edit(Input input)
    {
        var caretBefore = caret;
        // Replace clears a selection before it inserts, so calling it with nothing typed would
        // erase the selected text in the next step.
        if (input.TypedText.Length > 0)
            Replace(input.TypedText);
        ObeyCommands(input);
        if (isAllSelected && (input.WasTyped(Key.Backspace) || input.WasTyped(Key.Delete)))
            Clear();
        else if (input.WasTyped(Key.Backspace) && caret > 0)
            Remove(--caret);
        else if (input.WasTyped(Key.Delete) && caret < content.Length)
            Remove(caret);
        if (input.WasTyped(Key.Left))
            MoveTo(isAllSelected ? 0 : caret - 1);
        if (input.WasTyped(Key.Right))
            MoveTo(isAllSelected ? content.Length : caret + 1);
        if (input.WasTyped(Key.Home))
            MoveTo(0);
        if (input.WasTyped(Key.End))
            MoveTo(content.Length);
        if (caret != caretBefore)
            lastChange = Clock.RealNow;
        // Needed for moves that leave the text as it is, since OnStep calls Show only after a
        // change.
        FollowCaret();
        if (input.WasPressed(Key.Enter))
            Submit();
        else if (input.WasPressed(Key.Escape))
            LoseFocus();
    }

    /// <summary>All is selected or nothing: the fields hold a few words.</summary>
    private void ObeyCommands(Input input)
    {
        var clipboard = World.Services.Clipboard;
        if (input.WasCommanded(Key.A))
            isAllSelected = content.Length > 0;
        // Copying has to come before the cut below, which empties the content.
        if (isAllSelected && (input.WasCommanded(Key.C) || input.WasCommanded(Key.X)))
            clipboard.Text = content;
        if (isAllSelected && input.WasCommanded(Key.X))
            Clear();
        if (input.WasCommanded(Key.V))
            Replace(clipboard.Text);
    }

    private void MoveTo(int place) => (caret, isAllSelected) = (Math.Clamp(place, 0, content.Length), false);

    private void Clear() => (content, caret, isAllSelected) = ("", 0, false);

    /// <summary>Writes at the caret, or in place of what is selected.</summary>
    private void Replace(string text)
    {
        if (isAllSelected)
            Clear();
        Insert(text);
    }

    private void Submit()
    {
        // The focus goes first, so a handler of Submitted can call TakeFocus to keep the player
        // writing.
        LoseFocus();
        Submitted?.Invoke(content);
    }

    private void Insert(string text)
    {
        foreach (var character in text)
        {
            if (content.Length < MaxLength && IsAllowed(character))
                content = content.Insert(caret++, character.ToString());
        }
        // Some keyboards send a letter and its marks apart.
        var head = content[..caret].Normalize();
        // Composing can shorten the part before the caret: "cafe" and a separate acute accent are
        // 5 characters but become 4, so the caret is taken from the new length.
        content = head + content[caret..];
        caret = head.Length;
    }

    /// <summary>
    /// Line breaks are control characters, so even a wrapping field takes none. Refusing surrogates
    /// keeps out most emoji and lets Remove delete one char without splitting a pair.
    /// </summary>
    private bool IsAllowed(char character) =>
        DigitsOnly ? char.IsAsciiDigit(character) : !char.IsControl(character) && !char.IsSurrogate(character);

    private void Remove(int index) => content = content.Remove(index, 1);

    private void Show()
    {
        placeholder?.SetActive(content.Length == 0);
        if (label == null)
            return;
        label.Block.HasTags = false;
        label.Content = content;
        FollowCaret();
    }

    /// <summary>Makes the label as large as its text, and moves it so that the caret is always seen.</summary>
    private void FollowCaret()
    {
        if (label?.Object.Parent?.Transform is not UiRect window)
            return;
        var room = window.Size;
        // The window's size is set first so that wrapping is measured at its width; the full size
        // must be set before PlaceOf, which is asked about the final box.
        label.Block.Box = room;
        var whole = label.Block.PreferredSize + new Vector2(CaretWidth, 0);
        // Never smaller than the window, so the upper limits of the clamps below can't fall under
        // 0, on which Math.Clamp would throw.
        whole = new Vector2(label.Wrap ? room.X : Math.Max(room.X, whole.X), Math.Max(room.Y, whole.Y));
        label.Block.Box = whole;
        var place = label.Block.PlaceOf(caret);
        var top = whole.Y - place.Y - label.Size;
        // Scrolls only as far as the caret demands. With a window 200 wide, a whole of 300 and the
        // caret at 296, a scroll of 0 becomes 100; moving the caret to 150 leaves it at 100, and
        // Home brings it back to 0.
        scroll.X = Math.Clamp(Math.Max(Math.Min(scroll.X, place.X), place.X + CaretWidth - room.X), 0, whole.X - room.X);
        scroll.Y = Math.Clamp(Math.Max(Math.Min(scroll.Y, top), top + label.Size * 1.4f - room.Y), 0, whole.Y - room.Y);
        label.Rect.Fill(-scroll.X, room.Y - whole.Y + scroll.Y, room.X - whole.X + scroll.X, -scroll.Y);
    }

    private void LeaveWhenOthersArePressed(Widget? pressed)
    {
        // A press on no widget arrives as null and ends the writing too; one on a widget below
        // this object doesn't.
        if (pressed != this && pressed?.Object.IsBelow(Object) != true)
            LoseFocus();
    }
}
