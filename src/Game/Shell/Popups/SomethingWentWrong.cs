using Quadrille.Engine;

namespace Quadrille.Game.Shell.Popups;

/// <summary>A panel with one message that stays until it is closed.</summary>
public sealed class SomethingWentWrong : Component
{
    public Text txtContent = null!;

    /// <param name="text">May have several lines and colour tags.</param>
    public void ShowWarning(string text)
    {
        txtContent.Content = text;
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);
}
