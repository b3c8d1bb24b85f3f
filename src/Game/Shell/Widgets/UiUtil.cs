using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Leads to the game's page in the store.</summary>
public sealed class UiUtil : Component
{
    public void OpenStore() => World.Services.OpenLink(GameConstants.storeLink);
}
