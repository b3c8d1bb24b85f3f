using Quadrille.Engine;

namespace Quadrille.Game.Data.Utilities;

public static class ComponentUtil
{
    /// <summary>The object's component, added when it is missing; none for no object.</summary>
    public static T? GetOrAddComponent<T>(this SceneObject? sceneObject) where T : Component, new() =>
        sceneObject.IsAlive() ? sceneObject.GetOrAdd<T>() : null;
}
