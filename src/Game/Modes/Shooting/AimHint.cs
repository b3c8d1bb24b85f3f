/*
 * Teaches shooting with a text that fades once enough notes are hit. BuildIfNeeded makes it only
 * while the store holds no mark of success and no bot plays. After that, the controller's
 * onTouchBox event drives CountHit, which sets the mark.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>Says how one aims, from before the first play to its first hits.</summary>
public sealed class AimHint : Component
{
    private const string KnownKey = "is_aiming_known";
    private const int HitsToLearn = 4;
    private const float FadeSeconds = 0.6f;

    /// <summary>Over the names of the keys, beside the toy.</summary>
    private static readonly Vector3 Place = new(-3.05f, -3.82f, 0);

    private TextRenderer words = null!;
    private int hits;

    public static void BuildIfNeeded()
    {
        if (World.Current.Store.GetInt(KnownKey) == 0 && !LevelController.ins!.isBotPlay)
            new SceneObject("aim hint").Add<AimHint>();
    }

    protected override void OnCreate()
    {
        Transform.LocalPosition = Place;
        words = Object.Add<TextRenderer>(static text =>
        {
            text.Content = "Point with\nthe mouse, or\ndrag a finger.\nHold to shoot.";
            (text.Font, text.Size, text.Color) = (Fonts.Body, 0.27f, PaperColors.Paper);
            (text.Align, text.Order) = (TextAlign.Left, DrawingOrders.KeyNames);
        });
    }

    protected override void OnStart() => GameController.THIS!.onTouchBox += CountHit;

    private void CountHit(BoxBase? note)
    {
        // Null and an opponent's note return before ++hits, so they don't count. Own hits 1 to 3
        // return too, the 4th goes on, and from the 5th the numbers differ again: mark and fade
        // happen once.
        if (note is not { isOpponent: false } || ++hits != HitsToLearn)
            return;
        World.Store.SetInt(KnownKey, 1);
        words.FadeTo(0, FadeSeconds);
    }
}
