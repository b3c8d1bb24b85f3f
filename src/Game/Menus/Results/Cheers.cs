using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>Lets a singer cheer over and over.</summary>
public static class Cheers
{
    /// <summary>One cheer, and a breath before the next.</summary>
    private const float Seconds = 0.9f;

    public static void Begin(Character? singer)
    {
        if (singer.IsAlive())
            singer.World.Tweens.Sequence(singer).AppendCallback(() => singer.PlayAnimationByName("Hey")).AppendInterval(Seconds).SetLoops(-1);
    }
}
