/*
 * Guards the copying of stages in two ways. One test searches by reflection the public fields of
 * all component types in the engine and the game for records that hold parts of the object tree
 * but don't implement ICopied. The other plays a song and checks that its lamp switches its own
 * lights.
 */
using System.Reflection;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>Each play gets a stage of its own, whole: nothing in it may belong to the template.</summary>
public sealed class StageCopyTests
{
    /// <summary>A record that all copies share would call, and be changed for, every other play of the same stage.</summary>
    [Fact]
    public void RecordsThatPointIntoATreeAreCopiedWithIt()
    {
        // A field marked NotCopied is left out. WithParts also yields the records nested in a
        // record, so a reference to the tree is found at any depth, and Distinct drops those
        // reached twice.
        var shared =
            from component in new[] { typeof(Component).Assembly, typeof(GameController).Assembly }.SelectMany(static assembly => assembly.GetTypes())
            where component.IsSubclassOf(typeof(Component))
            from field in component.GetFields(BindingFlags.Instance | BindingFlags.Public)
            where !field.IsDefined(typeof(NotCopiedAttribute))
            from record in WithParts(ElementOf(field.FieldType))
            where !IsCopied(record) && PartsOf(record).Any(IsCopied)
            select $"{record.Name} in {component.Name}.{field.Name} lacks {nameof(ICopied)}.";
        Faults.None(shared.Distinct());
    }

    [Fact]
    public void TheLampOfThePlayGoesOut()
    {
        using var game = new GameDriver();
        game.Play("moth-to-a-lamp", isBot: true);
        var lamp = PlayerHealth2.ins!;
        Assert.Equal((true, false), Lights());
        // At a health of 3 the lit lamp must give way to the dark one, on the very objects of this
        // play's stage.
        lamp.SetHP(3);
        game.Run(0.1);
        Assert.Equal((false, true), Lights());

        (bool Lit, bool Out) Lights() => (lamp.Object.Find("lamp/lit")!.ActiveSelf, lamp.Object.Find("lamp/out")!.ActiveSelf);
    }

    /// <summary>A record and those that it holds.</summary>
    private static IEnumerable<Type> WithParts(Type record) => IsTree(record) || record.IsPrimitive
        ? []
        : PartsOf(record).Where(part => part != record).SelectMany(WithParts).Prepend(record);

    /// <summary>
    /// Only public instance fields are followed, the same ones that the query looks at on
    /// components.
    /// </summary>
    private static IEnumerable<Type> PartsOf(Type record) => record.GetFields(BindingFlags.Instance | BindingFlags.Public).Select(static part => ElementOf(part.FieldType));

    /// <summary>
    /// A collection counts as what it holds: an array as its element, a generic type as its last
    /// argument. Both List&lt;Note&gt; and Dictionary&lt;string, Note&gt; give Note, so a
    /// dictionary's keys are not examined.
    /// </summary>
    private static Type ElementOf(Type type) => type.IsArray ? type.GetElementType()! : type.IsGenericType ? type.GenericTypeArguments[^1] : type;

    /// <summary>
    /// Parts of the tree need no marker of their own; any other type must implement ICopied.
    /// </summary>
    private static bool IsCopied(Type type) => IsTree(type) || type.IsAssignableTo(typeof(ICopied));

    private static bool IsTree(Type type) => type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(Transform));
}
