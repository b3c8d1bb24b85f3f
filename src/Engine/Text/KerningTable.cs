/*
 * Looks up the kerning between two glyphs directly in the raw bytes of the table, without building
 * objects for its records. Read copies the bytes and gathers the offsets of the pair subtables to
 * which the "kern" features lead; after that nothing changes. Find tries these subtables in order,
 * first seeking the left glyph in a subtable's coverage, then the right one by pair or by class.
 * Positions are counted from the start of the data, while the offsets stored in the table are
 * relative and have to be added to their base.
 */
using System.Buffers.Binary;

namespace Quadrille.Engine;

/// <summary>How much nearer or farther than usual two glyphs stand, from the font's table of glyph positions ("GPOS").</summary>
internal sealed class KerningTable
{
    private const int PairLookup = 2;
    private const int ExtensionLookup = 9;

    private readonly byte[] data;
    private readonly List<int> subtables = [];

    private KerningTable(byte[] data) => this.data = data;

    /// <param name="table">May be empty: then all pairs stand as usual.</param>
    public static KerningTable Read(ReadOnlySpan<byte> table)
    {
        var kerning = new KerningTable(table.ToArray());
        if (!table.IsEmpty)
            kerning.CollectSubtables();
        return kerning;
    }

    /// <summary>In the font's own units, negative for nearer.</summary>
    public int Find(int left, int right)
    {
        foreach (var subtable in subtables)
        {
            // The coverage lists the left glyphs that a subtable handles; the place found there
            // also selects the glyph's pair set below.
            var place = PlaceInCoverage(subtable + Word(subtable + 2), left);
            if (place < 0)
                continue;
            // A class subtable that covers the left glyph settles the matter, even with 0, whereas
            // a missing pair lets the next subtable try.
            if (Word(subtable) == 2)
                return FindByClass(subtable, left, right);
            if (FindByPair(subtable + Word(subtable + 10 + place * 2), Word(subtable + 4), Word(subtable + 6), right) is { } distance)
                return distance;
        }
        return 0;
    }

    /// <summary>
    /// Numbers are big-endian; an offset beyond the data throws ArgumentOutOfRangeException.
    /// </summary>
    private int Word(int at) => BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(at));

    private int Signed(int at) => BinaryPrimitives.ReadInt16BigEndian(data.AsSpan(at));

    private void CollectSubtables()
    {
        var features = Word(6);
        var lookups = Word(8);
        // Several features may name the same lookup; the set keeps it once, and in ascending
        // order, which becomes the order of the search.
        var wanted = new SortedSet<int>();
        for (var i = 0; i < Word(features); i++)
        {
            var entry = features + 2 + i * 6;
            if (!data.AsSpan(entry, 4).SequenceEqual("kern"u8))
                continue;
            var feature = features + Word(entry + 4);
            for (var j = 0; j < Word(feature + 2); j++)
                wanted.Add(Word(feature + 4 + j * 2));
        }
        foreach (var index in wanted)
            CollectSubtables(lookups + Word(lookups + 2 + index * 2));
    }

    private void CollectSubtables(int lookup)
    {
        for (var i = 0; i < Word(lookup + 4); i++)
        {
            var kind = Word(lookup);
            var subtable = lookup + Word(lookup + 6 + i * 2);
            if (kind == ExtensionLookup)
            {
                // An extension only wraps another subtable: its second word is the real kind, and
                // its 32-bit offset counts from the extension itself.
                kind = Word(subtable + 2);
                subtable += (int)BinaryPrimitives.ReadUInt32BigEndian(data.AsSpan(subtable + 4));
            }
            // Only distances along the line count; each is the first word of its record.
            if (kind == PairLookup && (Word(subtable + 4) & 0b111) == 0b100)
                subtables.Add(subtable);
        }
    }

    private int? FindByPair(int set, int leftFormat, int rightFormat, int right)
    {
        // A record is the right glyph and both values: formats 4 and 0 give 2 + 2 + 0 = 4 bytes.
        var length = 2 + SizeOf(leftFormat) + SizeOf(rightFormat);
        var (low, high) = (0, Word(set) - 1);
        while (low <= high)
        {
            var middle = (low + high) / 2;
            var record = set + 2 + middle * length;
            var glyph = Word(record);
            if (glyph == right)
                return Signed(record + 2);
            if (glyph < right)
                low = middle + 1;
            else
                high = middle - 1;
        }
        return null;
    }

    private int FindByClass(int subtable, int left, int right)
    {
        var leftClass = ClassOf(subtable + Word(subtable + 8), left);
        var rightClass = ClassOf(subtable + Word(subtable + 10), right);
        var length = SizeOf(Word(subtable + 4)) + SizeOf(Word(subtable + 6));
        // Rows are left classes, columns right ones. With 5 right classes and 2-byte records,
        // classes 2 and 3 give (2 * 5 + 3) * 2 = 26 bytes after the 16 of the header.
        return Signed(subtable + 16 + (leftClass * Word(subtable + 14) + rightClass) * length);
    }

    /// <summary>Bytes of a value record: a word for each bit of its format.</summary>
    private static int SizeOf(int format) => int.PopCount(format) * 2;

    private int PlaceInCoverage(int coverage, int glyph)
    {
        // A range stores the place of its first glyph: if it starts at glyph 10 with place 5,
        // glyph 12 has place 7.
        if (Word(coverage) == 2)
            return FindRange(coverage + 2, glyph) is { } range ? Word(range + 4) + glyph - Word(range) : -1;
        var (low, high) = (0, Word(coverage + 2) - 1);
        while (low <= high)
        {
            var middle = (low + high) / 2;
            var found = Word(coverage + 4 + middle * 2);
            if (found == glyph)
                return middle;
            if (found < glyph)
                low = middle + 1;
            else
                high = middle - 1;
        }
        return -1;
    }

    private int ClassOf(int classes, int glyph)
    {
        if (Word(classes) == 2)
            return FindRange(classes + 2, glyph) is { } range ? Word(range + 4) : 0;
        // This format lists classes for consecutive glyphs from a first one; a glyph outside them
        // belongs to class 0.
        var index = glyph - Word(classes + 2);
        return index >= 0 && index < Word(classes + 4) ? Word(classes + 6 + index * 2) : 0;
    }

    /// <summary>The record (first glyph, last glyph, value) that holds a glyph, in a counted and sorted list.</summary>
    private int? FindRange(int list, int glyph)
    {
        var (low, high) = (0, Word(list) - 1);
        while (low <= high)
        {
            var middle = (low + high) / 2;
            var record = list + 2 + middle * 6;
            if (glyph < Word(record))
                high = middle - 1;
            else if (glyph > Word(record + 2))
                low = middle + 1;
            else
                return record;
        }
        return null;
    }
}
