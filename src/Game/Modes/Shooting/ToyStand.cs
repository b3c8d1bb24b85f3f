using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>Shows a toy from all sides, and what it does. Only its first shot is heard.</summary>
public sealed class ToyStand : Component
{
    private const float FirstShot = 0.5f;
    private const float SecondsBetweenShots = 1.6f;

    /// <summary>How far it turns to each side, in degrees, and how long that takes there and back.</summary>
    private const float Turn = 32;
    private const float TurnSeconds = 5;

    private float time;
    private float nextShot = FirstShot;

    public Animator? toy;
    public AudioClip? sound;

    /// <param name="height">Where it floats, in the units around it.</param>
    public static ToyStand Build(SceneObject parent, WeaponProperty gun, float height = 0)
    {
        var stand = parent.Child(gun.gunID);
        stand.Transform.LocalY = height;
        var view = stand.Child("view").Add<DepthView>(static view => view.Order = DrawingOrders.Notes);
        return view.Object.Child("toy").Add<ToyStand>(toy =>
        {
            toy.toy = ShootingArt.AddToy(toy.Object, gun);
            toy.sound = stand.World.Content.GetClip($"sounds/{gun.gunID}");
        });
    }

    protected override void OnEnable() => (time, nextShot) = (0, FirstShot);

    protected override void OnStep()
    {
        time += Clock.Delta;
        Transform.LocalRotation = new Vector3(0, Turn * MathF.Sin(time / TurnSeconds * MathF.Tau), 0);
        if (time < nextShot)
            return;
        if (nextShot == FirstShot && SettingController.IsGunSFXOn && sound != null)
            AudioManager2.Instance.PlaySFX(sound, "");
        nextShot += SecondsBetweenShots;
        toy?.SetTrigger("Shot");
    }
}
