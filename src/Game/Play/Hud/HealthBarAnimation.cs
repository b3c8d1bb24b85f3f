using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>Holds an object of the stage in a pose that follows the player's health.</summary>
public sealed class HealthBarAnimation : Component
{
    /// <summary>A fall that is no more than this is none.</summary>
    private const float SmallestFall = 0.0001f;

    public Animator? animator;

    /// <summary>The clip that goes from no health to all of it.</summary>
    public string animationName = "";

    /// <summary>Whether the pose follows health that rises, and health that falls.</summary>
    public bool runWhenIncrease = true;
    public bool runWhenDescrease = true;

    /// <summary>The clip goes from all health to none.</summary>
    public bool isReverse;

    private float lastValue = -1;

    protected override void OnStep()
    {
        if (animator == null || GameController.THIS is not { gameState: GameState.PLAYING } play || !play.healthBar.IsAlive())
            return;
        // The share as it is drawn at this moment, so that the pose moves along with the bar.
        var share = play.healthBar.iconSlider.Value;
        if (!Follows(share))
            return;
        lastValue = share;
        animator.Play(animationName, isReverse ? 1 - share : share);
        animator.Speed = 0;
    }

    private bool Follows(float share) => lastValue < 0
        || (share > lastValue && runWhenIncrease)
        || (share - lastValue < -SmallestFall && runWhenDescrease);
}
