/*
 * Builds a tree in two passes. In the first, Build makes or copies an object and Lay applies the
 * properties of its node through Set, which leads back to Build and Lay for the children;
 * components are added here, but their fields are just noted in parts. In the second, Read fills
 * those components, once references can be found in the finished tree. Both passes share one
 * ValueReader, whose Try turns the fault of a step into a line in the log, so that the rest goes
 * on.
 */
using System.Numerics;
using System.Text.Json;

namespace Quadrille.Engine;

/// <summary>Builds the tree of objects that one template file describes.</summary>
/// <remarks>What can't be read is left out, with a line in the log that names file, object and field.</remarks>
internal sealed class TemplateReader
{
    private readonly ComponentTypes types;
    private readonly ValueReader values;
    /// <summary>
    /// Components whose fields wait for the second pass. The JSON document behind them must stay
    /// open until Read is done.
    /// </summary>
    private readonly List<(Component Component, JsonElement Fields, string Place)> parts = [];
    private SceneObject? ground;

    private TemplateReader(Content content, string path)
    {
        types = content.Components;
        values = ValueReader.For(content, path);
    }

    /// <summary>Builds the tree at the root of the group that new objects go to.</summary>
    /// <param name="ground">Template in place of the one that the root begins with.</param>
    public static SceneObject Read(Content content, string path, JsonElement root, string? ground = null)
    {
        var reader = new TemplateReader(content, path) { ground = ground == null ? null : content.GetTemplate(ground) };
        // Root is set after Build returns, so a "@" reference that is read during the first pass
        // finds nothing.
        var tree = reader.values.Root = reader.Build(root, parent: null, NameOf(root));
        // References may point anywhere in the tree, so it has to stand first.
        foreach (var (component, fields, place) in reader.parts)
        {
            reader.values.Owner = component.Object;
            reader.values.Fill(component, fields, place);
        }
        return tree;
    }

    /// <summary>
    /// ToString also takes a name written as a number: 5 becomes "5".
    /// </summary>
    private static string NameOf(JsonElement node) => node.TryGetProperty("name", out var name) ? name.ToString() : "object";

    private SceneObject Build(JsonElement node, SceneObject? parent, string place)
    {
        // The ground is for the root alone. Where it is given, the root's own "template" is not
        // read.
        var made = parent == null ? ground?.Copy() : null;
        // If this fails, made stays null and the next step makes a bare object, so the node's
        // components and children are still built.
        if (made == null && node.TryGetProperty("template", out var template))
            values.Try($"{place}.template", template, () => made = values.ReadObject(template).Copy(parent));
        made ??= new SceneObject("", parent, node.TryGetProperty("rect", out _) ? true : null);
        // A copy takes the name of this node, not that of its template. A node without a name
        // becomes "object".
        made.Name = NameOf(node);
        Lay(node, made, place);
        return made;
    }

    /// <summary>Lays a description over an object, which may have come with parts and children from a template.</summary>
    private void Lay(JsonElement node, SceneObject target, string place)
    {
        foreach (var property in node.EnumerateObject())
        {
            var value = property.Value;
            values.Try($"{place}.{property.Name}", value, () => Set(target, property.Name, value, place));
        }
    }

    private void Set(SceneObject target, string name, JsonElement value, string place)
    {
        switch (name)
        {
            // Build has dealt with both already; without this case they would be reported as
            // unknown fields.
            case "name" or "template":
                break;
            case "position":
                target.Transform.LocalPosition = ValueReader.Vector(value, 0);
                break;
            // The third number falls back to 1 so that depth is not squashed: [2, 3] becomes (2,
            // 3, 1), and a lone 2 becomes (2, 2, 2).
            case "scale":
                target.Transform.LocalScale = ValueReader.Vector(value, 1);
                break;
            // A lone number turns around z: 90 becomes (0, 0, 90), where Vector would make (90,
            // 90, 90) of it.
            case "rotation":
                target.Transform.LocalRotation = value.ValueKind == JsonValueKind.Number
                    ? new Vector3(0, 0, value.GetSingle())
                    : ValueReader.Vector(value, 0);
                break;
            case "rect":
                values.Fill(target.Rect, value, $"{place}.rect");
                break;
            case "active":
                target.SetActive(value.GetBoolean());
                break;
            case "tag":
                target.Tag = value.GetString()!;
                break;
            case "layer":
                target.Layer = value.GetString()!;
                break;
            case "components":
                AddComponents(value, target, place);
                break;
            case "children":
                AddChildren(value, target, place);
                break;
            default:
                throw new FormatException("an object has no such field");
        }
    }

    private void AddComponents(JsonElement list, SceneObject target, string place)
    {
        // What came with the template can be claimed once each. With one inherited component of a
        // type and two entries for it, the first entry changes the inherited one and the second
        // adds another.
        var inherited = target.Components.ToList();
        foreach (var entry in list.EnumerateArray())
        {
            values.Try(place, entry, () =>
            {
                var name = entry.GetProperty("type").GetString()!;
                var type = types.Find(name) ?? throw new FormatException($"there is no component {name}");
                // The type has to be the same; a derived one does not count.
                var component = inherited.Find(known => known.GetType() == type);
                if (component == null || !inherited.Remove(component))
                    component = target.Add(type);
                parts.Add((component, entry, $"{place}, {name}"));
            });
        }
    }

    private void AddChildren(JsonElement list, SceneObject target, string place)
    {
        // A copy, taken before the loop adds anything, so that an entry is matched with children
        // from the template and not with a sibling built a moment ago. Of two entries "door" with
        // one inherited "door", the first is laid over it and the second is built.
        var inherited = target.Children.ToList();
        foreach (var entry in list.EnumerateArray())
        {
            values.Try(place, entry, () =>
            {
                var childPlace = $"{place}/{NameOf(entry)}";
                // An entry with its own template is built as a new child, even if an inherited one
                // bears its name.
                var child = entry.TryGetProperty("template", out _) ? null : inherited.Find(known => known.Name == NameOf(entry));
                if (child != null && inherited.Remove(child))
                    Lay(entry, child, childPlace);
                else
                    Build(entry, target, childPlace);
            });
        }
    }
}
