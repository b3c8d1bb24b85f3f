using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Scenes;

/// <summary>Says what is different in a mode, from before the first play until the player can do it.</summary>
public sealed class FirstHint : Component
{
    /// <summary>Somebody who doesn't know yet hits one now and then.</summary>
    private const int HitsInARow = 4;
    private const float FadeSeconds = 0.6f;

    private string knownKey = "";
    private TextRenderer words = null!;
    private bool isKnown;

    /// <param name="line">On which it hangs, so that it keeps its distance in a window of any shape.</param>
    /// <param name="knownKey">Under which it is kept that the player can do it.</param>
    /// <param name="place">Of the middle of the text, or of the left edge of its lines.</param>
    public static void BuildIfNeeded(SceneObject line, string knownKey, string words, Vector2 place, TextAlign align)
    {
        if (World.Current.Store.GetInt(knownKey) != 0 || LevelController.ins!.isBotPlay)
            return;
        var hint = new SceneObject("first hint", line);
        hint.Transform.LocalPosition = new Vector3(place, 0);
        hint.Add<FirstHint>(first =>
        {
            first.knownKey = knownKey;
            first.words = hint.Add<TextRenderer>(text =>
            {
                (text.Content, text.Font, text.Size, text.Align) = (words, Fonts.Body, 0.27f, align);
                (text.Color, text.Block.Outline, text.Order) = (PaperColors.Paper, new Outline(PaperColors.Ink, 0.04f), DrawingOrders.KeyNames);
            });
        });
    }

    protected override void OnStart() => GameController.THIS!.onTouchBox += LookAtHit;

    private void LookAtHit(BoxBase? note)
    {
        if (isKnown || GameController.THIS!.combo < HitsInARow)
            return;
        isKnown = true;
        World.Store.SetInt(knownKey, 1);
        words.FadeTo(0, FadeSeconds);
    }
}
