using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quadrille.Engine;

/// <summary>Copies a live tree of objects: plain data with lists of its own, references inside the tree turned to the copies.</summary>
internal static class ObjectCopier
{
    private static readonly ConcurrentDictionary<Type, CopiedField[]> FieldsByType = new();

    /// <param name="IsPlain">True when the value can hold no reference into the tree.</param>
    private readonly record struct CopiedField(FieldInfo Info, bool IsPlain);

    public static SceneObject Copy(SceneObject source, SceneObject? parent)
    {
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = CopyTree(source, parent, copies);
        foreach (var (original, made) in copies)
        {
            if (original is Component component)
                CopyFields(component, (Component)made, copies);
        }
        copy.SetActiveSelfSilently(source.ActiveSelf);
        copy.RefreshActivity();
        return copy;
    }

    private static SceneObject CopyTree(SceneObject source, SceneObject? parent, Dictionary<object, object> copies)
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
        }
        foreach (var child in source.Children)
            CopyTree(child, copy, copies).SetActiveSelfSilently(child.ActiveSelf);
        return copy;
    }

    private static void CopyFields(object source, object copy, Dictionary<object, object> copies)
    {
        foreach (var field in FieldsOf(source.GetType()))
        {
            var value = field.Info.GetValue(source);
            field.Info.SetValue(copy, field.IsPlain ? value : CopyValue(value, copies));
        }
    }

    private static CopiedField[] FieldsOf(Type type) => FieldsByType.GetOrAdd(type, static type =>
    {
        var fields = new List<CopiedField>();
        for (var at = type; at != null && at != typeof(object); at = at.BaseType)
        {
            const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            fields.AddRange(at.GetFields(own).Where(IsCopied).Select(static field => new CopiedField(field, IsPlain(field.FieldType))));
        }
        return [.. fields];
    });

    private static bool IsCopied(FieldInfo field) =>
        !field.IsDefined(typeof(NotCopiedAttribute))
        && !typeof(Delegate).IsAssignableFrom(field.FieldType)
        && !typeof(Routine).IsAssignableFrom(field.FieldType);

    private static object? CopyValue(object? value, Dictionary<object, object> copies) => value switch
    {
        null or string => value,
        ValueType => IsPlain(value.GetType()) ? value : CopyStruct(value, copies),
        _ when copies.TryGetValue(value, out var copy) => copy,
        ICopied own => own.CopyFor(reference => CopyValue(reference, copies)),
        Array { Rank: 1 } array => CopyArray(array, copies),
        IDictionary table when IsA(value, typeof(Dictionary<,>)) => CopyInto(table, (IDictionary)Activator.CreateInstance(value.GetType())!, copies),
        IList list when IsA(value, typeof(List<>)) => CopyList(list, copies),
        _ => value,
    };

    private static bool IsPlain(Type type) =>
        type == typeof(string) || type.IsPrimitive || type.IsEnum || (type.IsValueType && Array.TrueForAll(FieldsOf(type), static field => field.IsPlain));

    private static object CopyStruct(object source, Dictionary<object, object> copies)
    {
        var copy = RuntimeHelpers.GetUninitializedObject(source.GetType());
        CopyFields(source, copy, copies);
        return copy;
    }

    private static bool IsA(object value, Type container) =>
        value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == container;

    private static Array CopyArray(Array source, Dictionary<object, object> copies)
    {
        var copy = (Array)source.Clone();
        if (IsPlain(copy.GetType().GetElementType()!))
            return copy;
        for (var i = 0; i < copy.Length; i++)
            copy.SetValue(CopyValue(copy.GetValue(i), copies), i);
        return copy;
    }

    private static IDictionary CopyInto(IDictionary source, IDictionary copy, Dictionary<object, object> copies)
    {
        foreach (DictionaryEntry entry in source)
            copy.Add(CopyValue(entry.Key, copies)!, CopyValue(entry.Value, copies));
        return copy;
    }

    private static object CopyList(IList source, Dictionary<object, object> copies)
    {
        var type = source.GetType();
        if (IsPlain(type.GenericTypeArguments[0]))
            return Activator.CreateInstance(type, source)!;
        var copy = (IList)Activator.CreateInstance(type)!;
        foreach (var item in source)
            copy.Add(CopyValue(item, copies));
        return copy;
    }
}

/// <summary>Data that a component owns and that copies itself along with it.</summary>
public interface ICopied
{
    /// <param name="translate">Turns a reference into the copied tree into one to the copy.</param>
    object CopyFor(Func<object?, object?> translate);
}
