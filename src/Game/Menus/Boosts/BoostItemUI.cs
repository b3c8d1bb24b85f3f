using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Boosts;

/// <summary>The row of boosts. Where a singer is tested there is nothing to boost.</summary>
public sealed class BoostItemUI : Component
{
    private const float ItemSize = 148;

    private static readonly (BoostType Type, string Picture, string Word)[] Items =
    [
        (BoostType.Health, "health", ""),
        (BoostType.SpeedDown, "speedDown", ""),
        (BoostType.SpeedUp, "speedUp", ""),
        (BoostType.GhostTap, "ghostTap", "ghost"),
        (BoostType.LuckyStar, "luckyStar", "star"),
    ];

    public static bool IsAvailable() => LevelController.ins!.gameMode.Record.HasBoosts;

    public static BoostItemUI Build(SceneObject parent)
    {
        var row = parent.Child("boosts");
        row.Add<LayoutGroup>(static group => (group.Align, group.Spacing, group.FitWidth, group.FitHeight) = (TextAlign.Center, 20, true, true));
        foreach (var (type, picture, word) in Items)
            AddItem(row, type, picture, word);
        return row.Add<BoostItemUI>();
    }

    protected override void OnStart() => Object.SetActive(IsAvailable());

    private static void AddItem(SceneObject row, BoostType type, string picture, string word)
    {
        var holder = row.Child(type.ToString());
        holder.Rect.Size = new Vector2(ItemSize, ItemSize + 36);
        Paper.AddBox(holder, PaperColors.Lilac, 5).Radius = 36;
        var icon = holder.Child("icon").Add<Image>(image => (image.Sprite, image.KeepAspect) = (row.World.Content.GetSprite($"pictures/rewards#{picture}"), true));
        icon.Rect.Place(new(0.5f, 1), new(0, -72), new(116));
        var info = Paper.Text(holder, word, 34, PaperColors.Ink);
        (info.FitBox, info.MinSize) = (true, 26);
        info.Rect.Stretch(Vector2.Zero, new(1, 0), 14, 14, 14, -56);
        var mark = Paper.Icon(holder, "check", 64, PaperColors.Mauve);
        mark.Rect.Place(new(1, 1), new(-24, -24), new(64));
        var item = holder.Add<BoostItem>(item => (item.boostType, item.txtInfo, item.gInUse) = (type, info, mark.Object));
        holder.Add<Button>(button => button.OnClick.Add(item.OnBtnClick));
    }
}
