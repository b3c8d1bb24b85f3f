/*
 * Sets a fixed number of lanterns on the beats around the ball, anew in every late step. Places
 * and flares follow from the eye, the road and the song's tempos alone, so a jump in the song
 * needs no reset.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>Lanterns along the road, a pair for each beat of the song. A pair flares up as the ball passes, unless the player wants no flashes.</summary>
public sealed class LanternRow : Component
{
    private const float FromMiddle = 7.4f;
    private const float Sight = 50;
    private const float Behind = 10;
    private const float FlareSeconds = 0.35f;

    public BounderGameManager manager = null!;
    public SceneObject[] lanterns = [];

    /// <summary>The light of each lantern.</summary>
    public SpriteRenderer[] lights = [];

    protected override void OnLateStep()
    {
        if (manager.Road is not { } road)
            return;
        var tempos = manager.gameController.musicController.Tempos;
        // The way is proportional to time, so that of one second is the speed.
        var speed = road.WayAt(1);
        var ball = manager.view.Eye.Z + RoadArt.EyeBehind;
        // The delay comes off here because it is added again when a beat is placed.
        var first = (int)Math.Max(0, Math.Ceiling(tempos.BeatAt((ball - Behind) / speed - road.Delay)));
        for (var i = 0; i < lanterns.Length; i++)
        {
            // Lanterns 0 and 1 share the first beat, 2 and 3 the next.
            var z = road.WayAt((float)tempos.SecondOf(first + i / 2) + road.Delay);
            var isSeen = z < ball + Sight;
            lanterns[i].SetActive(isSeen);
            if (!isSeen)
                continue;
            lanterns[i].Transform.LocalPosition = new Vector3(i % 2 == 0 ? -FromMiddle : FromMiddle, HopRoad.GroundHeight, z);
            var since = (ball - z) / speed;
            // Halfway, 0.175 seconds after the ball, the flare is 0.5: alpha 0.675, scale 3.
            var flare = since is >= 0 and < FlareSeconds && SettingController.isFlashLightEnable ? 1 - since / FlareSeconds : 0;
            lights[i].Alpha = 0.35f + 0.65f * flare;
            lights[i].Transform.UniformScale = 2.2f + 1.6f * flare;
        }
    }
}
