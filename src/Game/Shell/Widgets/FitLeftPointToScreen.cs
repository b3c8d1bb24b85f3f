using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Scales its object so that a point on its left meets the edge of the screen.</summary>
public sealed class FitLeftPointToScreen : Component
{
    public SceneObject leftPoint = null!;

    /// <summary>World units between the point and the edge.</summary>
    public float padding;

    protected override void OnStart()
    {
        var distance = MathF.Abs(leftPoint.Transform.Position.X) + padding;
        if (distance > 0 && Camera.Main is { } camera)
            Transform.LocalScale *= camera.OrthographicSize * World.Screen.Width / World.Screen.Height / distance;
    }
}
