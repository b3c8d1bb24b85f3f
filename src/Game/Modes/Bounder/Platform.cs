using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>A board on the road: it shows the sign of its note and answers the ball.</summary>
public sealed class Platform : Component
{
    private const float IconSize = 1.5f;

    public Animator anim = null!;

    /// <summary>The sign of the note.</summary>
    public SpriteRenderer sprite = null!;
    public SpriteRenderer top = null!;
    public SpriteRenderer front = null!;

    /// <summary>Beside a board that swings.</summary>
    public SceneObject arrows = null!;

    /// <summary>Its place among the boards of the road.</summary>
    public int Number { get; private set; }

    /// <summary>Becomes another board.</summary>
    /// <param name="icon">None for a board without a note.</param>
    /// <param name="tint">The colour of the note skin.</param>
    public void Show(int number, HopStep step, Sprite? icon, Color tint, Color theme)
    {
        Number = number;
        arrows.SetActive(step.Swing != null);
        sprite.Sprite = icon;
        sprite.Color = tint.WithAlpha(sprite.Alpha);
        if (icon != null)
            sprite.DrawSize = icon.Size * (IconSize / icon.Size.Y);
        top.Color = Color.Lerp(theme, Color.White, 0.4f);
        front.Color = theme;
        anim.SetTrigger("Spawn");
    }

    public void Hit(bool perfect) => anim.SetTrigger(perfect ? "Perfect" : "Hit");
}
