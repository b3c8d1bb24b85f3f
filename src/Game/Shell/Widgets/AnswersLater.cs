using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>For a sheet that opens by itself: a press in the first moment in which somebody sees it, also on the back key, was meant for what lay there before.</summary>
public sealed class AnswersLater : Component
{
    private const float Seconds = 0.35f;

    /// <summary>A longer one shows no more of the sheet.</summary>
    private const float LongestFrame = 0.05f;

    protected override void OnEnable() => StartRoutine(Wake(Object.GetOrAdd<WidgetGroup>()));

    private IEnumerator Wake(WidgetGroup sheet)
    {
        sheet.TakesTouch = false;
        for (var left = Seconds; left > 0; left -= World.Screen.HasFocus ? Math.Min(Clock.UnscaledDelta, LongestFrame) : 0)
            yield return null;
        sheet.TakesTouch = true;
    }
}
