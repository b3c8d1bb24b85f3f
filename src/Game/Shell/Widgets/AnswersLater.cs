using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>For a sheet that opens by itself: a press in its first moment, also on the back key, was meant for what lay there before.</summary>
public sealed class AnswersLater : Component
{
    private const float Seconds = 0.35f;

    protected override void OnEnable() => StartRoutine(Wake(Object.GetOrAdd<WidgetGroup>()));

    private static IEnumerator Wake(WidgetGroup sheet)
    {
        sheet.TakesTouch = false;
        yield return Wait.RealSeconds(Seconds);
        sheet.TakesTouch = true;
    }
}
