using System.Runtime.InteropServices;

namespace Quadrille.Desktop;

/// <summary>A message to the player while the game itself can't show one.</summary>
internal static class PlayerNotice
{
    private const uint Warning = 0x20;
    private const uint LeftToRight = 0x80;
    private const uint AtReturnKey = 1;
    private const uint AtEscapeKey = 2;

    /// <summary>Shows a small window and waits until it is closed; whoever started the game from a console reads it there too.</summary>
    public static void Show(string text)
    {
        Terminal.Write(text, isProblem: true);
        _ = Sdl.SDL_ShowSimpleMessageBox(Warning, "Quadrille", BreakLines(text), 0);
    }

    /// <summary>Waits for an answer.</summary>
    /// <returns>True for the first one; false for the second, or where the question can't be shown.</returns>
    public static unsafe bool Ask(string text, string yes, string no)
    {
        Terminal.Write(text, isProblem: true);
        var texts = Array.ConvertAll(["Quadrille", BreakLines(text), yes, no], Marshal.StringToCoTaskMemUTF8);
        var buttons = stackalloc SdlMessageButton[]
        {
            new() { Flags = AtReturnKey, Id = 1, Caption = texts[2] },
            new() { Flags = AtEscapeKey, Id = 0, Caption = texts[3] },
        };
        var box = new SdlMessageBox { Flags = Warning | LeftToRight, Title = texts[0], Message = texts[1], ButtonCount = 2, Buttons = (nint)buttons };
        var isShown = Sdl.SDL_ShowMessageBox(box, out var pressed) == 0;
        Array.ForEach(texts, Marshal.FreeCoTaskMem);
        return isShown && pressed == 1;
    }

    /// <summary>Some systems show a text as one long line.</summary>
    private static string BreakLines(string text) => text.Replace(". ", ".\n");
}
