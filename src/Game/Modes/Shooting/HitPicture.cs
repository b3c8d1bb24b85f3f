using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>What is seen of a note for a moment after its hit, where it was hit. One that was hit in time bursts.</summary>
public sealed class HitPicture : Component
{
    private const float HeadSeconds = 0.16f;
    private const float BurstSeconds = 0.28f;

    public SpriteRenderer head = null!;
    public SpriteRenderer burst = null!;

    public void Show(BoxBase note)
    {
        Transform.Position = new Vector3(note.Transform.X, note.Height, 0);
        (head.Sprite, head.Color) = (note.icon.Sprite, note.icon.Color);
        Pop(head, GameConstants.DBSIZE, 0.75f, HeadSeconds);
        if (note.touchRating == TouchRating.PERFECT && SettingController.IsShowNoteSplash)
            Pop(burst, 0.85f, 1.2f, BurstSeconds);
    }

    private void Pop(SpriteRenderer picture, float scale, float growth, float seconds)
    {
        World.Tweens.Kill(picture);
        World.Tweens.Kill(picture.Transform);
        (picture.Alpha, picture.Transform.UniformScale) = (1, scale);
        picture.Transform.ScaleTo(scale * growth, seconds);
        picture.FadeTo(0, seconds).SetEase(Ease.InQuad);
    }
}
