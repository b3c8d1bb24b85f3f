using System.Collections;
using System.Reflection;

namespace Quadrille.Engine;

/// <summary>Copies a live tree of objects: plain data with lists of its own, references inside the tree turned to the copies.</summary>
internal static class ObjectCopier
{
    private static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, FieldInfo[]> FieldsByType = new();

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

    private static void CopyFields(Component source, Component copy, Dictionary<object, object> copies)
    {
        foreach (var field in FieldsOf(source.GetType()))
            field.SetValue(copy, CopyValue(field.GetValue(source), copies));
    }

    private static FieldInfo[] FieldsOf(Type type) => FieldsByType.GetOrAdd(type, static type =>
    {
        var fields = new List<FieldInfo>();
        for (var at = type; at != null && at != typeof(object); at = at.BaseType)
        {
            const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            fields.AddRange(at.GetFields(own).Where(IsCopied));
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
        ValueType => value,
        _ when copies.TryGetValue(value, out var copy) => copy,
        ICopied own => own.CopyFor(reference => CopyValue(reference, copies)),
        Array { Rank: 1 } array => CopyArray(array, copies),
        IDictionary table when IsPlain(value, typeof(Dictionary<,>)) => CopyInto(table, (IDictionary)Activator.CreateInstance(value.GetType())!, copies),
        IList list when IsPlain(value, typeof(List<>)) => CopyInto(list, (IList)Activator.CreateInstance(value.GetType())!, copies),
        _ => value,
    };

    private static bool IsPlain(object value, Type container) =>
        value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == container;

    private static Array CopyArray(Array source, Dictionary<object, object> copies)
    {
        var copy = (Array)source.Clone();
        if (copy.GetType().GetElementType()!.IsValueType)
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

    private static IList CopyInto(IList source, IList copy, Dictionary<object, object> copies)
    {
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
