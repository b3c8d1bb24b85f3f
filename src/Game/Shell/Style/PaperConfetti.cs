/*
 * Throws eight pieces outward from one point in a loose ring; each spins, fades and destroys
 * itself, so the caller keeps no hold on them.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Style;

/// <summary>The four lane shapes, thrown into the air once.</summary>
public static class PaperConfetti
{
    private const int Pieces = 8;
    private const float Seconds = 0.9f;

    private static readonly string[] Shapes = ["moon", "drop", "star", "flame"];

    public static void Throw(SceneObject parent, Vector2 from, float distance)
    {
        var random = parent.World.Random;
        for (var i = 0; i < Pieces; i++)
        {
            var piece = parent.Child("confetti");
            piece.Rect.Place(new(0.5f), from, new(64));
            var image = piece.Add<Image>(picture => picture.Sprite = parent.World.Content.GetSprite($"pictures/loading#{Shapes[i % Shapes.Length]}"));
            // Each piece keeps to its own 45 degrees and strays at most 27 into them: the first
            // flies between 0 and 27, the second between 45 and 72, so two never take the same
            // way.
            var angle = MathF.Tau * (i + random.NextSingle() * 0.6f) / Pieces;
            var way = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * distance * (0.7f + 0.3f * random.NextSingle());
            piece.Rect.AnchorMoveTo(from + way, Seconds).SetEase(Ease.OutCubic);
            piece.Transform.RotateTo(random.Next(-180, 180), Seconds);
            // The fade lasts as long as the flight and the turn, so its end can remove the piece.
            image.FadeTo(0, Seconds).SetEase(Ease.InQuad).OnDone(piece.Destroy);
        }
    }
}
