namespace Quadrille.Game.Shell.Utilities;

/// <summary>What the player's coins are enough for.</summary>
public static class Purse
{
    /// <summary>Whether the player can pay a price. Who can't hears how much is missing.</summary>
    public static bool HasFor(int price)
    {
        var missing = price - PlayerProgressPrefs.GetCoins();
        if (missing <= 0)
            return true;
        ToastManager.Refuse($"You need {missing} more {(missing == 1 ? "coin" : "coins")}.");
        return false;
    }
}
