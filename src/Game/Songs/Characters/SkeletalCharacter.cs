using Quadrille.Engine;

namespace Quadrille.Game.Songs.Characters;

/// <summary>A singer made of bones. Its one tint changes at once, and a miss brings its own alpha.</summary>
public sealed class SkeletalCharacter : Character
{
    protected override Color MissTint => colorChangeWhenMiss;

    public override void SetColor(TintData tint)
    {
        color = tint;
        ShowTint();
    }
}
