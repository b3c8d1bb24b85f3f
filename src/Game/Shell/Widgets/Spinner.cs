using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Turns a widget without end.</summary>
public sealed class Spinner : Component
{
    public UiRect Progress = null!;

    /// <summary>Degrees a second.</summary>
    public float RotationSpeed = 100;

    protected override void OnStep() => Progress.LocalAngle += RotationSpeed * Clock.Delta;
}
