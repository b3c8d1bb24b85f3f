using Quadrille.Engine;

namespace Quadrille.Game.Shell.Scenes;

/// <summary>The eye of a menu: the world behind the page keeps its size beside the page on every screen.</summary>
public sealed class MenuCamera : Component
{
    private const float DesignAspect = 9 / 16f;

    /// <param name="isWide">What it sees fills a wide window too.</param>
    public static void Build(bool isWide = false)
    {
        var camera = new SceneObject("camera");
        camera.Add<Camera>(eye => (eye.Background, eye.IsWide) = (PaperColors.DeepNight, isWide));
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
