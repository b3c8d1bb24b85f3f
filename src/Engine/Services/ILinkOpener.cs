namespace Quadrille.Engine;

/// <summary>Shows web pages outside the game; links reach it checked, through <see cref="PlatformServices.OpenLink"/>.</summary>
public interface ILinkOpener
{
    void Open(Uri link);
}

/// <summary>Hands links to the player's own browser.</summary>
public sealed class BrowserLinks(Log log) : ILinkOpener
{
    public void Open(Uri link)
    {
        try
        {
            using var browser = System.Diagnostics.Process.Start(
                new System.Diagnostics.ProcessStartInfo(link.AbsoluteUri) { UseShellExecute = true });
        }
        catch (System.ComponentModel.Win32Exception fault)
        {
            log.Warning($"No browser opens {link}: {fault.Message}");
        }
    }
}
