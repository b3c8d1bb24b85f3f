/*
 * Converts JSON to .NET values, led by the type of the field that takes them. Fill walks the
 * fields of an object and calls Read for each; Read picks a converter, which for lists, tables and
 * records leads back to Read or Fill. Converters report trouble by throwing, and the nearest Try
 * turns that into one line for complain, so how much is lost depends on where a Try stands. Root
 * has to be set before "@" references are read, and Owner before values that depend on
 * LevelsBelowRoot.
 */
using System.Collections;
using System.Numerics;
using System.Text.Json;

namespace Quadrille.Engine;

/// <summary>Turns the JSON of one content file into the values of fields.</summary>
/// <param name="folder">What stands in place of "./" at the start of a path.</param>
/// <param name="complain">Takes a line about each part that had to be left out.</param>
internal sealed class ValueReader(Content content, string folder, Action<string> complain)
{
    /// <summary>
    /// Looked up by the exact type, before the general cases in Read. The table is shared by all
    /// readers, so each converter is handed the one it works for.
    /// </summary>
    private static readonly Dictionary<Type, Func<ValueReader, JsonElement, object?>> Readers = new()
    {
        [typeof(string)] = static (_, value) => value.GetString(),
        [typeof(bool)] = static (_, value) => value.GetBoolean(),
        [typeof(byte)] = static (_, value) => value.GetByte(),
        [typeof(int)] = static (_, value) => value.GetInt32(),
        [typeof(long)] = static (_, value) => value.GetInt64(),
        [typeof(float)] = static (_, value) => value.GetSingle(),
        [typeof(double)] = static (_, value) => value.GetDouble(),
        [typeof(Vector2)] = static (_, value) => new Vector2(value[0].GetSingle(), value[1].GetSingle()),
        [typeof(Vector3)] = static (_, value) => Vector(value, 0),
        [typeof(Between)] = static (_, value) => value.ValueKind == JsonValueKind.Number
            ? value.GetSingle()
            : new Between(value[0].GetSingle(), value[1].GetSingle()),
        [typeof(Color)] = static (_, value) => Color.Parse(value.GetString()),
        [typeof(Sprite)] = static (reader, value) => reader.Content.GetSprite(reader.PathIn(value)),
        [typeof(Texture)] = static (reader, value) => reader.Content.GetTexture(reader.PathIn(value)),
        [typeof(Font)] = static (_, value) => Fonts.Find(value.GetString()!),
        [typeof(AudioClip)] = static (reader, value) => reader.Content.GetClip(reader.PathIn(value)),
        [typeof(TextAsset)] = static (reader, value) => reader.Content.GetTextAsset(reader.PathIn(value)),
        [typeof(SceneObject)] = static (reader, value) => reader.ReadObject(value),
        [typeof(Transform)] = static (reader, value) => reader.ReadObject(value).Transform,
        [typeof(UiRect)] = static (reader, value) => reader.ReadObject(value).Rect,
        [typeof(SceneEvent)] = static (reader, value) => reader.ReadEvent(value),
        [typeof(AnimationTrack)] = TrackReader.Read,
        [typeof(ClipEvent)] = TrackReader.ReadEvent,
    };

    /// <summary>The object that "@" means.</summary>
    public SceneObject? Root { get; set; }

    /// <summary>The object whose component is being filled.</summary>
    public SceneObject? Owner { get; set; }

    /// <summary>
    /// Put straight before the rest of a path, so it must be empty or end with a slash. For
    /// "ui/menu/main" it is "ui/menu/", and "./icon" then means "ui/menu/icon"; for "main" it is
    /// empty.
    /// </summary>
    public string Folder { get; } = folder;

    /// <summary>
    /// 0 for the root itself, 1 for its children. Without an Owner it is 0 too.
    /// </summary>
    public int LevelsBelowRoot
    {
        get
        {
            var levels = 0;
            for (var at = Owner; at != null && at != Root; at = at.Parent)
                levels++;
            return levels;
        }
    }

    private Content Content { get; } = content;

    /// <summary>A reader for the values of one content file.</summary>
    public static ValueReader For(Content content, string path) =>
        new(content, path[..(path.LastIndexOf('/') + 1)], line => content.Complain($"{path}.json: {line}"));

