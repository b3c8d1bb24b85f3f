using Quadrille.Engine;

namespace Quadrille.Desktop;

/// <summary>Turns the keys of a keyboard into those of the game.</summary>
internal static class KeyTable
{
    private const int FirstLetter = 4;
    private const int FirstDigit = 30;
    private const int FirstFunction = 58;
    private const int LastCode = 231;

    /// <summary>The key by the character it writes; where that is none of ours (another alphabet), by its place.</summary>
    public static Key Find(int keycode, int scancode) =>
        keycode is > 0 and < 128 && Enum.IsDefined((Key)keycode) ? (Key)keycode : AtPlace(scancode);

    /// <summary>The key that has this one's place on an American keyboard.</summary>
    /// <remarks>What has no letter has the same place everywhere, and keys that a program makes up have none at all.</remarks>
    public static Key FindPlace(int keycode, int scancode) => AtPlace(scancode) is var place and not Key.None ? place : Find(keycode, scancode);

    /// <summary>The code of a place; 0 when there is none.</summary>
    public static int ScancodeAt(Key place)
    {
        var code = LastCode;
        while (code > 0 && AtPlace(code) != place)
            code--;
        return code;
    }

    /// <summary>The key that stands there on an American keyboard.</summary>
    private static Key AtPlace(int scancode) => scancode switch
    {
        >= FirstLetter and < FirstLetter + 26 => Key.A + (scancode - FirstLetter),
        >= FirstDigit and < FirstDigit + 9 => Key.D1 + (scancode - FirstDigit),
        >= FirstFunction and < FirstFunction + 12 => Key.F1 + (scancode - FirstFunction),
        39 => Key.D0,
        45 => Key.Minus,
        46 => Key.Equal,
        47 => Key.LeftBracket,
        48 => Key.RightBracket,
        49 => Key.Backslash,
        51 => Key.Semicolon,
        52 => Key.Quote,
        53 => Key.Backquote,
        54 => Key.Comma,
        55 => Key.Period,
        56 => Key.Slash,
        74 => Key.Home,
        75 => Key.PageUp,
        77 => Key.End,
        78 => Key.PageDown,
        79 => Key.Right,
        80 => Key.Left,
        81 => Key.Down,
        82 => Key.Up,
        88 => Key.Enter,
        224 or 228 => Key.Control,
        225 or 229 => Key.Shift,
        226 or 230 => Key.Alt,
        227 or 231 => Key.Command,
        _ => Key.None,
    };
}
