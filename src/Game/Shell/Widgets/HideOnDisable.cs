using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Once switched off with a parent, its object stays off until somebody switches it on.</summary>
public sealed class HideOnDisable : Component
{
    protected override void OnDisable() => Object.SetActive(false);
}
