using Quadrille.Engine;

namespace Quadrille.Desktop;

/// <summary>The keyboard as the player's system has it set up now.</summary>
internal sealed class SdlKeyboard : IKeyboard
{
    /// <summary>Marks the codes of keys that write nothing.</summary>
    private const int NoLetter = 1 << 30;

    public int LetterAt(Key place)
    {
        var code = Sdl.SDL_GetKeyFromScancode(KeyTable.ScancodeAt(place));
        return code > (int)Key.Space && (code & NoLetter) == 0 ? code : 0;
    }
}
