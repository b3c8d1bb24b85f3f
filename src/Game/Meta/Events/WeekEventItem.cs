using Quadrille.Engine;

namespace Quadrille.Game.Meta.Events;

/// <summary>One step of the road through an event: a week to play, or what it gives.</summary>
public sealed class WeekEventItem : Component
{
    public RoundBox face = null!;

    /// <summary>Says that this is next: the week to play, or prizes to take.</summary>
    public SceneObject gGlow = null!;
    public SceneObject gFinished = null!;

    /// <summary>Ropes that lead on; the last prizes have none.</summary>
    public SceneObject gNext = null!;
    public Text? txtName;
    public Text? txtHardMode;
    public Text[] listTxtTrackName = [];

    /// <summary>Takes the prizes.</summary>
    public SceneObject? tRewardHolder;

    private static LevelController Level => LevelController.ins!;

    public void SetData(EventWeekSetting setting)
    {
        txtName!.Content = setting.weekName.ToUpperInvariant();
        txtHardMode!.Content = setting.hardMode.ToString().ToUpperInvariant();
        Mark(isNow: setting.index == Level.currentWeek, isDone: setting.index < Level.currentWeek, PaperColors.Paper);
        var songs = Level.GetWeekSong(setting.index);
        for (var i = 0; i < listTxtTrackName.Length; i++)
        {
            listTxtTrackName[i].Object.SetActive(i < songs.Count);
            if (i >= songs.Count)
                continue;
            listTxtTrackName[i].Content = songs[i].songName ?? "";
            listTxtTrackName[i].Object.GetInChildren<Image>()!.Sprite = EventPaper.FindDisc(songs[i]);
        }
    }

    public void SetData(List<EventReward> listReward)
    {
        var week = listReward[0].weekIndex;
        var isReceived = listReward[0].IsReceived(Level.eventId);
        var isReady = week < Level.currentWeek && !isReceived;
        Mark(isReady, isReceived, isReady ? PaperColors.Amber : PaperColors.Grey);
        gNext.SetActive(week < Level.GetMaxWeekLocal());
        foreach (var reward in listReward)
            EventPaper.AddReward(tRewardHolder!, reward);
        if (isReady)
            Object.Add<Button>().Clicked += () => World.Find<EventController>()?.OnRewardsPressed(listReward);
    }

    private void Mark(bool isNow, bool isDone, Color color)
    {
        gGlow.SetActive(isNow);
        if (isNow)
        {
            // The frame has the lines that a card has by itself.
            face.Rect.Fill(BulbFrame.Band, BulbFrame.Band, BulbFrame.Band, BulbFrame.Band);
            face.Outline = face.OuterOutline = default;
            face.Radius = 24;
        }
        gFinished.SetActive(isDone);
        face.Color = isDone ? PaperColors.Worn : color;
    }
}
