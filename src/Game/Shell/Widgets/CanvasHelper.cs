using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Keeps the child "SafeArea" of a canvas inside what no notch and no round corner covers.</summary>
public sealed class CanvasHelper : Component
{
    protected override void OnCreate() => Object.Find("SafeArea")?.Add<SafeArea>();
}
