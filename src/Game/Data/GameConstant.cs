using System.Runtime.CompilerServices;
using Quadrille.Engine;

namespace Quadrille.Game.Data;

/// <summary>A value with a static name: all games begin with the same one, and each running game may change its own.</summary>
/// <remarks>It reads like the value itself: <c>if (GameConstants.NATUSONG &lt;= 0)</c>.</remarks>
public readonly struct GameConstant<T>
{
    /// <summary>Numbers the constants of this type, the same for all games of the process.</summary>
    private static int count;

    private readonly int number = Interlocked.Increment(ref count) - 1;
    private readonly (T Least, T Most)? range;

    public GameConstant(T initial, [CallerMemberName] string key = "")
    {
        Initial = initial;
        Key = key;
    }

    /// <param name="least">The game can't be played beyond these limits, whoever sets the value.</param>
    public GameConstant(T initial, T least, T most, [CallerMemberName] string key = "") : this(initial, key) => range = (least, most);

    /// <summary>What every game begins with.</summary>
    public T Initial { get; }

    /// <summary>The name of the field, which remote values use too.</summary>
    public string Key { get; }

    public T Value => World.Current.State<Changes>().Find(number, out var value) ? value : Initial;

    public static implicit operator T(GameConstant<T> constant) => constant.Value;

    public void Set(T value) => World.Current.State<Changes>().Set(number, Nearest(value));

    /// <summary>The value itself, or the limit that it lies beyond.</summary>
    public T Nearest(T value)
    {
        if (range is not var (least, most))
            return value;
        if (Comparer<T>.Default.Compare(value, least) < 0)
            return least;
        return Comparer<T>.Default.Compare(value, most) > 0 ? most : value;
    }

    public override string ToString() => $"{Value}";

    /// <summary>What one game has changed.</summary>
    private sealed class Changes
    {
        private (bool IsSet, T Value)[] changes = [];

        public bool Find(int number, out T value)
        {
            var known = changes;
            if (number < known.Length && known[number].IsSet)
            {
                value = known[number].Value;
                return true;
            }
            value = default!;
            return false;
        }

        public void Set(int number, T value)
        {
            if (number >= changes.Length)
                Array.Resize(ref changes, count);
            changes[number] = (true, value);
        }
    }
}
