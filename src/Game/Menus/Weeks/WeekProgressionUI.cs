using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Weeks;

/// <summary>The map of the story: all weeks side by side, what is open and cleared, and the way on from the selected one.</summary>
public sealed class WeekProgressionUI : Component
{
    private const float MarkSeconds = 0.2f;

    public ScrollView scrollRect = null!;
    public readonly List<WeekProgressionItem> weekItems = [];

    /// <summary>What is about to be told: until then the map is as it was before.</summary>
    public ClearedWeek? News { get; set; }

    /// <summary>A press selects a week.</summary>
    public bool IsForChoice { get; set; }

    /// <summary>The map of the present screen.</summary>
    public static WeekProgressionUI? ins => Latest<WeekProgressionUI>.Value.OrNone();

    private static LevelController Level => LevelController.ins!;

    /// <summary>Whose weeks are shown.</summary>
    private GameMode story;

    /// <summary>Shows the current week as the selected one, at once.</summary>
    public void UpdateState() => ScrollToWeek(Level.currentWeek, 0);

    /// <summary>Selects a week on the map only, and brings it into view.</summary>
    public void ScrollToWeek(int week, float seconds)
    {
        foreach (var item in weekItems)
        {
            item.ShowProgress(IsOpen(item.weekId), IsDone(item.weekId));
            item.ShowLines(IsOpen);
            item.SetWeekSelected(item.week == week);
        }
        var last = Level.GetMaxWeek();
        var place = last == 0 ? 1 : Math.Min((float)week / last, 1);
        World.Tweens.Kill(scrollRect);
        if (seconds <= 0)
            ScrollTo(place);
        else
            World.Tweens.Value(scrollRect, scrollRect.NormalizedPosition.X, place, seconds, ScrollTo);
    }

    /// <summary>A week is cleared and the next ones open.</summary>
    public void PlayAnimUnlockNextWeek(int week)
    {
        var cleared = weekItems.Find(item => item.week == week);
        var opened = LevelController.GetNextWeeksIdCanUnlock(week);
        var next = weekItems.FindAll(item => opened.Contains(item.weekId));
        News = null;
        var steps = World.Tweens.Sequence(this);
        if (cleared != null)
            steps.Append(cleared.lockIcon.FadeTo(0, MarkSeconds)).Append(cleared.clearIcon.FadeTo(1, MarkSeconds));
        foreach (var item in next)
            steps.Append(item.OpenLock());
        steps.OnDone(() =>
        {
            cleared?.SetScale(isLarge: false);
            foreach (var item in next)
            {
                item.SetScale(isLarge: true);
                cleared?.ShowUnlockedLine(item.weekId);
            }
        });
    }

    /// <summary>A cleared week that opens nothing new beats its drum.</summary>
    public void PlayAnimClearWeek(int week)
    {
        if (weekItems.Find(item => item.week == week) is not { } item)
            return;
        News = null;
        var icon = item.weekIcon.Transform;
        World.Tweens.Sequence(this).Append(item.clearIcon.FadeTo(1, MarkSeconds)).Join(icon.ScaleTo(1.5f, MarkSeconds)).Append(icon.ScaleTo(1, MarkSeconds));
    }

    protected override void OnCreate()
    {
        Latest<WeekProgressionUI>.Value = this;
        LoadWeekProgression();
    }

    protected override void OnEnable()
    {
        if (story != Level.gameMode)
            LoadWeekProgression();
        UpdateState();
    }

    private void LoadWeekProgression()
    {
        story = Level.gameMode;
        GeneralUtils.DestroyChildren(scrollRect.ContentRect.Object);
        weekItems.Clear();
        var weeks = Level.GetWeekInfos();
        for (var i = 0; i < weeks.Count; i++)
        {
            var week = weeks[i].week;
            var item = WeekMap.AddWeek(scrollRect.ContentRect.Object, i, weeks.Count, IsForChoice ? () => WeekSelect.ins?.SelectWeek(week) : null);
            item.SetInfo(weeks[i]);
            weekItems.Add(item);
        }
        foreach (var item in weekItems)
            DrawLinePath(item);
    }

    /// <summary>The straight way is kept for the direct neighbour.</summary>
    private void DrawLinePath(WeekProgressionItem item)
    {
        var next = LevelController.GetNextWeeksId(item.week).Select(id => weekItems.Find(other => other.weekId == id)).OfType<WeekProgressionItem>().ToList();
        var shift = next.Count > 0 && weekItems.IndexOf(next[0]) - weekItems.IndexOf(item) > 1 ? 1 : 0;
        for (var i = 0; i < next.Count; i++)
            item.DrawLine(next[i], i + shift);
    }

    private bool IsOpen(string weekId) =>
        PlayerProgressPrefs.IsWeekUnlocked(Level.gameMode, weekId) && News?.OpenedWeekIds.Contains(weekId) != true;

    private bool IsDone(string weekId) => PlayerProgressPrefs.IsWeekCompleted(Level.gameMode, weekId) && News?.WeekId != weekId;

    private void ScrollTo(float place) => scrollRect.NormalizedPosition = new Vector2(place, 0);
}
