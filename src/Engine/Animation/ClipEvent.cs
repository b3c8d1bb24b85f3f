using System.Text.Json;

namespace Quadrille.Engine;

/// <summary>A call that a clip makes on the way: a marked method of a component of the animated object.</summary>
/// <param name="Argument">As the content file has it: the method's own type decides what it becomes.</param>
/// <param name="Folder">The file's folder, for paths in the argument.</param>
/// <param name="LevelsUp">From the animated object up to the one that "@" means.</param>
public sealed record ClipEvent(float Time, string Call, JsonElement? Argument, string Folder, int LevelsUp)
{
    /// <summary>The finished call, or none when no component offers it.</summary>
    internal Action? Bind(SceneObject animated)
    {
        var root = animated;
        for (var i = 0; i < LevelsUp && root.Parent != null; i++)
            root = root.Parent;
        var world = animated.World;
        var values = new ValueReader(world.Content, Folder, world.Content.Complain) { Root = root };
        return HookCalls.Bind(animated, Call, Argument, values);
    }
}
