using System.Text.Json;

namespace Quadrille.Engine;

/// <summary>How the content's own JSON files are read: comments and trailing commas are welcome.</summary>
internal static class ContentJson
{
    private static readonly JsonDocumentOptions Options = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    public static JsonDocument Parse(string text) => JsonDocument.Parse(text, Options);
}
