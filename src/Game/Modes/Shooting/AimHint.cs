using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>Says how one aims, before the first play and until its first hit.</summary>
public sealed class AimHint : Component
{
    private const string KnownKey = "is_aiming_known";
    private const float FadeSeconds = 0.3f;

    /// <summary>Over the sight, where the first rating follows it.</summary>
    private static readonly Vector3 Place = new(0, -0.25f, 0);

    private TextRenderer words = null!;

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
            text.Content = "Point with the mouse\nor drag a finger anywhere.\nHold to shoot.";
            (text.Font, text.Size, text.Color, text.Order) = (Fonts.Body, 0.34f, PaperColors.Paper, DrawingOrders.Ratings);
        });
    }

    protected override void OnStart() => GameController.THIS!.onTouchBox += TakeLeave;

    private void TakeLeave(BoxBase? note)
    {
        if (note is not { isOpponent: false } || World.Store.GetInt(KnownKey) != 0)
            return;
        World.Store.SetInt(KnownKey, 1);
        words.FadeTo(0, FadeSeconds);
    }
}
