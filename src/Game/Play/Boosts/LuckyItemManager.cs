using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Boosts;

/// <summary>Answers what the lucky items of a play mean for it. Modes without them have none of it.</summary>
public sealed class LuckyItemManager : Component
{
    public List<LuckyItemController> luckyItemsController = [];

    public static LuckyItemManager? ins => Latest<LuckyItemManager>.Value;

    /// <summary>Factor on the points of a hit.</summary>
    public float GetScoreBoost()
    {
        var factor = 1f;
        foreach (var kind in luckyItemsController)
        {
            foreach (var item in kind.AllLuckyItems)
                factor += item.IsActivating ? item.ScoreBoostRate : 0;
        }
        return factor;
    }

    /// <summary>Neither missed notes nor the opponent's singing take health.</summary>
    public bool IsNotLoseHpWhenMissNote() => HelpsBy(static item => item.IsNotLoseHpWhenMissNote);

    public bool IsNotLoseHpWhenTouchWrong() => HelpsBy(static item => item.IsNotLoseHpWhenTouchWrong);

    /// <summary>Lets one step of the song pass.</summary>
    public void Advance(float seconds)
    {
        foreach (var kind in luckyItemsController)
        {
            foreach (var item in kind.AllLuckyItems)
                item.Advance(seconds);
        }
    }

    /// <summary>Catches the item within reach that the notes would reach first.</summary>
    /// <param name="point">Where the finger is across the screen, on the height of the line.</param>
    /// <param name="aside">How far beside it an item may be at most, in units.</param>
    public bool HandleTouch(Vector2 point, bool isNoteDownToUp, float aside = float.PositiveInfinity)
    {
        LuckyItem? nearest = null;
        foreach (var kind in luckyItemsController)
        {
            foreach (var item in kind.AllLuckyItems)
            {
                if (item is { IsStarted: true, IsActivating: false } && item.IsTouched(point) && MathF.Abs(item.Transform.X - point.X) <= aside
                    && (nearest == null || IsNearer(item, nearest, isNoteDownToUp)))
                    nearest = item;
            }
        }
        nearest?.OnActivate();
        return nearest != null;
    }

    /// <summary>Brings an item of a kind if its rules and luck allow it.</summary>
    /// <returns>False when nothing came.</returns>
    public bool GenerateLuckyItem(LuckyItemType type)
    {
        var kind = luckyItemsController.Find(kind => kind.itemInfo.type == type);
        if (kind?.CanGenerateItem() != true)
            return false;
        kind.GenerateItem();
        return true;
    }

    protected override void OnCreate() => Latest<LuckyItemManager>.Value = this;

    private static bool IsNearer(LuckyItem one, LuckyItem other, bool isNoteDownToUp) =>
        isNoteDownToUp ? one.Transform.Y > other.Transform.Y : one.Transform.Y < other.Transform.Y;

    private bool HelpsBy(Func<LuckyItem, bool> means)
    {
        foreach (var kind in luckyItemsController)
        {
            foreach (var item in kind.AllLuckyItems)
            {
                if (item.IsActivating && means(item))
                    return true;
            }
        }
        return false;
    }
}
