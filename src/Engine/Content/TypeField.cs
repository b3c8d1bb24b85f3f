/*
 * Lets JSON reach fields and properties by name, through reflection. ValueReader.Fill calls Find,
 * reads a value of the Type it tells, checks a null against CanBeNone and then calls Set. An
 * instance holds no target, so one serves all objects of its type.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Quadrille.Engine;

/// <summary>A public field or property as content files see it.</summary>
internal sealed class TypeField
{
    /// <summary>
    /// Names that lead nowhere are kept too, as null, so they aren't searched again.
    /// </summary>
    private static readonly ConcurrentDictionary<(Type Type, string Name), TypeField?> Known = new();

    private readonly MemberInfo member;

    private TypeField(MemberInfo member) => this.member = member;

    public Type Type => member is FieldInfo plain ? plain.FieldType : ((PropertyInfo)member).PropertyType;

    public bool CanBeNone
    {
        get
        {
            var context = new NullabilityInfoContext();
            var known = member is FieldInfo plain ? context.Create(plain) : context.Create((PropertyInfo)member);
            // A member without nullability information may be null as well; an int may not, an
            // int? may.
            return known.WriteState != NullabilityState.NotNull;
        }
    }

    /// <summary>Finds "someField" as someField, else as SomeField.</summary>
    public static TypeField? Find(Type type, string name) => Known.GetOrAdd((type, name), static key =>
        FindExactly(key.Type, key.Name) ?? FindExactly(key.Type, char.ToUpperInvariant(key.Name[0]) + key.Name[1..]));

    public void Set(object target, object? value)
    {
        if (member is FieldInfo plain)
            plain.SetValue(target, value);
        else
            ((PropertyInfo)member).SetValue(target, value);
    }

    private static TypeField? FindExactly(Type type, string name)
    {
        const BindingFlags everybodys = BindingFlags.Instance | BindingFlags.Public;
        // A readonly field is passed over, and the search goes on with properties, which need a
        // public setter.
        if (type.GetField(name, everybodys) is { IsInitOnly: false } field)
            return new TypeField(field);
        return type.GetProperty(name, everybodys) is { SetMethod.IsPublic: true } property ? new TypeField(property) : null;
    }
}
