using Quadrille.Engine;

namespace Quadrille.Game.Shell.Triggers;

/// <summary>Fires triggers each time a key goes down.</summary>
public sealed class ButtonTrigger : Component
{
    public DoTrigger[] listTrigger = [];
    public Key key = Key.A;

    protected override void OnStep()
    {
        if (!World.Input.WasPressed(key))
            return;
        foreach (var trigger in listTrigger)
            trigger.Trigger();
    }
}
