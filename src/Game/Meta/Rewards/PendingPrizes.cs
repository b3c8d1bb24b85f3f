using System.Diagnostics.CodeAnalysis;
using Quadrille.Engine;

namespace Quadrille.Game.Meta.Rewards;

/// <summary>What has been opened and not been shown yet. It outlives the scene, and the game.</summary>
public sealed class PendingPrizes
{
    private const string Key = "prizes-to-show";

    private readonly Queue<PendingRewardPopup> popups = new(Load());

    public int Count => popups.Count;

    public void Add(PendingRewardPopup popup)
    {
        popups.Enqueue(popup);
        Keep();
    }

    /// <summary>Takes the next piece when its time has come.</summary>
    public bool TryTake(double now, [NotNullWhen(true)] out PendingRewardPopup? popup)
    {
        if (!popups.TryPeek(out popup) || popup.ShowFrom > now)
            return false;
        popups.Dequeue();
        Keep();
        return true;
    }

    private void Keep() => World.Current.Store.SetString(Key, string.Join(',', popups.Select(static popup => $"{popup.Type}:{popup.PrizeId}")));

    private static IEnumerable<PendingRewardPopup> Load()
    {
        foreach (var entry in World.Current.Store.GetString(Key).Split(','))
        {
            if (entry.Split(':') is [var type, var id] && Enum.TryParse<RewardType>(type, out var kind))
                yield return new PendingRewardPopup(kind, id, ShowFrom: 0);
        }
    }
}

/// <summary>Something new that the player hasn't seen yet.</summary>
/// <param name="Type">Names the shelf on which it stands.</param>
/// <param name="ShowFrom">Game time before which it stays hidden.</param>
public sealed record PendingRewardPopup(RewardType Type, string PrizeId, double ShowFrom);
