using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>Shows beside the road which keys steer the ball, until the player has landed some hops or uses a finger.</summary>
public sealed class SteeringHint : Component
{
    private const int LandingsToLearn = 8;
    private const float FadeSeconds = 0.6f;

    private bool isKnown;

    public BounderGameManager manager = null!;
    public SpriteRenderer[] pictures = [];

    protected override void OnStart() => Object.SetActive(!LevelController.ins!.isBotPlay);

    protected override void OnStep()
    {
        var usesFinger = false;
        foreach (var finger in World.Input.FingerEvents)
            usesFinger |= finger.IsTouch;
        if (isKnown || (!usesFinger && manager.gameController.combo < LandingsToLearn))
            return;
        isKnown = true;
        foreach (var picture in pictures)
            picture.FadeTo(0, FadeSeconds);
    }
}
