using Quadrille.Engine;

namespace Quadrille.Game.Shell.Animations;

/// <summary>An on/off switch with an animation for each of its two looks.</summary>
public sealed class CheckBoxAnimation : Component
{
    /// <summary>The look of "on".</summary>
    public ImageAnimate enable = null!;

    /// <summary>The look of "off".</summary>
    public ImageAnimate disable = null!;

    public bool isEnable = true;

    /// <summary>Shows a state without animation.</summary>
    public void Init(bool on)
    {
        isEnable = on;
        UpdateView(animate: false);
    }

    /// <summary>Switches; while the game stands still an animation would stand, too, so there is none.</summary>
    public void Toggle()
    {
        isEnable = !isEnable;
        UpdateView(animate: Clock.Scale > 0);
    }

    private void UpdateView(bool animate)
    {
        var (shown, hidden) = isEnable ? (enable, disable) : (disable, enable);
        if (animate)
            shown.Play();
        else
            shown.UpdateSprite(shown.spriteList.Length - 1);
        shown.Object.SetActive(true);
        hidden.Object.SetActive(false);
        hidden.UpdateSprite(0);
    }
}
