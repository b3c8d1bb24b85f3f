using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>Where one key of a sound font lies in its clip.</summary>
/// <remarks>Places count 48,000 a second, whatever the clip's own rate.</remarks>
public sealed class SFZItem
{
    private const double PlacesPerSecond = 48000;

    /// <summary>The note that sounds as it was recorded.</summary>
    public int key;
    public int offset;
    public int end;

    /// <summary>A held note goes back from <see cref="loop_end"/> to here.</summary>
    public int loop_start;
    public int loop_end;

    /// <summary>Reads all keys of a font; an entry that names none is dropped.</summary>
    /// <exception cref="FormatException">The text is no object of objects.</exception>
    public static List<SFZItem> ReadAll(string text)
    {
        var items = new List<SFZItem>();
        foreach (var region in JsonNode.Parse(text).AsObject)
        {
            var item = Read(region.AsObject);
            if (item.key != 0)
                items.Add(item);
        }
        return items;
    }

    /// <summary>The note, up or down from this key when it is another.</summary>
    public SampledNote MakeNote(int note, float length) => new()
    {
        Start = offset / PlacesPerSecond,
        End = (end + 1) / PlacesPerSecond,
        LoopStart = loop_start / PlacesPerSecond,
        LoopEnd = loop_end / PlacesPerSecond,
        Pitch = Math.Pow(2, (note - key) / 12.0),
        Length = length,
    };

    private static SFZItem Read(JsonNode region) => new()
    {
        key = region["key"].AsInt,
        offset = region["offset"].AsInt,
        end = region["end"].AsInt,
        loop_start = region["loop_start"].AsInt,
        loop_end = region["loop_end"].AsInt,
    };
}
