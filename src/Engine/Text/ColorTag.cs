namespace Quadrille.Engine;

/// <summary>The marks that colour a part of a text: "&lt;color=#RRGGBB&gt;" and "&lt;/color&gt;".</summary>
public static class ColorTag
{
    private const string Opening = "<color=";
    private const string Closing = "</color>";

    /// <summary>Length of the mark at the start of a text; 0 when it starts with anything else, a bare "&lt;" included.</summary>
    /// <param name="color">The colour that an opening mark sets, none for a closing one.</param>
    public static int Read(ReadOnlySpan<char> text, out Color? color)
    {
        color = null;
        if (text.StartsWith(Closing, StringComparison.OrdinalIgnoreCase))
            return Closing.Length;
        if (!text.StartsWith(Opening, StringComparison.OrdinalIgnoreCase))
            return 0;
        var end = text.IndexOf('>');
        if (end < 0 || !Color.TryParse(text[Opening.Length..end].Trim('"'), out var found))
            return 0;
        color = found;
        return end + 1;
    }
}
