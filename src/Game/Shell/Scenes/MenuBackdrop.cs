using Quadrille.Engine;

namespace Quadrille.Game.Shell.Scenes;

/// <summary>What stands behind every menu.</summary>
public static class MenuBackdrop
{
    public static void Build() =>
        new SceneObject("camera").Add<Camera>(static camera => camera.Background = PaperColors.DeepNight);
}
