using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>The stage at the end of the road: a song's own stage is seen in its opening, singers and words stand before the curtain.</summary>
public sealed class StageFront : Component
{
    /// <summary>Height in the world at which the singers stand.</summary>
    public const float FloorY = 1.055f;

    private const float StageScale = 0.76f;

    /// <summary>Where singers stand on every stage.</summary>
    private const float FeetOnStage = 0.44f;

    public void Frame(MapData stage)
    {
        stage.Transform.LocalScale = new Vector3(StageScale, StageScale, 1);
        stage.Transform.LocalPosition = new Vector3(0, FloorY - FeetOnStage * StageScale, 0);
        foreach (var picture in stage.Object.CollectInChildren<Renderer>(includeInactive: true))
        {
            if (!StandsBefore(picture))
                picture.Mask = MaskMode.Inside;
        }
    }

    private static bool StandsBefore(Renderer picture) => picture is SpriteMask or Canvas
        || picture.Object.GetInParents<Character>() != null || picture.Object.GetInParents<TextScoreBonusEffect>() != null;
}
