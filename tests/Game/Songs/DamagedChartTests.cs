using Quadrille.Engine;
using Quadrille.Tests.Content;

namespace Quadrille.Tests.Game.Songs;

public sealed class DamagedChartTests : IDisposable
{
    private const int Count = 10_000;

    private readonly World world = new(new WorldOptions());

    public void Dispose() => world.Dispose();

    /// <summary>Players put charts of their own into the data folder: whatever is in them, the game reads or refuses it.</summary>
    [Fact]
    public void EveryDamagedChartIsReadOrRefused()
    {
        var random = new Random(4);
        string[] sound = [.. Directory.GetFiles(ContentFolder.Path, "*.json", SearchOption.AllDirectories)
            .Where(static file => Path.GetFileName(file) is "easy.json" or "normal.json").Order().Take(6).Select(File.ReadAllText)];
        var (read, refused) = (0, 0);
        for (var i = 0; i < Count; i++)
        {
            // A part is as good as the whole, and ten thousand of them are quicker.
            var whole = sound[i % sound.Length];
            var text = Damage.Text(whole[..Math.Min(whole.Length, random.Next(200, 4000))], random);
            var isRead = false;
            Effort.AssertBelow(seconds: 2, () => isRead = TryRead(text));
            (read, refused) = isRead ? (read + 1, refused) : (read, refused + 1);
        }
        Assert.True(read > Count / 20 && refused > Count / 20, $"{read} read, {refused} refused");
    }

    private static bool TryRead(string text)
    {
        try
        {
            var chart = new Chart();
            chart.Read(text);
            Assert.All(chart.boxes, static note => Assert.True(float.IsFinite(note.start_time) && float.IsFinite(note.length)));
            return true;
        }
        catch (FormatException fault)
        {
            Assert.NotEmpty(fault.Message);
            return false;
        }
    }

    private sealed class Chart : LevelData
    {
        public void Read(string text)
        {
            if (text.Contains("sectionNotes", StringComparison.Ordinal))
                LoadV2(text);
            else
                LoadV1(text);
        }
    }
}
