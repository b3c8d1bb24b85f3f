using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>Lets the clips of a stage steer the play: their events call its marked methods by name.</summary>
/// <remarks>Without a play nothing happens. What an author got wrong costs one line in the log and has no effect.</remarks>
public sealed partial class AnimationTool : Component
{
    /// <summary>The play whose stage is up.</summary>
    private static GameController? Play => GameController.THIS is { mapData: not null } play ? play : null;

    private static MapData? Stage => Play?.mapData;

    private static bool IsSwapped => LevelController.ins is { isSwapCharacter: true };

    private static Character? Player => (IsSwapped ? Stage?.opPlayer : Stage?.myPlayer).OrNone();

    private static Character? Opponent => (IsSwapped ? Stage?.myPlayer : Stage?.opPlayer).OrNone();

    private void Complain(string text) => World.Content.Complain($"Clip event on \"{Object.Name}\": {text}");

    /// <summary>Splits "first:second"; what follows a further colon is left out.</summary>
    private bool TrySplit(string pair, out string first, out string second)
    {
        var parts = pair.Split(':');
        (first, second) = parts.Length > 1 ? (parts[0], parts[1]) : ("", "");
        if (parts.Length < 2)
            Complain($"\"{pair}\" has no second part: write \"first:second\".");
        return parts.Length > 1;
    }

    private bool TryReadNumbers(string pair, out float first, out float second)
    {
        (first, second) = (0, 0);
        if (!TrySplit(pair, out var one, out var other))
            return false;
        if (TryReadNumber(one, out first) && TryReadNumber(other, out second))
            return true;
        Complain($"\"{pair}\" isn't made of two numbers.");
        return false;
    }

    private static bool TryReadNumber(string text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
}
