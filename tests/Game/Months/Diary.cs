using System.Globalization;

namespace Quadrille.Tests.Game.Months;

/// <summary>What somebody did, what it cost and what it gave. Whatever is paid for twice, and whatever present is empty, stands there as a fault.</summary>
internal sealed class Diary
{
    private readonly HashSet<string> owned = [];
    private readonly HashSet<string> news = [];
    private readonly Queue<string> promised = [];
    private string subject = "";

    public List<string> Lines { get; } = [];

    public List<string> Faults { get; } = [];

    /// <summary>What gave a present.</summary>
    public List<string> Kept { get; } = [];

    public void Begin(DateTime date)
    {
        subject = "";
        Lines.Add("");
        Lines.Add(string.Create(CultureInfo.InvariantCulture, $"## {date:dddd, d MMMM}"));
        Lines.Add("");
    }

    /// <summary>What follows about the same subject stands in the same line.</summary>
    public void Write(string about, string what)
    {
        if (about == subject)
            Lines[^1] += ", " + what;
        else
            Lines.Add($"- {about}: {what}");
        subject = about;
    }

    /// <param name="thing">By the same name wherever it is sold.</param>
    public void Pay(string thing, string price)
    {
        Write($"Paid {price} for", thing);
        if (!owned.Add(thing))
            Complain($"{thing} cost {price}, and she had it.");
    }

    public bool Owns(string thing) => owned.Contains(thing);

    /// <returns>Whether it hasn't been told before.</returns>
    public bool Hear(string title, string content)
    {
        if (!news.Add(title))
            return false;
        Write(title, content);
        return true;
    }

    /// <summary>Somebody has promised a present, which must come.</summary>
    public void Expect(string giver) => promised.Enqueue(giver);

    public void Receive(string present, string words, bool isInPlace)
    {
        var giver = promised.TryDequeue(out var first) ? first : "nobody";
        Kept.Add(giver);
        Write($"A present, from “{giver}”", $"{present}. {words}");
        if (giver == "nobody")
            Complain($"Nobody had promised {present}.");
        if (!isInPlace && !owned.Add(present))
            Complain($"{giver} gave {present}, which she had.");
    }

    public void Complain(string fault)
    {
        Write("**Fault**", fault);
        Faults.Add($"{Lines.FindLast(static line => line.StartsWith("##", StringComparison.Ordinal))}: {fault}");
    }

    public void CheckPromises()
    {
        foreach (var giver in promised)
            Complain($"{giver} gave nothing.");
    }
}
