using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Quadrille.Engine;

/// <summary>What the game remembers from one run to the next: numbers and texts by key.</summary>
/// <remarks>
/// It lives in memory and belongs to the game's thread; reading costs one look-up. A key holds one value of one kind,
/// and a read of another kind gives the fallback.
/// </remarks>
public sealed class KeyValueStore : IDisposable
{
    private readonly Dictionary<string, StoredValue> values;
    private readonly Dictionary<string, StoredValue>.AlternateLookup<ReadOnlySpan<char>> keysInPlace;
    private readonly StoreFile? file;

    /// <param name="folder">Where the values are kept; in memory only when absent.</param>
    /// <param name="patience">For how long a disk that refuses is asked again before that counts.</param>
    public KeyValueStore(string? folder, Log log, TimeSpan patience = default)
    {
        if (folder != null)
            file = new StoreFile(folder, log, patience);
        values = file?.Load() ?? [];
        keysInPlace = values.GetAlternateLookup<ReadOnlySpan<char>>();
        file?.StartWriting(values);
    }

    /// <summary>Why nothing of this run will be kept, in words for the player; none when all is well.</summary>
    public string? ReadOnlyReason => file?.ReadOnlyReason;

    /// <summary>True when another copy of the game holds the store, or its folder allows no writing.</summary>
    public bool IsReadOnly => ReadOnlyReason != null;

    /// <summary>What became of a damaged saved game, in words for the player; none when it was whole.</summary>
    public string? RepairNote => file?.RepairNote;

    /// <summary>Why changes don't reach the disk at the moment, in words for the player; none while they do.</summary>
    public string? Trouble => file?.Trouble;

    /// <summary>Asked at the end when the last changes could not be written: true tries again, false gives them up.</summary>
    public Func<bool>? WantsAnotherTry { get; set; }

    public int GetInt(string key, int fallback = 0) =>
        values.TryGetValue(key, out var value) && value.Kind == StoredKind.Int ? value.Int : fallback;

    /// <summary>Reads by a key that is put together in place, <c>GetInt($"unlock_{id}")</c>, without making a string.</summary>
    public int GetInt(ref NumberText key, int fallback = 0)
    {
        var isKnown = keysInPlace.TryGetValue(key.Written, out var value);
        key.Release();
        return isKnown && value.Kind == StoredKind.Int ? value.Int : fallback;
    }

    public float GetFloat(string key, float fallback = 0) =>
        values.TryGetValue(key, out var value) && value.Kind == StoredKind.Float ? value.Float : fallback;

    /// <summary>Reads a number that makes sense between two limits only; anything beyond gives the fallback.</summary>
    public float GetFloat(string key, float fallback, float least, float most) =>
        GetFloat(key, fallback) is var value && value >= least && value <= most ? value : fallback;

    [return: NotNullIfNotNull(nameof(fallback))]
    public string? GetString(string key, string? fallback = "") =>
        values.TryGetValue(key, out var value) ? value.Text ?? fallback : fallback;

    public bool Has(string key) => values.ContainsKey(key);

    public void SetInt(string key, int value) => Set(key, new StoredValue(value));

    public void SetFloat(string key, float value) => Set(key, new StoredValue(value));

    public void SetString(string key, string value) => Set(key, new StoredValue(value));

    public void Delete(string key)
    {
        lock (values)
        {
            if (!values.Remove(key))
                return;
        }
        file?.NoteChange();
    }

    /// <summary>Makes several changes that the disk gets all or none of, whenever the game is killed. Keep it short: the writing waits.</summary>
    public void Together(Action changes)
    {
        lock (values)
            changes();
    }

    /// <summary>Has the changes written at once in place of within a second. The game does not wait for the disk.</summary>
    public void Save() => file?.WriteSoon();

    /// <summary>Writes what is left and lets go of the store.</summary>
    public void Dispose()
    {
        while (file?.TryFinish() == false && WantsAnotherTry?.Invoke() == true)
        {
            // Whoever was asked has made room.
        }
        file?.Dispose();
    }

    private void Set(string key, StoredValue value)
    {
        // The writing thread holds the lock for the moment in which it turns the values into text.
        lock (values)
        {
            ref var place = ref CollectionsMarshal.GetValueRefOrAddDefault(values, key, out _);
            if (place == value)
                return;
            place = value;
        }
        file?.NoteChange();
    }
}

internal enum StoredKind : byte
{
    None,
    Int,
    Float,
    Text,
}

/// <summary>One value of any kind, small enough to lie in the table itself.</summary>
internal readonly record struct StoredValue
{
    private readonly int bits;

    public StoredValue(int value) => (Kind, bits) = (StoredKind.Int, value);

    public StoredValue(float value) => (Kind, bits) = (StoredKind.Float, BitConverter.SingleToInt32Bits(value));

    public StoredValue(string value) => (Kind, Text) = (StoredKind.Text, value);

    public StoredKind Kind { get; }

    public string? Text { get; }

    public int Int => bits;

    public float Float => BitConverter.Int32BitsToSingle(bits);
}
