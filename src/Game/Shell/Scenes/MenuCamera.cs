using Quadrille.Engine;

namespace Quadrille.Game.Shell.Scenes;

/// <summary>The eye of a menu: the world behind the page keeps its size beside the page on every screen.</summary>
public sealed class MenuCamera : Component
{
    private const float DesignAspect = 9 / 16f;

    public static void Build()
    {
        var camera = new SceneObject("camera");
        camera.Add<Camera>(static eye => (eye.Background, eye.IsWide) = (PaperColors.DeepNight, true));
        camera.Add<MenuCamera>();
    }

    protected override void OnEnable()
    {
        World.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisable() => World.Screen.Resized -= Fit;

    private void Fit() => Object.Need<Camera>().OrthographicSize = Camera.SizeFor(World.Screen.Aspect, DesignAspect);
}
