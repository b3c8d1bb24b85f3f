using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Utilities;

/// <summary>Makes copies of templates at a place.</summary>
public static class RawImageLoader
{
    /// <summary>Copies a template below a parent. A widget that fills its parent goes on doing so.</summary>
    /// <param name="position">Seen from the parent, for a widget from its anchors.</param>
    /// <param name="isUpright">True leaves the copy unturned in the world, false in its parent.</param>
    public static SceneObject InstantiateAt(SceneObject template, Vector3 position, Vector3 scale, SceneObject? parent, bool isUpright)
    {
        var made = template.Copy(parent);
        var place = made.Transform;
        place.LocalRotation = Vector3.Zero;
        if (isUpright)
            place.Rotation = 0;
        place.LocalScale = scale;
        place.LocalPosition = position;
        if (place is not UiRect rect)
            return made;
        rect.AnchoredPosition = new Vector2(position.X, position.Y);
        if (rect.AnchorMin == Vector2.Zero && rect.AnchorMax == Vector2.One)
            rect.SizeDelta = Vector2.Zero;
        return made;
    }

    public static T? InstantiateAt<T>(SceneObject template, SceneObject? parent, bool isUpright) where T : Component =>
        InstantiateAt<T>(template, Vector3.Zero, parent, isUpright);

    public static T? InstantiateAt<T>(SceneObject template, Vector3 position, SceneObject? parent, bool isUpright) where T : Component =>
        InstantiateAt<T>(template, position, Vector3.One, parent, isUpright);

    public static T? InstantiateAt<T>(SceneObject template, Vector3 position, Vector3 scale, SceneObject? parent, bool isUpright) where T : Component =>
        InstantiateAt(template, position, scale, parent, isUpright).Get<T>();

    /// <summary>Keeps an image's width and gives it the height of its picture's shape.</summary>
    public static void FitHeightToSprite(Image image) => image.FitHeight();
}
