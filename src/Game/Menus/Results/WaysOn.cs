using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>Shows the buttons of a result when the fingers rest: they lie where somebody may still be playing.</summary>
internal sealed class WaysOn : Component
{
    public WidgetGroup buttons = null!;

    protected override void OnEnable() => StartRoutine(Show());

    private IEnumerator Show()
    {
        buttons.Alpha = 0;
        yield return CalmFingers.Await();
        buttons.FadeTo(1, 0.2f);
    }
}
