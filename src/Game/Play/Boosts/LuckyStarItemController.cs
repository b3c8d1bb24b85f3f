using Quadrille.Engine;

namespace Quadrille.Game.Play.Boosts;

/// <summary>Brings out lucky stars, the more readily the less health is left.</summary>
public sealed class LuckyStarItemController : LuckyItemController
{
    /// <summary>Percent of the full health above which the first and the second chance count.</summary>
    public int percentHp1 = 60;
    public int percentHp2 = 30;
    public int probability_hp1 = 2;
    public int probability_hp2 = 5;
    public int probability_hp3 = 10;

    protected override int GetProbabilityActive()
    {
        if (GameController.THIS?.healthBar.OrNone() is not { } bar)
            return 0;
        var health = bar.currentHealth * 100 / bar.MAX_HEALTH;
        return health > percentHp1 ? probability_hp1 : health > percentHp2 ? probability_hp2 : probability_hp3;
    }
}
