/*
 * Counts hits on the notes that this display's place answers to, and fades its caps and letters
 * out at the sixteenth, or as soon as a finger touches the screen. In a play by the bot it
 * switches its object off at the start.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Play.Scenes;

/// <summary>Shows which keys play, until the player knows or uses a finger.</summary>
public sealed class KeyCaps : Component
{
    /// <summary>Hits after which a player needs no help.</summary>
    private const int HitsToLearn = 16;
    private const float FadeSeconds = 0.6f;

    public SpriteRenderer[] caps = [];
    public TextRenderer[] letters = [];

    private int hits;
    private bool isKnown;

    public void CountHit()
    {
        if (++hits >= HitsToLearn)
            Vanish();
    }

    protected override void OnStart()
    {
        GameController.THIS!.onTouchBox += CountHit;
        if (LevelController.ins!.isBotPlay)
            Object.SetActive(false);
    }

    protected override void OnStep()
    {
        foreach (var finger in World.Input.Fingers)
        {
            if (finger.IsTouch)
                Vanish();
        }
    }

    private void CountHit(BoxBase? note)
    {
        if (note != null && GameController.THIS!.AnswersTo(note, new(Transform.X, Transform.Y)))
            CountHit();
    }

    private void Vanish()
    {
        // OnStep calls this again in each frame in which a touch lasts, so without the flag the
        // fade would start anew every time.
        if (isKnown)
            return;
        isKnown = true;
        foreach (var cap in caps)
            cap.FadeTo(0, FadeSeconds);
        foreach (var letter in letters)
            letter.FadeTo(0, FadeSeconds);
    }
}
