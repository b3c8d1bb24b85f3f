using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A line of text that the player writes. While it has the focus it has the keyboard.</summary>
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
            var before = content;
            SetContentSilently(value);
            if (content != before)
                Changed?.Invoke(content);
        }
    }

    public int MaxLength { get; set; } = 100;

    public bool DigitsOnly { get; set; }

    /// <summary>Shows the text; aligned to the left and below a <see cref="ClipArea"/>, so that long texts can move.</summary>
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
        var place = label.Block.PlaceOf(caret).X;
        if (isAllSelected)
            DrawMark(painter, inheritance, 0, label.Block.PlaceOf(content.Length).X, CaretColor.WithAlpha(SelectionAlpha));
        else if ((Clock.RealNow - lastChange) % BlinkSeconds <= BlinkSeconds / 2)
            DrawMark(painter, inheritance, place, place + CaretWidth, CaretColor);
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

    /// <summary>A mark of the text's height below the text, from one place in the line to another.</summary>
    private void DrawMark(in WidgetPainter painter, in Inheritance inheritance, float from, float to, Color color)
    {
        var rect = label!.Rect;
        var height = label.Size * 1.1f;
        var corner = rect.LocalMin + new Vector2(0, (rect.Size.Y - height) / 2);
        painter.List.Use(painter.StateFor(Texture.White, inheritance));
        painter.List.Quad(
            WidgetPainter.MatrixOf(label, inheritance), corner + new Vector2(from, 0), corner + new Vector2(to, height),
            Vector2.Zero, Vector2.One, (color * inheritance.Tint).Pack());
    }

    private void Edit(Input input)
    {
        var caretBefore = caret;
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
        content = head + content[caret..];
        caret = head.Length;
    }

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

    /// <summary>Moves a text that is wider than the field, so that the caret is always seen.</summary>
    private void FollowCaret()
    {
        if (label?.Object.Parent?.Transform is not UiRect window)
            return;
        label.Block.Box = label.Rect.Size;
        var place = label.Block.PlaceOf(caret).X;
        var shift = -label.Rect.AnchoredPosition.X;
        shift = Math.Clamp(shift, place + CaretWidth - window.Size.X, place);
        label.Rect.AnchoredPosition = label.Rect.AnchoredPosition with { X = -Math.Max(0, shift) };
    }

    private void LeaveWhenOthersArePressed(Widget? pressed)
    {
        if (pressed != this && pressed?.Object.IsBelow(Object) != true)
            LoseFocus();
    }
}
