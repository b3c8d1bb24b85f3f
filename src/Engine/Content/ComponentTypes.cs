using System.Reflection;

namespace Quadrille.Engine;

/// <summary>The components that templates may name, by class name.</summary>
public sealed class ComponentTypes
{
    private readonly Dictionary<string, Type> byName = [];

    internal ComponentTypes() => Add(typeof(Component).Assembly);

    /// <summary>Adds all components of an assembly; a later one hides an earlier one of the same name.</summary>
    public void Add(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        {
            if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract)
                byName[type.Name] = type;
        }
    }

    internal Type? Find(string name) => byName.GetValueOrDefault(name);
}
