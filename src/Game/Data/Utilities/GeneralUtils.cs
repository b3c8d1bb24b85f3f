using System.ComponentModel;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Quadrille.Engine;
using Component = Quadrille.Engine.Component;

namespace Quadrille.Game.Data.Utilities;

/// <summary>Comparisons and their texts, and small operations on the scene tree.</summary>
public static class GeneralUtils
{
    private static readonly JsonSerializerOptions CompactJson = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFirstValueForNull } },
    };

    /// <summary>Whole numbers and fractions alike; a fraction equals only itself, without tolerance.</summary>
    public static bool Compare<T>(CompareMode mode, T value, T target) where T : INumber<T> => mode switch
    {
        CompareMode.MORE_THAN => value > target,
        CompareMode.LESS_THAN => value < target,
        _ => value == target,
    };

    /// <summary>The sign of the comparison, in a colour tag when a colour is given.</summary>
    public static string CompareSymbol(CompareMode mode, string? color = null)
    {
        var symbol = mode switch
        {
            CompareMode.LESS_THAN => "<",
            CompareMode.MORE_THAN => ">",
            _ => "=",
        };
        return string.IsNullOrEmpty(color) ? symbol : $"<color={color}>{symbol}</color>";
    }

    public static string CompareText(CompareMode mode) => mode switch
    {
        CompareMode.LESS_THAN => "less than",
        CompareMode.MORE_THAN => "more than",
        _ => "equal",
    };

    /// <summary>"1st", "2nd", "3rd", "4th" …</summary>
    public static string ToOrdinal(int number)
    {
        if (number <= 0)
            throw new ArgumentException($"number {number} is invalid order");
        var ending = (number % 100, number % 10) switch
        {
            (11 or 12 or 13, _) => "th",
            (_, 1) => "st",
            (_, 2) => "nd",
            (_, 3) => "rd",
            _ => "th",
        };
        return number.ToString(CultureInfo.InvariantCulture) + ending;
    }

    /// <summary>The text that a member of an enumeration carries in its description; empty without one.</summary>
    public static string GetDescription(Enum value) =>
        value.GetType().GetField(value.ToString())?.GetCustomAttribute<DescriptionAttribute>()?.Description ?? "";

    /// <summary>A plain record as JSON without line breaks.</summary>
    public static string ToJson<T>(T record) where T : notnull => JsonSerializer.Serialize(record, record.GetType(), CompactJson);

    /// <summary>Reads what <see cref="ToJson"/> has written; what the text leaves out, or says is nothing, keeps its first value.</summary>
    /// <returns>None when the text is no such record.</returns>
    public static T? FromJson<T>(string text) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, CompactJson);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Cuts what nobody would read: an endless text takes as long to arrange.</summary>
    public static string Shorten(string text, int longest) => text.Length <= longest ? text : text[..(longest - 1)] + "…";

    public static string TicksToText(DateTime time) => time.ToString(CultureInfo.InvariantCulture);

    /// <summary>"01:02:03", from one day on "04d - 01:02:03".</summary>
    public static string FormatTimeSpan(TimeSpan span)
    {
        var hours = string.Create(CultureInfo.InvariantCulture, $"{span.Hours:00}:{span.Minutes:00}:{span.Seconds:00}");
        return span < TimeSpan.FromDays(1) ? hours : string.Create(CultureInfo.InvariantCulture, $"{span.Days:00}d - {hours}");
    }

    /// <summary>Moves an object below another, where it stays in place but takes the parent's size.</summary>
    public static void SetParentResetScale(Transform child, Transform parent)
    {
        child.Object.SetParent(parent.Object);
        child.LocalScale = Vector3.One;
    }

    /// <summary>Destroys all children at the end of the frame.</summary>
    public static void DestroyChildren(SceneObject parent)
    {
        foreach (var child in parent.Children)
            child.Destroy();
    }

    /// <summary>Destroys, at the end of the frame, every active object from here down that carries a component.</summary>
    public static void DestroyChildrenWith<T>(SceneObject top) where T : Component
    {
        foreach (var component in top.CollectInChildren<T>())
            component.Object.Destroy();
    }

    /// <summary>Leaves a button without anything that it does.</summary>
    public static void ClearClickListeners(Button button)
    {
        button.SceneListenersEnabled = false;
        button.RemoveListeners();
    }

    public static void DestroyComponentImmediate<T>(SceneObject owner) where T : Component => owner.Get<T>()?.DestroyNow();

    /// <summary>Scales a picture to fit into a rectangle, proportions kept, and returns the scale.</summary>
    public static float FitSpriteScale(SpriteRenderer renderer, float width, float height)
    {
        var size = renderer.Sprite?.Size ?? throw new ArgumentException("There is no picture to fit: set Sprite first.", nameof(renderer));
        var scale = Math.Min(width / size.X, height / size.Y);
        renderer.Transform.LocalScale = new Vector3(scale, scale, 1);
        return scale;
    }

    public static void SetVisibleInsideMask(SpriteRenderer renderer) => renderer.Mask = MaskMode.Inside;

    public static void SetAlpha(Image image, float alpha) => image.Alpha = alpha;

    private static void KeepFirstValueForNull(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
        {
            if (member.Set is not { } set)
                continue;
            member.Set = (record, value) =>
            {
                if (value != null)
                    set(record, value);
            };
        }
    }
}
