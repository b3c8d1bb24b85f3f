using Quadrille.Engine;

namespace Quadrille.Game.Songs.Charts;

internal static class ChartText
{
    /// <summary>A note's tag: the value as compact text without its double quotes.</summary>
    public static string Tag(JsonNode value) => value.ToString().Replace("\"", "");
}
