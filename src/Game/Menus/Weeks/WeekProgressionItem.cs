using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Weeks;

/// <summary>One week on the map: a coin with the opponent's face, its marks, and the ways that lead on from it.</summary>
public sealed class WeekProgressionItem : Component
{
    private const float SelectedScale = 1.1f;
    private const float RattleSeconds = 0.6f;
    private const float FallSeconds = 0.4f;

    /// <summary>How far a way that passes over other weeks keeps from the straight one, and the next from it.</summary>
    private const float BendHeight = 78;

    private static readonly Color UnlockedLine = new(0, 200 / 255f, 1);
    private static readonly Color LockedLine = new(0.5f, 0.5f, 0.5f);

    public SceneObject container = null!;
    public Image weekIcon = null!;
    public Text weekName = null!;
    public Image lockIcon = null!;
    public Image clearIcon = null!;

    /// <summary>Shown around the selected week.</summary>
    public SceneObject border = null!;

    /// <summary>Carries the ways, behind all coins.</summary>
    public SceneObject lineHolder = null!;

    private readonly Dictionary<string, LinePathUI> linePaths = [];

    public int week { get; private set; }

    public string weekId { get; private set; } = "";

    public bool isSelected { get; private set; }

    public void SetInfo(WeekInfo info)
    {
        (week, weekId) = (info.week, info.weekId);
        weekName.Content = info.weekName;
        weekIcon.Sprite = info.iconOP;
        weekIcon.Enabled = info.iconOP != null;
    }

    public void ShowProgress(bool isOpen, bool isDone)
    {
        lockIcon.Alpha = isOpen ? 0 : 1;
        clearIcon.Alpha = isDone ? 1 : 0;
    }

    /// <summary>The lock rattles, grows and falls off.</summary>
    public Tween OpenLock()
    {
        var mark = lockIcon.Transform;
        return World.Tweens.Sequence(lockIcon)
            .Append(mark.PunchRotation(RattleSeconds, new(0, 0, 25), vibrations: 6))
            .Join(mark.ScaleTo(1.6f, RattleSeconds))
            .Append(lockIcon.Rect.AnchorMoveYTo(-60, FallSeconds).SetEase(Ease.InQuad))
            .Join(mark.RotateTo(-50, FallSeconds))
            .Join(lockIcon.FadeTo(0, FallSeconds).SetEase(Ease.InQuad));
    }

    public void SetWeekSelected(bool selected)
    {
        isSelected = selected;
        border.SetActive(selected);
        lineHolder.SetActive(selected);
        SetScale(selected);
    }

    /// <summary>A selected week stands out by its size.</summary>
    public void SetScale(bool isLarge) => container.Transform.ScaleTo(isLarge ? SelectedScale : 1, 0.2f).SetEase(Ease.OutBack);

    /// <param name="slot">0 leads straight to the neighbour; others go around what lies between, above and below in turn.</param>
    public void DrawLine(WeekProgressionItem target, int slot)
    {
        var path = lineHolder.Child(target.weekId).Add<LinePathUI>(static line => line.thickness = 14);
        var end = target.Object.Rect.AnchoredPosition - Object.Rect.AnchoredPosition;
        path.AddPoint(Vector2.Zero);
        if (slot > 0)
        {
            var bend = new Vector2(0, (slot % 2 == 1 ? 1 : -1) * BendHeight * ((slot + 1) / 2));
            path.AddPoint(bend);
            path.AddPoint(end + bend);
        }
        path.AddPoint(end);
        path.DrawLines();
        linePaths[target.weekId] = path;
    }

    public void ShowLines(Func<string, bool> isOpen)
    {
        foreach (var (target, path) in linePaths)
            path.SetColor(isOpen(target) ? UnlockedLine : LockedLine);
    }

    public void ShowUnlockedLine(string targetId) => linePaths.GetValueOrDefault(targetId)?.SetColor(UnlockedLine);
}
