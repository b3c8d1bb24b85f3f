using Quadrille.Engine;

namespace Quadrille.Game.Songs.Charts;

internal static class ChartText
{
    private const int FastestTempo = 1000;

    /// <summary>A faster tempo than any song has counts as none: whoever counts its beats would never end.</summary>
    public static int Tempo(int bpm) => bpm <= FastestTempo ? bpm : 0;

    /// <summary>A note's tag: the value as compact text without its double quotes.</summary>
    public static string Tag(JsonNode value) => value.ToString().Replace("\"", "");
}
