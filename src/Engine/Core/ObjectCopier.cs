using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quadrille.Engine;

/// <summary>Copies a live tree of objects: plain data with lists of its own, references inside the tree turned to the copies.</summary>
internal sealed class ObjectCopier
{
    private static readonly ConcurrentDictionary<Type, CopiedField[]> FieldsByType = new();

    private readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);
    private readonly List<(Component Original, Component Copy)> components = [];

    /// <param name="IsPlain">True when the value can hold no reference into the tree.</param>
    /// <param name="IsCall">True for a delegate, which knows only the tree that it was made for.</param>
    private readonly record struct CopiedField(FieldInfo Info, bool IsPlain, bool IsCall);

    public static SceneObject Copy(SceneObject source, SceneObject? parent)
    {
        var copier = new ObjectCopier();
        var copy = copier.CopyTree(source, parent);
        foreach (var (original, made) in copier.components)
            CopyFields(original, made, copier.CopyValue);
        copy.SetActiveSelfSilently(source.ActiveSelf);
        copy.RefreshActivity();
        return copy;
    }

    /// <summary>A second record or struct that holds the same.</summary>
    public static object CopyRecord(object source, Func<object?, object?> translate)
    {
        var copy = RuntimeHelpers.GetUninitializedObject(source.GetType());
        CopyFields(source, copy, translate);
        return copy;
    }

    private SceneObject CopyTree(SceneObject source, SceneObject? parent)
    {
        var copy = new SceneObject(source.Name, parent, source.Transform is UiRect) { Tag = source.Tag, Layer = source.Layer };
        // Nothing may wake before all references are in place.
        copy.SetActiveSelfSilently(false);
        copy.Transform.CopyFrom(source.Transform);
        copies.Add(source, copy);
        copies.Add(source.Transform, copy.Transform);
        foreach (var component in source.Components)
        {
            var made = (Component)Activator.CreateInstance(component.GetType())!;
            copy.Adopt(made);
            copies.Add(component, made);
            components.Add((component, made));
        }
        foreach (var child in source.Children)
            CopyTree(child, copy).SetActiveSelfSilently(child.ActiveSelf);
        return copy;
    }

    private static void CopyFields(object source, object copy, Func<object?, object?> translate)
    {
        foreach (var field in FieldsOf(source.GetType()))
        {
            var value = field.Info.GetValue(source);
            if (!field.IsCall)
                field.Info.SetValue(copy, field.IsPlain ? value : translate(value));
            else if (!Equals(value, field.Info.GetValue(copy)))
                throw new InvalidOperationException($"{source.GetType().Name}.{field.Info.Name} can't be copied: make it a {nameof(SceneEvent)}, or mark it [NotCopied] and let whoever takes the copy set it.");
        }
    }

    private static CopiedField[] FieldsOf(Type type) => FieldsByType.GetOrAdd(type, static type =>
    {
        var fields = new List<CopiedField>();
        for (var at = type; at != null && at != typeof(object); at = at.BaseType)
        {
            const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            fields.AddRange(at.GetFields(own).Where(IsCopied).Select(static field => new CopiedField(field, IsPlain(field.FieldType), typeof(Delegate).IsAssignableFrom(field.FieldType))));
        }
        return [.. fields];
    });

    private static bool IsCopied(FieldInfo field) =>
        !field.IsDefined(typeof(NotCopiedAttribute))
        && !IsEvent(field)
        && !typeof(Routine).IsAssignableFrom(field.FieldType);

    /// <summary>Whoever listens to the original has not asked to hear its copies.</summary>
    private static bool IsEvent(FieldInfo field) =>
        field.DeclaringType!.GetEvent(field.Name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic) != null;

    private static bool IsPlain(Type type) =>
        type == typeof(string) || type.IsPrimitive || type.IsEnum || (type.IsValueType && Array.TrueForAll(FieldsOf(type), static field => field.IsPlain));

    private static bool IsA(object value, Type container) =>
        value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == container;

    private object? CopyValue(object? value) => value switch
    {
        null or string => value,
        ValueType => IsPlain(value.GetType()) ? value : CopyRecord(value, CopyValue),
        _ when copies.TryGetValue(value, out var copy) => copy,
        // Whoever else holds it gets the same copy.
        ICopied own => copies[value] = own.CopyFor(CopyValue),
        Array { Rank: 1 } array => CopyArray(array),
        IDictionary table when IsA(value, typeof(Dictionary<,>)) => CopyInto(table, (IDictionary)Activator.CreateInstance(value.GetType())!),
        IList list when IsA(value, typeof(List<>)) => CopyList(list),
        _ => value,
    };

    private Array CopyArray(Array source)
    {
        var copy = (Array)source.Clone();
        if (IsPlain(copy.GetType().GetElementType()!))
            return copy;
        for (var i = 0; i < copy.Length; i++)
            copy.SetValue(CopyValue(copy.GetValue(i)), i);
        return copy;
    }

    private IDictionary CopyInto(IDictionary source, IDictionary copy)
    {
        foreach (DictionaryEntry entry in source)
            copy.Add(CopyValue(entry.Key)!, CopyValue(entry.Value));
        return copy;
    }

    private IList CopyList(IList source)
    {
        var type = source.GetType();
        if (IsPlain(type.GenericTypeArguments[0]))
            return (IList)Activator.CreateInstance(type, source)!;
        var copy = (IList)Activator.CreateInstance(type)!;
        foreach (var item in source)
            copy.Add(CopyValue(item));
        return copy;
    }
}

/// <summary>Data that a component owns and that is copied along with it. What lacks this is shared by all copies.</summary>
public interface ICopied
{
    /// <param name="translate">Turns a reference into the copied tree into one to the copy.</param>
    object CopyFor(Func<object?, object?> translate) => ObjectCopier.CopyRecord(this, translate);
}
