using Quadrille.Engine;

namespace Quadrille.Game.Shell.Settings;

/// <summary>The settings as a sheet over any screen: <see cref="Open()"/> lays it down, its button and the back key take it away.</summary>
public sealed class SettingScreen : Component
{
    private Action? onClosed;

    public static SettingScreen? ins => Latest<SettingScreen>.Value;

    /// <summary>Shows the settings; while they are shown another call does nothing.</summary>
    /// <param name="onClosed">For screens that show what has been changed.</param>
    public static void Open(Action? onClosed = null)
    {
        if (ins != null)
            return;
        var canvas = Canvas.Make("settings", CanvasOrder.Settings);
        Latest<SettingScreen>.Value = canvas.Add<SettingScreen>(screen => screen.onClosed = onClosed);
        SettingPage.Build(canvas, ins!.Close);
    }

    public static void Open() => Open(null);

    public void Close()
    {
        if (!Object.IsAlive())
            return;
        Object.Destroy();
        Latest<SettingScreen>.Value = null;
        onClosed?.Invoke();
    }
}
