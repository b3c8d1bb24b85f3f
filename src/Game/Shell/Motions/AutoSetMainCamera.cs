using Quadrille.Engine;

namespace Quadrille.Game.Shell.Motions;

/// <summary>Keeps a film in the picture of the main camera, wherever that goes and however near it comes.</summary>
public sealed class AutoSetMainCamera : Component
{
    public VideoPlayer? videoPlayer;

    /// <summary>Late, when the camera stands where this frame shows it.</summary>
    protected override void OnLateStep()
    {
        if (videoPlayer.OrNone() is not { } film || Camera.Main is not { } camera)
            return;
        var eye = camera.Transform;
        film.Transform.Position = eye.Position with { Z = film.Transform.Position.Z };
        film.Transform.Rotation = eye.Rotation;
        film.Transform.UniformScale = camera.OrthographicSize / Camera.SizeFor(World.Screen.Size.X / World.Screen.Size.Y);
    }
}
