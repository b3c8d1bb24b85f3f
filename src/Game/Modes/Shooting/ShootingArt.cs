using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>How the range looks: toy and sight, what a hit leaves, and the names of the keys.</summary>
internal static class ShootingArt
{
    private const string Effects = "toys/fx";

    /// <summary>The toy lies over the notes that have passed the line.</summary>
    private const int GunOrder = DrawingOrders.KeyNames + 2;
    private const float GunScale = 1.45f;

    /// <summary>From the line to the toy's hinge.</summary>
    private static readonly Vector3 GunPlace = new(0.5f, -2.75f, 0);

    /// <summary>Turns the toy's face to the eye while the gun rests.</summary>
    private static readonly Vector3 Facing = new(13, 20, 0);

    public static IEnumerable<string> FilesOf(string gunId) => [Effects, "toys/sheet", $"toys/{gunId}", $"sounds/{gunId}"];

    public static GunController BuildGun(WeaponProperty toy)
    {
        var holder = new SceneObject("gun");
        var sight = Scenery.Add(holder, $"{Effects}#sight", Vector2.Zero, DrawingOrders.Notes + 8);
        var view = holder.Child("view");
        view.Add<DepthView>(static view => view.Order = GunOrder);
        view.Transform.LocalPosition = GunPlace;
        var turning = view.Child("model");
        var facing = turning.Child("facing", static facing => facing.Transform.LocalRotation = Facing);
        var kick = facing.Child("kick");
        return holder.Add<GunController>(gun =>
        {
            (gun.gunSightTrans, gun.gunTrans) = (sight.Transform, turning.Transform);
            (gun.leaningTrans, gun.kickTrans) = (facing.Transform, kick.Transform);
            gun.toy = AddToy(kick, toy);
            gun.sound = holder.World.Content.GetClip($"sounds/{toy.gunID}");
        });
    }

    public static HitPicture[] BuildHits(int lanes) => [.. Enumerable.Range(0, lanes).Select(static lane =>
    {
        var holder = new SceneObject("hit");
        return holder.Add<HitPicture>(hit =>
        {
            hit.burst = Scenery.Add(holder, $"{Effects}#hit{lane}", Vector2.Zero, DrawingOrders.Notes - 2);
            hit.head = holder.Child("head").Add<SpriteRenderer>(static head => head.Order = DrawingOrders.Notes - 1);
            hit.burst.Alpha = hit.head.Alpha = 0;
        });
    })];

    /// <summary>A toy as it is held, shown from behind.</summary>
    public static Animator? AddToy(SceneObject parent, WeaponProperty gun)
    {
        var toy = parent.World.Content.GetTemplate($"toys/{gun.gunID}")?.Copy(parent);
        if (toy != null)
            (toy.Transform.LocalPosition, toy.Transform.UniformScale) = (gun.offsetPosition, GunScale);
        toy?.Find("body/flash")?.Need<SpriteRenderer>().Enabled = SettingController.isFlashLightEnable;
        return toy?.Get<Animator>();
    }
}
