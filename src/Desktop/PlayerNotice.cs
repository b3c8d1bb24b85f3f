namespace Quadrille.Desktop;

/// <summary>A message to the player while the game itself can't show one.</summary>
internal static class PlayerNotice
{
    private const uint Warning = 0x20;

    /// <summary>Shows a small window and waits until it is closed; whoever started the game from a console reads it there too.</summary>
    public static void Show(string text)
    {
        Console.Error.WriteLine(text);
        // Some systems show a text as one long line.
        _ = Sdl.SDL_ShowSimpleMessageBox(Warning, "Quadrille", text.Replace(". ", ".\n"), 0);
    }
}
