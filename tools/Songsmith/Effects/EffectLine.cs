using System.Globalization;
using Quadrille.Songsmith.Scores;

namespace Quadrille.Songsmith.Effects;

/// <summary>One layer of a sound effect: what sounds, and when, how long, how loud and where.</summary>
public sealed class EffectLine
{
    private readonly string[] words;
    private readonly Dictionary<string, string> options = [];

    public EffectLine(WrittenLine line)
    {
        var all = line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var first = Array.FindIndex(all, word => word is "at" or "for" or "gain" or "pan" or "to" or "fade");
        first = first < 0 ? all.Length : first;
        words = all[..first];
        for (var i = first; i + 1 < all.Length; i += 2)
            options[all[i]] = all[i + 1];
        Source = line.Name;
    }

    public string Source { get; }
    public double At => Option("at", 0);
    public double For => Option("for", 0.3);
    public double Gain => Math.Pow(10, Option("gain", 0) / 20);
    public double Pan => Option("pan", 0);

    /// <summary>Seconds in which a tone or a noise falls to a tenth.</summary>
    public double Fade => Option("fade", For / 2);

    /// <summary>Frequency at which a gliding tone arrives.</summary>
    public double To => Option("to", Number(^1));

    public string Word(Index index) => words[index];

    public double Number(Index index) => double.Parse(words[index], CultureInfo.InvariantCulture);

    private double Option(string name, double otherwise) =>
        options.TryGetValue(name, out var text) ? double.Parse(text, CultureInfo.InvariantCulture) : otherwise;
}
