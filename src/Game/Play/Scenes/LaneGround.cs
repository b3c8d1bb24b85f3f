using Quadrille.Engine;

namespace Quadrille.Game.Play.Scenes;

/// <summary>What lies under the notes: a shade that grows towards the tap line, the edges of the lanes, and light where something happened.</summary>
/// <remarks>It stands on the tap line; all heights are measured from there.</remarks>
public sealed class LaneGround : Component
{
    private const float MissSeconds = 0.5f;

    /// <summary>The tap line as it is drawn.</summary>
    public SceneObject? line;

    /// <summary>Everything that belongs to the player's lanes, which can stand beside the middle.</summary>
    public SceneObject lanes = null!;

    /// <summary>A light on each lane, out while nothing happens.</summary>
    public SpriteRenderer[] beams = [];

    /// <summary>Lights up a lane so that a miss is seen while the eyes are elsewhere.</summary>
    public void ShowMiss(int lane)
    {
        if (lane < 0 || lane >= beams.Length)
            return;
        var beam = beams[lane];
        World.Tweens.Kill(beam);
        beam.Alpha = 0.75f;
        beam.FadeTo(0, MissSeconds);
    }
}
