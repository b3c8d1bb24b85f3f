namespace Quadrille.Engine;

/// <summary>A text file of the content, read when it is first needed.</summary>
public sealed class TextAsset(string name, Func<string?> read)
{
    private string? text;

    /// <summary>The path by which the content knows it.</summary>
    public string Name { get; } = name;

    /// <summary>Empty when the file is missing.</summary>
    public string Text => text ??= read() ?? "";
}
