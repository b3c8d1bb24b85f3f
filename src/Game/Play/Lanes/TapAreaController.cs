/*
 * Holds the pictures of the lane markers, and sets their drawing order layer by layer, their
 * colour, or their whole look from a skin's markers. Markers are matched by their index in the
 * arrays, so both rows need the same lane order.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>The pictures of a row of lane markers, in two layers.</summary>
public sealed class TapAreaController : Component
{
    public SpriteRenderer[] sNotesLayer1 = [];
    public SpriteRenderer[] sNotesLayer2 = [];

    public void ChangeLayer1(int order) => SetOrder(sNotesLayer1, order);

    public void ChangeLayer2(int order) => SetOrder(sNotesLayer2, order);

    /// <summary>Dresses these markers as those of a note skin.</summary>
    public void TakeLookFrom(TapAreaController skin)
    {
        // Stops at the shorter row; markers beyond it keep their look.
        for (var i = 0; i < Math.Min(sNotesLayer1.Length, skin.sNotesLayer1.Length); i++)
        {
            Dress(sNotesLayer1[i], skin.sNotesLayer1[i]);
            // The animation has pictures of its own, which Dress doesn't reach.
            if (sNotesLayer1[i].Object.Get<ImageAnimate>() is { } own && skin.sNotesLayer1[i].Object.Get<ImageAnimate>() is { } other)
                own.spriteList = other.spriteList;
        }
        for (var i = 0; i < Math.Min(sNotesLayer2.Length, skin.sNotesLayer2.Length); i++)
            Dress(sNotesLayer2[i], skin.sNotesLayer2[i]);
    }

    /// <summary>
    /// Colours the first layer only, and each picture keeps its own transparency.
    /// </summary>
    public void SetColor(Color color)
    {
        foreach (var picture in sNotesLayer1)
            picture.Color = color.WithAlpha(picture.Alpha);
    }

    private static void SetOrder(SpriteRenderer[] pictures, int order)
    {
        foreach (var picture in pictures)
            picture.Order = order;
    }

    /// <summary>
    /// Scale and sprite go together, as a skin's pictures may differ in size. Colour and order
    /// stay.
    /// </summary>
    private static void Dress(SpriteRenderer picture, SpriteRenderer model)
    {
        picture.Transform.LocalScale = model.Transform.LocalScale;
        picture.Sprite = model.Sprite;
    }
}