    /// <summary>The content path that a file in a folder means.</summary>
    public static string Resolve(string path, string folder) =>
        path.StartsWith("./", StringComparison.Ordinal) ? folder + path[2..] : path;

    /// <summary>A vector of two or three numbers, or of one number for all.</summary>
    public static Vector3 Vector(JsonElement value, float z) => value.ValueKind == JsonValueKind.Number
        ? new Vector3(value.GetSingle())
        : new Vector3(value[0].GetSingle(), value[1].GetSingle(), value.GetArrayLength() > 2 ? value[2].GetSingle() : z);

    /// <summary>
    /// Upper and lower case don't matter. The fault lists the allowed names, and as a
    /// FormatException its text reaches the log.
    /// </summary>
    public static object ReadEnum(string name, Type type) => Enum.TryParse(type, name, ignoreCase: true, out var found)
        ? found
        : throw new FormatException($"\"{name}\" is none of {string.Join(", ", Enum.GetNames(type))}");

    /// <summary>Sets the fields of a component or record; those that can't be set are left as they are.</summary>
    /// <param name="place">Where the fields stand, for the log.</param>
    public void Fill(object target, JsonElement fields, string place)
    {
        foreach (var field in fields.EnumerateObject())
        {
            // For a component "type" names its class, which TemplateReader has used already. In a
            // record it is a field like others.
            if (field.NameEquals("type") && target is Component)
                continue;
            var fieldPlace = $"{place}.{field.Name}";
            Try(fieldPlace, field.Value, () =>
            {
                // The target's own class is searched, not the type it was declared with, so fields
                // of derived classes are found.
                var known = TypeField.Find(target.GetType(), field.Name) ?? throw new FormatException("there is no such field");
                var value = Read(field.Value, known.Type, fieldPlace);
                // Checked before Set, so a refused null leaves the field with the value it had.
                if (value == null && !known.CanBeNone)
                    throw new FormatException("it can't be nothing");
                known.Set(target, value);
            });
        }
    }

