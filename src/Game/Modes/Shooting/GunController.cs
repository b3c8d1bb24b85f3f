using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>The toy gun and its sight: the sight slides along the tap line, the toy turns after it, and both answer a shot.</summary>
public sealed class GunController : Component
{
    private const float SightScale = 1.6f;
    private const float SightScaleAtOnce = 1.25f;
    private const float KickSeconds = 0.1f;
    private const float SightSeconds = 0.05f;

    /// <summary>Degrees from one end of the line to the other, and where the toy turns no further.</summary>
    private const float YawRange = 86;
    private const float MinYaw = -63;
    private const float MaxYaw = 23;

    private static readonly Vector3 gunBaseRotation = new(-13, -20, 0);
    private static readonly Vector3 kickRotation = new(-5, 0, 0);

    /// <summary>The toy jumps back from where it shoots to. Without perspective, its turn alone would hardly be seen.</summary>
    private static readonly Vector3 kickWay = new(0, -0.3f, 0);

    /// <summary>Degrees by which a toy is drawn leaning to the left.</summary>
    private const float DrawnLean = 12;

    private Action restartShotEffect = null!;
    private Tween shot;
    private float minSightX = -3;
    private float maxSightX = 3;
    private float touchStartX;
    private float sightStartX;

    public Transform gunSightTrans = null!;

    /// <summary>Turns after the sight.</summary>
    public Transform gunTrans = null!;

    /// <summary>Below <see cref="gunTrans"/>: leans, so that the toy points at the sight.</summary>
    public Transform leaningTrans = null!;

    /// <summary>Between that and the toy, so that a kick disturbs no aim.</summary>
    public Transform kickTrans = null!;

    /// <summary>None for a toy that has no model: then the sight is all there is.</summary>
    public Animator? toy;
    public AudioClip? sound;

    /// <summary>Shoots again and again.</summary>
    public bool IsFiring { get; private set; }

    public float SightX
    {
        get => gunSightTrans.LocalX;
        set
        {
            gunSightTrans.LocalX = Math.Clamp(value, minSightX, maxSightX);
            Aim();
        }
    }

    /// <param name="touchX">Screen pixels.</param>
    public void BeginDrag(float touchX) => (touchStartX, sightStartX) = (touchX, SightX);

    /// <summary>Half of the screen's width carries the sight from end to end.</summary>
    public void Drag(float touchX) => SightX = sightStartX + (touchX - touchStartX) / World.Screen.Width * (maxSightX - minSightX) * 2;

    public void SetGunPosXConfig(float minX, float maxX)
    {
        (minSightX, maxSightX) = (minX, maxX);
        SightX = SightX;
    }

    public void PlayShotEff() => PlayShot(loop: false);

    /// <summary>Repeats the shot until <see cref="StopShotEffLoop"/> or the next shot.</summary>
    public void PlayShotEffLoop() => PlayShot(loop: true);

    /// <summary>Ends what moves. A shot that sounds rings out.</summary>
    public void StopShotEffLoop()
    {
        IsFiring = false;
        shot.Kill();
        gunSightTrans.UniformScale = 1;
        (kickTrans.LocalPosition, kickTrans.LocalRotation) = (Vector3.Zero, Vector3.Zero);
    }

    protected override void OnCreate()
    {
        restartShotEffect = RestartShotEffect;
        Aim();
    }

    private void Aim()
    {
        var yaw = gunBaseRotation.Y + SightX * YawRange / (maxSightX - minSightX);
        gunTrans.LocalRotation = gunBaseRotation with { Y = Math.Clamp(yaw, MinYaw, MaxYaw) };
        var way = gunSightTrans.Position - gunTrans.Position;
        leaningTrans.LocalAngle = float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y)) - DrawnLean;
    }

    private void PlayShot(bool loop)
    {
        StopShotEffLoop();
        RestartShotEffect();
        // What moves begins on its way out: the frame of the hit shows it already.
        gunSightTrans.UniformScale = SightScaleAtOnce;
        (kickTrans.LocalPosition, kickTrans.LocalRotation) = (kickWay, kickRotation);
        shot = World.Tweens.Sequence(gunSightTrans)
            .Append(gunSightTrans.ScaleTo(SightScale, SightSeconds))
            .Join(kickTrans.LocalMoveTo(Vector3.Zero, KickSeconds))
            .Join(kickTrans.RotateTo(Vector3.Zero, KickSeconds))
            .Append(gunSightTrans.ScaleTo(1, SightSeconds));
        IsFiring = loop;
        if (loop)
            shot.AppendCallback(restartShotEffect).SetLoops(-1);
    }

    private void RestartShotEffect()
    {
        toy?.SetTrigger("Shot");
        if (SettingController.IsGunSFXOn && sound != null)
            AudioManager2.Instance.PlaySFX(sound, "");
    }
}
