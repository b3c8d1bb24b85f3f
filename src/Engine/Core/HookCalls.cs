using System.Collections.Concurrent;
using System.Reflection;

namespace Quadrille.Engine;

/// <summary>Finds the methods that are marked with <see cref="HookCallAttribute"/>.</summary>
internal static class HookCalls
{
    private static readonly ConcurrentDictionary<Type, MethodInfo[]> Known = new();

    /// <summary>The call without arguments of this name that a component of the object offers, or none.</summary>
    public static Action? Bind(SceneObject target, string name)
    {
        foreach (var component in target.Components)
        {
            foreach (var method in Of(component))
            {
                if (method.Name == name && method.GetParameters().Length == 0)
                    return method.CreateDelegate<Action>(component);
            }
        }
        return null;
    }

    public static MethodInfo[] Of(Component component) => Known.GetOrAdd(component.GetType(), static type =>
        [.. type.GetMethods().Where(static method => method.IsDefined(typeof(HookCallAttribute), inherit: true))]);
}
