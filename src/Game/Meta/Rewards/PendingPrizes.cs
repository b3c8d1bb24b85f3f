using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Meta.Rewards;

/// <summary>What has been opened and not been seen yet. It outlives the scene, and the game.</summary>
public sealed class PendingPrizes
{
    private const string Key = "prizes-to-show";

    private readonly Queue<PendingRewardPopup> popups = new(Load());
    private double showFrom;

    public int Count => popups.Count;

    /// <summary>Nothing waits, and the player has had the time to read what things were earned for.</summary>
    public bool AreOver => popups.Count == 0 && IsTime;

    private bool IsTime => showFrom <= World.Current.Clock.Now;

    /// <summary>Holds all of it back while the player looks at something else.</summary>
    public void Wait(double seconds) => showFrom = Math.Max(showFrom, World.Current.Clock.Now + seconds);

    public void Add(PendingRewardPopup popup)
    {
        popups.Enqueue(popup);
        Keep();
    }

    /// <summary>The piece to show now; none before its time. It stays the next until <see cref="NoteSeen"/>, whatever takes it off the screen.</summary>
    public PendingRewardPopup? Next => IsTime && popups.TryPeek(out var next) ? next : null;

    /// <summary>The player has put the next piece away.</summary>
    public void NoteSeen()
    {
        popups.TryDequeue(out _);
        Keep();
    }

    private void Keep() => World.Current.Store.SetString(Key, string.Join(',', popups.Select(Write)));

    private static IEnumerable<PendingRewardPopup> Load()
    {
        foreach (var entry in World.Current.Store.GetString(Key).Split(','))
        {
            if (entry.Split(':') is [var type, var id, .. var coins] && Enum.TryParse<RewardType>(type, out var kind))
                yield return new PendingRewardPopup(kind, id, int.TryParse(coins.FirstOrDefault(), CultureInfo.InvariantCulture, out var number) ? number : 0);
        }
    }

    private static string Write(PendingRewardPopup popup) =>
        string.Create(CultureInfo.InvariantCulture, $"{popup.Type}:{popup.PrizeId}{(popup.Coins > 0 ? $":{popup.Coins}" : "")}");
}

/// <summary>Something new that the player hasn't seen yet.</summary>
/// <param name="Type">Names the shelf on which it stands.</param>
/// <param name="PrizeId">Empty where only coins are left to name.</param>
/// <param name="Coins">Given in its place; 0 for the thing itself.</param>
public sealed record PendingRewardPopup(RewardType Type, string PrizeId, int Coins = 0);
