namespace Quadrille.Engine;

/// <summary>Tweens that type a text at an even pace. Colour tags take their time but are never seen.</summary>
public static class TextTweens
{
    public static Tween TypeTo(this TextRenderer text, string content, float seconds) =>
        text.World.Tweens.Type(text, text.Block, content, seconds);

    public static Tween TypeTo(this Text text, string content, float seconds) =>
        text.World.Tweens.Type(text, text.Block, content, seconds);
}
