/*
 * Puts typed access over the store of the current world, and the repositories derived from it add
 * keys and meaning. SetValue picks the store's method by the runtime type of the value, GetValue
 * by its type argument. Both take int, float and string and throw ArgumentException for other
 * types.
 */
using System.Diagnostics.CodeAnalysis;
using Quadrille.Engine;

namespace Quadrille.Game.Data.Repositories;

/// <summary>Values of the store by key: whole numbers, floats and texts.</summary>
public interface IKeyValueRepository
{
    void SetValue(string key, object value);

    [return: NotNullIfNotNull(nameof(fallback))]
    T? GetValue<T>(string key, T? fallback);

    void DeleteValue(string key);
}

/// <summary>Base of the small stores that each keep the state of one part of the game. It remembers nothing itself.</summary>
public abstract class PrefsRepository : IKeyValueRepository
{
    private static KeyValueStore Store => World.Current.Store;

    public void SetValue(string key, object value)
    {
        // Without this check null would reach the default branch, where GetType fails with a less
        // telling exception.
        ArgumentNullException.ThrowIfNull(value);
        switch (value)
        {
            case int number:
                Store.SetInt(key, number);
                break;
            case float number:
                Store.SetFloat(key, number);
                break;
            case string text:
                Store.SetString(key, text);
                break;
            default:
                throw new ArgumentException($"Unsupport type: {value.GetType().Name}");
        }
    }

    [return: NotNullIfNotNull(nameof(fallback))]
    public T? GetValue<T>(string key, T? fallback)
    {
        // T usually comes from the fallback: 0 reads a whole number, "" a text. The casts go
        // through object because C# has no direct conversion between T and int.
        if (typeof(T) == typeof(int))
            return (T)(object)Store.GetInt(key, (int)(object)fallback!);
        if (typeof(T) == typeof(float))
            return (T)(object)Store.GetFloat(key, (float)(object)fallback!);
        if (typeof(T) == typeof(string))
            return (T?)(object?)Store.GetString(key, (string?)(object?)fallback);
        throw new ArgumentException($"Unsupport type: {typeof(T).Name}, {Type.GetTypeCode(typeof(T))}");
    }

    /// <summary>
    /// Later reads give the fallback of whoever asks.
    /// </summary>
    public void DeleteValue(string key) => Store.Delete(key);
}
