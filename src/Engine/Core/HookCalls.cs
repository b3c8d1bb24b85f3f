using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;

namespace Quadrille.Engine;

/// <summary>Finds the methods that are marked with <see cref="HookCallAttribute"/>.</summary>
public static class HookCalls
{
    private static readonly ConcurrentDictionary<Type, MethodInfo[]> Known = new();
    private static readonly MethodInfo CloseMethod = typeof(HookCalls).GetMethod(nameof(Close), BindingFlags.Static | BindingFlags.NonPublic)!;

    /// <summary>Sends a message to all components of an object: each marked method of this name that takes the argument is called.</summary>
    /// <param name="needsAnswer">A message that nobody hears stands in the log.</param>
    public static void Send(this SceneObject target, string name, object argument, bool needsAnswer = true)
    {
        var isHeard = false;
        for (var i = 0; i < target.Components.Count; i++)
        {
            foreach (var method in MethodsOf(target.Components[i]))
            {
                if (method.Name != name || method.GetParameters() is not [var wanted] || !wanted.ParameterType.IsInstanceOfType(argument))
                    continue;
                isHeard = true;
                method.Invoke(target.Components[i], BindingFlags.DoNotWrapExceptions, null, [argument], null);
            }
        }
        if (!isHeard && needsAnswer)
            target.World.Log.Error($"\"{target.Name}\" has no component that answers {name}.");
    }

    /// <summary>The call of this name whose argument suits best, or none when no component of the object offers one.</summary>
    internal static Action? Bind(SceneObject target, string name, JsonElement? argument, ValueReader values)
    {
        var best = 0;
        (Component Component, MethodInfo Method, Type? Wants)? found = null;
        foreach (var component in target.Components)
        {
            foreach (var method in MethodsOf(component))
            {
                var wants = method.GetParameters() is [var only, ..] ? only : null;
                var fit = method.Name == name ? Fit(argument, wants) : 0;
                if (fit > best)
                    (best, found) = (fit, (component, method, wants?.ParameterType));
            }
        }
        if (found is not var (owner, call, type))
            return null;
        if (type == null)
            return call.CreateDelegate<Action>(owner);
        var value = values.Read(argument!.Value, type, name);
        return (Action)CloseMethod.MakeGenericMethod(type).Invoke(null, [owner, call, value])!;
    }

    private static MethodInfo[] MethodsOf(Component component) => Known.GetOrAdd(component.GetType(), static type =>
        [.. type.GetMethods().Where(static method => method.GetParameters().Length < 2 && method.IsDefined(typeof(HookCallAttribute), inherit: true))]);

    /// <summary>How well a value of a content file suits what a method takes; 0: not at all.</summary>
    private static int Fit(JsonElement? argument, ParameterInfo? parameter)
    {
        if (argument is not { } value || parameter == null)
            return argument == null && parameter == null ? 1 : 0;
        var wants = parameter.ParameterType;
        var isWhole = wants == typeof(int) || wants == typeof(long);
        var isNumber = isWhole || wants == typeof(float) || wants == typeof(double);
        return value.ValueKind switch
        {
            JsonValueKind.Number when isWhole => value.TryGetInt64(out _) ? 2 : 0,
            JsonValueKind.Number => isNumber && float.IsFinite(value.GetSingle()) ? 1 : 0,
            JsonValueKind.True or JsonValueKind.False => wants == typeof(bool) ? 1 : 0,
            JsonValueKind.String when wants == typeof(string) => value.GetString()!.StartsWith('@') ? 0 : 2,
            JsonValueKind.Null => new NullabilityInfoContext().Create(parameter).WriteState == NullabilityState.Nullable ? 1 : 0,
            _ => wants.IsPrimitive || wants == typeof(string) ? 0 : 1,
        };
    }

    private static Action Close<T>(Component component, MethodInfo method, T value) => new ValueCall<T>(component, method, value).Invoke;

    /// <summary>A call with the value that it passes.</summary>
    private sealed class ValueCall<T>(Component owner, MethodInfo method, T value) : IOwnedCall
    {
        private readonly Action<T> call = method.CreateDelegate<Action<T>>(owner);

        public Component Owner => owner;

        public void Invoke() => call(value);

        public Action CopyFor(Func<object?, object?> translate) =>
            new ValueCall<T>((Component)translate(owner)!, method, (T)translate(value)!).Invoke;
    }
}

/// <summary>What stands between an event and the component that it calls.</summary>
internal interface IOwnedCall
{
    Component Owner { get; }

    Action CopyFor(Func<object?, object?> translate);
}
