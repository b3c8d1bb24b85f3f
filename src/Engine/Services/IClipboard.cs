namespace Quadrille.Engine;

/// <summary>Holds a text that was copied.</summary>
public interface IClipboard
{
    string Text { get; set; }
}

/// <summary>Knows only what was copied in this game.</summary>
public sealed class OwnClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
