using System.Runtime.InteropServices;
using Quadrille.Engine;

namespace Quadrille.Desktop;

/// <summary>The text that the player carries from one program to another.</summary>
internal sealed class SdlClipboard : IClipboard
{
    public string Text
    {
        get
        {
            var text = Sdl.SDL_GetClipboardText();
            try
            {
                return Marshal.PtrToStringUTF8(text) ?? "";
            }
            finally
            {
                Sdl.SDL_free(text);
            }
        }
        set => _ = Sdl.SDL_SetClipboardText(value);
    }
}
