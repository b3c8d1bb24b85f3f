/*
 * Collects the parts of an interpolated string in a pooled buffer, which TextBlock.Set reads
 * through Written and then gives back with Release.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Quadrille.Engine;

/// <summary>Lets <c>text.SetText($"Score:{score}")</c> write into the text without making a string. Numbers are culture-neutral.</summary>
[InterpolatedStringHandler]
public ref struct NumberText(int literalLength, int formattedCount)
{
    private DefaultInterpolatedStringHandler inner = new(literalLength, formattedCount, CultureInfo.InvariantCulture);

    public void AppendLiteral(string text) => inner.AppendLiteral(text);

    public void AppendFormatted<T>(T value) => inner.AppendFormatted(value);

    public void AppendFormatted<T>(T value, string? format) => inner.AppendFormatted(value, format);

    public void AppendFormatted(ReadOnlySpan<char> text) => inner.AppendFormatted(text);

    internal readonly ReadOnlySpan<char> Written => inner.Text;

    /// <summary>
    /// Written is a view of the buffer given back here, so its span must not be read afterwards.
    /// </summary>
    internal void Release() => inner.Clear();
}
