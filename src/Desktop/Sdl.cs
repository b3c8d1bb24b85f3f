using System.Reflection;
using System.Runtime.InteropServices;

namespace Quadrille.Desktop;

/// <summary>What we call directly of the system library that MonoGame brings along and has loaded by then.</summary>
internal static partial class Sdl
{
    private const string Library = "SDL2";

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, Resolve);

    [LibraryImport(Library)]
    public static unsafe partial void SDL_AddEventWatch(delegate* unmanaged[Cdecl]<nint, SdlEvent*, int> watch, nint data);

    [LibraryImport(Library)]
    public static unsafe partial void SDL_DelEventWatch(delegate* unmanaged[Cdecl]<nint, SdlEvent*, int> watch, nint data);

    [LibraryImport(Library)]
    public static partial void SDL_PumpEvents();

    /// <param name="state">1 asks for a kind of event, 0 leaves it out.</param>
    [LibraryImport(Library)]
    public static partial byte SDL_EventState(SdlEventType type, int state);

    /// <returns>0 for a touch screen; touch pads are other kinds.</returns>
    [LibraryImport(Library)]
    public static partial int SDL_GetTouchDeviceType(long touchId);

    /// <returns>The text belongs to the library.</returns>
    [LibraryImport(Library)]
    public static partial nint SDL_GetCurrentVideoDriver();

    [LibraryImport(Library)]
    public static partial int SDL_GetNumVideoDisplays();

    [LibraryImport(Library)]
    public static partial int SDL_GetWindowDisplayIndex(nint window);

    [LibraryImport(Library)]
    public static partial SdlWindowState SDL_GetWindowFlags(nint window);

    [LibraryImport(Library)]
    public static partial void SDL_GetWindowPosition(nint window, out int x, out int y);

    /// <summary>The picture's place; the frame goes around it once the window is shown.</summary>
    [LibraryImport(Library)]
    public static partial void SDL_SetWindowPosition(nint window, int x, int y);

    [LibraryImport(Library)]
    public static partial void SDL_GetWindowSize(nint window, out int width, out int height);

    [LibraryImport(Library)]
    public static partial void SDL_SetWindowSize(nint window, int width, int height);

    [LibraryImport(Library)]
    public static partial void SDL_SetWindowMinimumSize(nint window, int width, int height);

    [LibraryImport(Library)]
    public static partial int SDL_GetWindowBordersSize(nint window, out int top, out int left, out int bottom, out int right);

    [LibraryImport(Library)]
    public static partial void SDL_MaximizeWindow(nint window);

    [LibraryImport(Library)]
    public static partial void SDL_HideWindow(nint window);

    [LibraryImport(Library)]
    public static partial int SDL_SetWindowFullscreen(nint window, SdlWindowState state);

    [LibraryImport(Library)]
    public static partial int SDL_GetDisplayBounds(int display, out SdlArea area);

    [LibraryImport(Library)]
    public static partial int SDL_GetDisplayUsableBounds(int display, out SdlArea area);

    [LibraryImport(Library)]
    public static partial int SDL_GetDisplayDPI(int display, out float diagonal, out float horizontal, out float vertical);

    [LibraryImport(Library)]
    public static partial int SDL_GetCurrentDisplayMode(int display, out SdlDisplayMode mode);

    [LibraryImport(Library)]
    public static partial int SDL_InitSubSystem(uint parts);

    [LibraryImport(Library)]
    public static partial void SDL_QuitSubSystem(uint parts);

    /// <summary>Sets a variable of the environment for system libraries, which don't see those that .NET sets.</summary>
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    public static partial int SDL_setenv(string name, string value, int overwrite);

    /// <returns>The name of the system that plays; it belongs to the library.</returns>
    [LibraryImport(Library)]
    public static partial nint SDL_GetCurrentAudioDriver();

    /// <returns>Below 0 when the system can't tell.</returns>
    [LibraryImport(Library)]
    public static partial int SDL_GetNumAudioDevices(int isCapture);

    /// <param name="name">None opens the card that the player has chosen in the system.</param>
    /// <returns>0 when it can't be opened.</returns>
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    public static partial uint SDL_OpenAudioDevice(string? name, int isCapture, in SdlAudioSpec wanted, out SdlAudioSpec given, int allowedChanges);

    [LibraryImport(Library)]
    public static partial void SDL_PauseAudioDevice(uint device, int isPaused);

    [LibraryImport(Library)]
    public static partial int SDL_GetAudioDeviceStatus(uint device);

    /// <summary>Waits until the card has stopped asking for sound.</summary>
    [LibraryImport(Library)]
    public static partial void SDL_CloseAudioDevice(uint device);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    public static partial int SDL_ShowSimpleMessageBox(uint flags, string title, string message, nint window);

    [LibraryImport(Library)]
    public static partial int SDL_ShowMessageBox(in SdlMessageBox box, out int pressed);

    /// <returns>The buttons that this window takes for pressed, the left one in the lowest bit.</returns>
    [LibraryImport(Library)]
    public static partial uint SDL_GetMouseState(out int x, out int y);

    /// <returns>The buttons that are pressed, wherever the mouse is.</returns>
    [LibraryImport(Library)]
    public static partial uint SDL_GetGlobalMouseState(out int x, out int y);

    [LibraryImport(Library)]
    public static partial int SDL_GetKeyFromScancode(int scancode);

    [LibraryImport(Library)]
    public static partial int SDL_IsTextInputActive();

    [LibraryImport(Library)]
    public static partial void SDL_StartTextInput();

    [LibraryImport(Library)]
    public static partial void SDL_StopTextInput();

    /// <returns>A text that is given back with <see cref="SDL_free"/>.</returns>
    [LibraryImport(Library)]
    public static partial nint SDL_GetClipboardText();

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    public static partial int SDL_SetClipboardText(string text);

    [LibraryImport(Library)]
    public static partial void SDL_free(nint memory);

    private static nint Resolve(string name, Assembly assembly, DllImportSearchPath? path)
    {
        if (name != Library)
            return 0;
        var file = OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0";
        return NativeLibrary.Load(file, assembly, path);
    }
}

[Flags]
internal enum SdlWindowState : uint
{
    None = 0,

    /// <summary>On the whole screen, at the resolution that the screen has.</summary>
    FullScreen = 0x1001,
    Hidden = 0x8,
    Minimized = 0x40,
    Maximized = 0x80,
    HasFocus = 0x200,
}

/// <summary>A rectangle of the desktop.</summary>
internal readonly record struct SdlArea(int X, int Y, int Width, int Height)
{
    public bool Contains(int x, int y) => x >= X && y >= Y && x < X + Width && y < Y + Height;
}

[StructLayout(LayoutKind.Sequential)]
internal struct SdlMessageBox
{
    public uint Flags;
    public nint Window;
    public nint Title;
    public nint Message;
    public int ButtonCount;
    public nint Buttons;
    public nint Colors;
}

[StructLayout(LayoutKind.Sequential)]
internal struct SdlMessageButton
{
    public uint Flags;
    public int Id;
    public nint Caption;
}

[StructLayout(LayoutKind.Sequential)]
internal struct SdlDisplayMode
{
    public uint Format;
    public int Width;
    public int Height;
    public int RefreshRate;
    public nint DriverData;
}
