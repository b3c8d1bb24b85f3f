using Quadrille.Engine;

namespace Quadrille.Game.Meta.Events;

/// <summary>Leads through an event: week after week, and after each the prizes.</summary>
public sealed class EventController : SceneController
{
    private const float ScrollSeconds = 2;

    /// <summary>Takes the rows; the first week stands at its lower end.</summary>
    public SceneObject tListHolder = null!;
    public ScrollView scrollbar = null!;
    public Text txtNext = null!;

    private static LevelController Level => LevelController.ins!;

    private static EventData Event => Level.eventSongData!.eventData!;

    /// <summary>The prizes of the week that was won last; none once they are taken.</summary>
    private static List<EventReward>? EarnedRewards =>
        Event.GetWeekReward(Level.currentWeek - 1) is [var first, ..] earned && !first.IsReceived(Level.eventId) ? earned : null;

    private static bool IsFinished => Level.currentWeek > Level.GetMaxWeekLocal();

    public void OnBtnNextClick()
    {
        if (isSwitchingScene)
            return;
        var week = Level.currentWeek;
        if (EarnedRewards is { } earned)
        {
            ReceiveReward(earned, week - 1);
            return;
        }
        if (IsFinished)
        {
            // All is done: the event begins anew, what was received stays.
            LevelController.SetCurrentWeekUnlock(0);
            Level.currentWeek = week = 0;
        }
        this.EnterGame(new PlayChoice(Level.GetWeekSong(week)[0]) { Mode = GameMode.EventMode, Difficulty = Event.GetWeekSetting(week)!.hardMode });
        World.Services.Analytics.SendDesign($"Event:{Level.eventId}:play_week_{week}");
    }

    public void OnBtnQuitClick()
    {
        if (isSwitchingScene)
            return;
        Level.QuitEventMode();
        LoadScene(SCENE_MODE_SELECT);
    }

    /// <summary>The prizes of an earlier week were pressed in the list.</summary>
    public void OnRewardsPressed(List<EventReward> rewards)
    {
        if (!isSwitchingScene)
            ReceiveReward(rewards, rewards[0].weekIndex);
    }

    /// <summary>Hands over what a week has earned, in one write with the mark that it was given. Callers ask first whether it was received before.</summary>
    public void ReceiveReward(List<EventReward> rewards, int week)
    {
        World.Store.Together(() =>
        {
            Event.SetReceived(week);
            RewardSystem.HandleReceivedRewards(rewards.Select(MakeReward));
        });
        LoadWeekList();
        World.Services.Analytics.SendDesign($"Event:{Level.eventId}:receive_reward_week_{week}");
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (Level.eventSongData?.eventData == null)
        {
            World.Log.Error("Event data null error");
            LoadScene(SCENE_MODE_SELECT);
            return;
        }
        SceneLoading.Instance.EndLoading();
        Level.EnterEventMode();
        LoadWeekList();
        ScrollToWeek();
    }

    /// <summary>Whoever scrolls goes where they want.</summary>
    protected override void OnStep()
    {
        if (World.Input.Fingers.Count > 0 || World.Input.Wheel != default)
            World.Tweens.Kill(scrollbar);
    }

    private static RewardData MakeReward(EventReward reward)
    {
        var type = reward.rewardType switch
        {
            EventRewardType.GirlFriend => RewardType.UNLOCK_CHARACTER_GF,
            EventRewardType.OpponentCharacter => RewardType.UNLOCK_CHARACTER_OP,
            EventRewardType.ArrowTheme => RewardType.UNLOCK_NOTE,
            _ => RewardType.UNLOCK_CHARACTER_BF,
        };
        return new RewardData(Event.eventId, type, 1) { specialRewardId = reward.rewardId };
    }

    /// <summary>Shows how the event stands now.</summary>
    private void LoadWeekList()
    {
        foreach (var row in tListHolder.Children.ToList())
            row.DestroyNow();
        var lastWeek = Level.GetMaxWeekLocal();
        for (var week = 0; week <= lastWeek; week++)
        {
            if (Event.GetWeekSetting(week) is { } setting)
                EventPaper.AddWeek(tListHolder).SetData(setting);
            if (Event.GetWeekReward(week) is { Count: > 0 } rewards)
                EventPaper.AddRewards(tListHolder).SetData(rewards);
        }
        txtNext.Content = Level.currentWeek == 0 ? "START" : IsFinished && EarnedRewards == null ? "AGAIN" : "NEXT";
    }

    private void ScrollToWeek()
    {
        var lastWeek = Level.GetMaxWeekLocal();
        var top = lastWeek == 0 ? 0 : Math.Min(1, (float)Level.currentWeek / lastWeek);
        scrollbar.Canvas!.LayOut();
        scrollbar.NormalizedPosition = default;
        World.Tweens.Value(scrollbar, 0, top, ScrollSeconds, height => scrollbar.NormalizedPosition = new(0, height));
    }
}
