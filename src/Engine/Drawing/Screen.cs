using System.Numerics;

namespace Quadrille.Engine;

public enum ScreenOrientation
{
    Portrait,
    Landscape,
}

/// <summary>The picture that the game fills: its pixels, and what of them is safe from notches and rounded corners.</summary>
/// <remarks>The host keeps its shape between 9:21 and 3:4 (landscape: the same, lying), with bars beside it. (0, 0) is the lower left corner.</remarks>
public sealed class Screen(int width, int height)
{
    private ScreenOrientation orientation;

    public event Action? Resized;

    /// <summary>Raised when the game turns the picture; the host changes the window's shape.</summary>
    public event Action? Turned;

    public int Width { get; private set; } = width;

    public int Height { get; private set; } = height;

    public Vector2 Size => new(Width, Height);

    /// <summary>Pixels of the window on each side of the picture.</summary>
    public int SideMargin { get; set; }

    public float Aspect => (float)Width / Height;

    /// <summary>Pixels that nothing covers.</summary>
    public Bounds SafeArea { get; private set; } = new(Vector2.Zero, new Vector2(width, height));

    /// <summary>Pictures a second that the display shows.</summary>
    public int RefreshRate { get; set; } = 60;

    /// <summary>Raised when the player turns to another window, or back to this one.</summary>
    public event Action? FocusChanged;

    /// <summary>False while another window has the player's attention.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>True while the window is minimised: the game is in the background.</summary>
    public bool IsHidden { get; private set; }

    public ScreenOrientation Orientation
    {
        get => orientation;
        set
        {
            if (orientation == value)
                return;
            orientation = value;
            Turned?.Invoke();
        }
    }

    /// <summary>Told by the host.</summary>
    public void SetFocus(bool hasFocus, bool isHidden)
    {
        if (hasFocus == HasFocus && isHidden == IsHidden)
            return;
        (HasFocus, IsHidden) = (hasFocus, isHidden);
        FocusChanged?.Invoke();
    }

    /// <summary>Told by the host.</summary>
    public void Resize(int newWidth, int newHeight, Bounds? safeArea = null)
    {
        if (newWidth < 1 || newHeight < 1 || (newWidth == Width && newHeight == Height && safeArea == null))
            return;
        Width = newWidth;
        Height = newHeight;
        SafeArea = safeArea ?? new Bounds(Vector2.Zero, Size);
        Resized?.Invoke();
    }
}
