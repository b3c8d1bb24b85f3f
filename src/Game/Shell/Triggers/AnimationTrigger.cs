using Quadrille.Engine;

namespace Quadrille.Game.Shell.Triggers;

/// <summary>Sets a trigger on animators. One that flashes does nothing for players who have switched flashes off.</summary>
public class AnimationTrigger : DoTrigger
{
    public Animator?[] animators = [];

    /// <summary>Animators that don't know it are left alone.</summary>
    public string triggerName = "";

    public override void Trigger()
    {
        if (triggerName.Contains("flash", StringComparison.Ordinal) && !SettingController.isFlashLightEnable)
            return;
        var isKnown = false;
        foreach (var animator in animators)
        {
            if (!CommonUtil.HasParameter(triggerName, animator))
                continue;
            isKnown = true;
            animator!.SetTrigger(triggerName);
        }
        if (!isKnown && animators is [{ IsDestroyed: false }, ..])
            World.Content.Complain($"\"{Object.Name}\" starts nothing: no animator that it names has a clip \"{triggerName}\".");
    }
}
