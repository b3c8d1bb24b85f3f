using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Scenes;

/// <summary>Names the keys of a play that is steered: in a corner, as they lie on the keyboard, until the player knows them.</summary>
public static class CornerKeys
{
    private const float Scale = 0.9f;
    private const float NextKeyX = 0.56f;
    private const float WideKeyX = 1.46f;

    /// <param name="parent">None for the world itself.</param>
    /// <param name="wideKey">What is written on a third key; none for the arrows alone.</param>
    public static KeyCaps Build(SceneObject? parent, Vector2 place, string? wideKey = null) => new SceneObject("keys", parent).Add<KeyCaps>(help =>
    {
        var keys = help.Object;
        (keys.Transform.LocalPosition, keys.Transform.UniformScale) = (new(place, 0), Scale);
        help.caps = [.. AddArrow(keys, 0, angle: 90), .. AddArrow(keys, NextKeyX, angle: -90)];
        if (wideKey == null)
            return;
        help.caps = [.. help.caps, AddKey(keys, WideKeyX, "wideKey")];
        help.letters = [keys.Child("word").Add<TextRenderer>(word =>
            (word.Content, word.Font, word.Size, word.Color, word.Order) = (wideKey, Fonts.Title, 0.22f, PaperColors.Paper, DrawingOrders.KeyNames))];
        help.letters[0].Transform.LocalX = WideKeyX;
    });

    /// <param name="angle">From upright.</param>
    private static SpriteRenderer[] AddArrow(SceneObject keys, float x, float angle)
    {
        var arrow = Scenery.Add(keys, "pictures/icons#up", new(x, 0), DrawingOrders.KeyNames + 1);
        (arrow.DrawSize, arrow.Transform.LocalAngle) = (new(0.3f), angle);
        return [AddKey(keys, x, "key"), arrow];
    }

    private static SpriteRenderer AddKey(SceneObject keys, float x, string shape) => Scenery.Add(keys, "pictures/play#" + shape, new(x, 0), DrawingOrders.KeyNames);
}
