using Quadrille.Engine;

namespace Quadrille.Game.Shell.Sounds;

/// <summary>Answers each click on the button of its object with the sound of a tapped text and a pulse.</summary>
public sealed class ButtonController : Component
{
    [HookCall]
    public void PlayClickFeedback()
    {
        AudioManager2.Instance.PlaySFX("clickText");
        World.Services.Haptics.Play(HapticPulse.Medium);
    }

    protected override void OnStart() => Object.Need<Button>().Clicked += PlayClickFeedback;
}
