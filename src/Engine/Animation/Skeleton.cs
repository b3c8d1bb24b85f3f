/*
 * Draws a group of bones in a single turn of the drawing order, all in the renderer's own tint.
 * OnEnable gathers the bones below the object and sorts them by Depth; Draw and Bounds then walk
 * that list without looking at the tree again. A bone added below later, or given another Depth,
 * therefore counts only from the next enabling.
 */
namespace Quadrille.Engine;

/// <summary>Draws the bones below its object as one figure: one place in the drawing order, one tint.</summary>
public sealed class Skeleton : Renderer
{
    [NotCopied] private readonly List<Bone> bones = [];

    /// <summary>What all parts cover now; without any, the object's place.</summary>
    public override Bounds Bounds
    {
        get
        {
            Bounds? whole = null;
            // The box starts as null rather than at the object's place, so that a figure standing
            // away from its origin isn't stretched back to it.
            foreach (var bone in bones)
            {
                if (bone is not { IsWorking: true, Sprite: { } sprite })
                    continue;
                var part = Bounds.Of(sprite.Min, sprite.Max, bone.Transform.WorldMatrix);
                whole = whole?.Union(part) ?? part;
            }
            var place = Transform.WorldMatrix.Translation;
            return whole ?? new Bounds(place, place);
        }
    }

    internal override void Draw(DrawList list)
    {
        if (Color.A <= 0)
            return;
        var tint = Color.Pack();
        foreach (var bone in bones)
            Draw(list, bone, bone.Rim, tint);
        // A second pass over the bones lays the sprites over the rims of the whole figure; in a
        // single pass, the rim of a later bone would cover its neighbour's sprite.
        foreach (var bone in bones)
            Draw(list, bone, bone.Sprite, tint);
    }

    protected override void OnEnable()
    {
        bones.Clear();
        // Bones that are off now are gathered too, since IsWorking is asked at each drawing and
        // they can appear without another enabling.
        Object.CollectInChildren(bones, includeInactive: true);
        bones.Settle(static (one, other) => one.Depth > other.Depth);
        base.OnEnable();
    }

    private void Draw(DrawList list, Bone bone, Sprite? sprite, uint tint)
    {
        if (sprite == null || !bone.IsWorking)
            return;
        list.Use(new DrawState(sprite.Texture, DrawSpace.World, Mask));
        list.Quad(bone.Transform.WorldMatrix, sprite.Min, sprite.Max, sprite.UvMin, sprite.UvMax, tint);
    }
}
