using System.Diagnostics.CodeAnalysis;

namespace Quadrille.Desktop;

/// <summary>What the command line asks for.</summary>
/// <param name="Scene">The scene to begin with, for whoever works on it; none for the game's own beginning.</param>
internal sealed record StartOptions(string? Scene)
{
    private const string Usage = "Usage: ./play [--scene NAME]";

    public static bool TryParse(string[] arguments, [NotNullWhen(true)] out StartOptions? options, [NotNullWhen(false)] out string? problem)
    {
        options = arguments switch
        {
            [] => new StartOptions(Scene: null),
            ["--scene", var scene] => new StartOptions(scene),
            _ => null,
        };
        problem = options == null ? Usage : null;
        return options != null;
    }
}
