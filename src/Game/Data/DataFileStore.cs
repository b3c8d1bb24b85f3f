using System.Formats.Nrbf;
using System.Runtime.Serialization;
using System.Text;
using Quadrille.Engine;

namespace Quadrille.Game.Data;

/// <summary>Larger lists that stand in files of their own in the data folder: texts or numbers, nothing else.</summary>
/// <remarks>
/// The form is the .NET Remoting binary format, in which older versions of the game saved. A file of it can describe any
/// object, so everything but a list of plain values counts as no data.
/// </remarks>
public sealed class DataFileStore
{
    private const string DefaultName = "gamedata";

    public static DataFileStore Instance => World.Current.State<DataFileStore>();

    private static Files Files => World.Current.Files;

    public void Save(IReadOnlyList<string> texts, string? name = null) => Files.WriteWhole(FileName(name), PlainListWriter.Write(texts));

    public void Save(IReadOnlyList<float> numbers, string? name = null) => Files.WriteWhole(FileName(name), PlainListWriter.Write(numbers));

    /// <returns>None when there is no such file, or when it doesn't hold texts.</returns>
    public string[]? LoadTexts(string? name = null) => Load<string>(name);

    /// <returns>None when there is no such file, or when it doesn't hold numbers.</returns>
    public float[]? LoadNumbers(string? name = null) => Load<float>(name);

    private static string FileName(string? name) => (name ?? DefaultName) + ".dat";

    private static T[]? Load<T>(string? name)
    {
        if (Files.ReadBytes(FileName(name)) is not { } content)
            return null;
        try
        {
            using var stream = new MemoryStream(content);
            var list = NrbfDecoder.Decode(stream) as SZArrayRecord<T>;
            // A few bytes can announce a list that fills the memory.
            return list?.Length <= content.Length ? list.GetArray(allowNulls: false) as T[] : null;
        }
        catch (Exception fault) when (fault is SerializationException or IOException or NotSupportedException or DecoderFallbackException)
        {
            return null;
        }
    }
}