    /// <summary>Does one step of reading; a fault costs a line in the log and nothing else.</summary>
    public void Try(string place, JsonElement value, Action read)
    {
        try
        {
            read();
        }
        catch (Exception fault) when (fault is not OutOfMemoryException)
        {
            // A FormatException is taken to carry a text fit for the log. Other faults are
            // described by the JSON itself, cut to 40 characters.
            var text = value.GetRawText();
            complain($"{place}: {(fault is FormatException ? fault.Message : $"can't be {(text.Length > 40 ? text[..40] + "…" : text)}")}");
        }
    }

    /// <summary>
    /// Null comes first, then the table of known types, and last the shapes that JSON can have.
    /// What fits nothing else is taken for a record.
    /// </summary>
    public object? Read(JsonElement value, Type type, string place)
    {
        // An int? is read like an int; a null has its own case below.
        type = Nullable.GetUnderlyingType(type) ?? type;
        // A list would take null as an item. For these two types the fault makes ReadList leave
        // the item out instead.
        if (value.ValueKind == JsonValueKind.Null)
            return type == typeof(AnimationTrack) || type == typeof(ClipEvent) ? throw new FormatException("there is nothing") : null;
        if (Readers.TryGetValue(type, out var read))
            return read(this, value);
        if (type.IsEnum)
            return ReadEnum(value.GetString()!, type);
        // An interface given as a string means a component that implements it. Given an array, it
        // goes on to ReadList, so an IReadOnlyList<int> can be filled from [1, 2].
        if (type.IsInterface && value.ValueKind == JsonValueKind.String || type.IsAssignableTo(typeof(Component)))
            return ReadComponent(value, type);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return ReadTable(value, type, place);
        if (value.ValueKind == JsonValueKind.Array)
            return ReadList(value, type, place);
        return ReadRecord(value, type, place);
    }

    /// <summary>"@path" is an object of this file's tree; anything else is the path of another template.</summary>
    public SceneObject ReadObject(JsonElement value)
    {
        var text = value.GetString()!;
        // What GetTemplate returns is handed on without a copy; TemplateReader copies it before it
        // changes anything.
        if (!text.StartsWith('@'))
            return Content.GetTemplate(PathIn(value)) ?? throw new FormatException($"there is no template \"{text}\"");
        // While Root is null this ends in the same fault as an unknown name.
        return Root?.Find(text[1..]) ?? throw new FormatException($"there is no object \"{text}\"");
    }

    private string PathIn(JsonElement value) => Resolve(value.GetString()!, Folder);

    /// <summary>
    /// Takes the first component that fits, derived classes included, so the order on the object
    /// decides between several.
    /// </summary>
    private Component ReadComponent(JsonElement value, Type type)
    {
        foreach (var component in ReadObject(value).Components)
        {
            if (type.IsInstanceOfType(component))
                return component;
        }
        throw new FormatException($"\"{value}\" has no {type.Name}");
    }

    /// <summary>One call or a list of calls, each "@path.Method" or { "call": "@path.Method", "value": what it passes }.</summary>
    private SceneEvent ReadEvent(JsonElement value)
    {
        // The calls have no Try of their own: one that can't be read costs the whole event, and
        // the field stays as it was.
        var made = new SceneEvent();
        if (value.ValueKind != JsonValueKind.Array)
            return made.Add(ReadCall(value));
        foreach (var call in value.EnumerateArray())
            made.Add(ReadCall(call));
        return made;
    }

    /// <summary>
    /// The object form needs both "call" and "value"; GetProperty throws when one is absent. A
    /// plain string passes no argument.
    /// </summary>
    private Action ReadCall(JsonElement value) => value.ValueKind == JsonValueKind.Object
        ? ReadCall(value.GetProperty("call").GetString()!, value.GetProperty("value"))
        : ReadCall(value.GetString()!, null);

    private Action ReadCall(string call, JsonElement? argument)
    {
        var dot = call.LastIndexOf('.');
        if (dot < 1 || call[0] != '@')
            throw new FormatException($"\"{call}\" is no call: write \"@path.Method\"");
        var target = Root?.Find(call[1..dot]) ?? throw new FormatException($"there is no object \"{call[..dot]}\"");
        // Bound while the file is read, so a wrong method name shows up in the log then and not
        // when the event fires.
        return HookCalls.Bind(target, call[(dot + 1)..], argument, this)
            ?? throw new FormatException($"no component of \"{call[..dot]}\" offers {call[(dot + 1)..]}({argument})");
    }

    private object ReadList(JsonElement value, Type type, string place)
    {
        // The element type comes from the array or from the first type argument, so other types
        // can't take a JSON array here.
        var element = type.IsArray ? type.GetElementType()! : type.GenericTypeArguments[0];
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(element))!;
        foreach (var item in value.EnumerateArray())
        {
            // The number is the place in the finished list. After an item that was left out, the
            // next one bears the same number.
            var itemPlace = $"{place}[{list.Count}]";
            Try(itemPlace, item, () => list.Add(Read(item, element, itemPlace)));
        }
        if (!type.IsArray)
            return list;
        // An array can't grow, and its length is known only after broken items have dropped out.
        var array = Array.CreateInstance(element, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    /// <summary>
    /// Keys are the JSON names, so the dictionary must take strings. Entries have no Try of their
    /// own: a broken value, or a name that stands twice and makes Add throw, costs the whole table.
    /// </summary>
    private object ReadTable(JsonElement value, Type type, string place)
    {
        var table = (IDictionary)Activator.CreateInstance(type)!;
        foreach (var entry in value.EnumerateObject())
            table.Add(entry.Name, Read(entry.Value, type.GenericTypeArguments[1], place));
        return table;
    }

    /// <summary>The record itself, or the path of the file that holds it.</summary>
    private object ReadRecord(JsonElement value, Type type, string place)
    {
        if (value.ValueKind == JsonValueKind.String)
            return Content.GetRecord(type, PathIn(value)) ?? throw new FormatException($"there is no file {value.GetRawText()}");
        if (value.ValueKind != JsonValueKind.Object)
            throw new FormatException($"can't be {value.GetRawText()}");
        // Needs a constructor without parameters, whose values stay in the fields that the JSON
        // doesn't name. A struct is boxed here and filled in its box, so nothing is lost on the
        // way back.
        var made = Activator.CreateInstance(type)!;
        Fill(made, value, place);
        return made;
    }
}
