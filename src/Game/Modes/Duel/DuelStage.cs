using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Duel;

/// <summary>Shows a stage twice: below as it is, above turned over for whoever sits there, with one singer on each.</summary>
internal static class DuelStage
{
    private const float Scale = 0.87f;

    /// <summary>Where both singers stand, in world units from the middle.</summary>
    private const float FloorDistance = 3.3f;

    /// <returns>The upper half's scenery, which moves on the beat too.</returns>
    public static SceneObject Split(MapData stage, Character? lower, Character? upper)
    {
        RemoveTricks(stage.Object);
        stage.girlFriendPlayer.OrNone()?.Object.SetActive(false);
        Settle(stage.Object.Transform);
        var mirror = stage.Object.Parent!.Child("upper half");
        mirror.Transform.LocalScale = new Vector3(1, -1, 1);
        var scenery = stage.Object.Copy(mirror);
        if (stage.videoPlayer.OrNone() is { } film)
            scenery.Need<MapData>().videoPlayer!.Object.Add<FilmTwin>(twin => twin.original = film);
        KeepScenery(scenery);
        if (upper.IsAlive())
        {
            upper.Object.SetParent(scenery, keepWorldPlace: false);
            // Turned round, not mirrored.
            upper.Transform.LocalScale *= new Vector3(-1, 1, 1);
        }
        Stand(lower, -1);
        Stand(upper, 1);
        LayLower(stage.Object);
        LayUpper(scenery);
        return scenery;
    }

    public static void LayLower(SceneObject part) => Lay(part, -2, MaskMode.None);

    /// <summary>The upper half lies whole over the lower one, so that the painter changes masks only once.</summary>
    public static void LayUpper(SceneObject part) => Lay(part, -1, MaskMode.Inside);

    private static void Settle(Transform stage)
    {
        stage.LocalScale *= Scale;
        stage.LocalY = -FloorDistance - FairNight.FloorY * Scale;
    }

    private static void Stand(Character? singer, int side)
    {
        if (singer.IsAlive())
            singer.SetPosition(new Vector3(0, singer.GetFootPosition().Y, 0));
    }

    /// <summary>What waits for one player's hands would be in the other's way, and so would a guest who sings along.</summary>
    private static void RemoveTricks(SceneObject stage)
    {
        var moments = new List<TimeMusicTrigger>();
        stage.CollectInChildren(moments, includeInactive: true);
        foreach (var moment in moments.Where(static moment => moment.isForHands || Has<Character>(moment.Object)))
            moment.SkipAll(float.PositiveInfinity);
        var sprites = new List<OnTapSprite>();
        stage.CollectInChildren(sprites, includeInactive: true);
        foreach (var sprite in sprites)
            sprite.Object.SetActive(false);
        stage.GetInChildren<PlayerHealth2>(includeInactive: true)?.Object.SetActive(false);
    }

    /// <summary>The song's moments happen once, below; they and the singers leave the copy.</summary>
    private static void KeepScenery(SceneObject copy)
    {
        foreach (var part in copy.Children.ToList())
        {
            if (Has<Character>(part) || Has<TimeMusicTrigger>(part) || Has<DataEventHandler>(part) || Has<AnimationTool>(part) || Has<Canvas>(part))
                part.DestroyNow();
        }
    }

    private static bool Has<T>(SceneObject part) where T : Component => part.GetInChildren<T>(includeInactive: true) != null;

    /// <summary>Models of notes, markers and ratings that the stage brings along keep their place before both halves.</summary>
    private static void Lay(SceneObject half, int layer, MaskMode mode)
    {
        var pictures = new List<Renderer>();
        half.CollectInChildren(pictures, includeInactive: true);
        foreach (var picture in pictures.Where(static picture => picture.Order < DrawingOrders.LaneShade))
            (picture.SortingLayer, picture.Mask) = (layer, mode);
    }
}
