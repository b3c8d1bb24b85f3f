using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Style;

/// <summary>Single pictures of a world, for whatever is built in code.</summary>
public static class Scenery
{
    /// <summary>Adds a picture, which is called like its part of the sheet.</summary>
    /// <param name="drawnScale">How much smaller than the rest the part was drawn.</param>
    /// <param name="width">Strips become so many times wider than they were drawn.</param>
    public static SpriteRenderer Add(SceneObject parent, string path, Vector2 place, int order, float drawnScale = 1, float width = 1)
    {
        var part = parent.Child(path[(path.IndexOf('#') + 1)..]);
        (part.Transform.LocalPosition, part.Transform.LocalScale) = (new(place, 0), new Vector3(width, 1, 1) / drawnScale);
        return part.Add<SpriteRenderer>(picture => (picture.Sprite, picture.Order) = (parent.World.Content.GetSprite(path), order));
    }
}
