using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>What the event chart of a stage does to view, singers and speed.</summary>
public partial class GameController
{
    private SpeedRamp? speedRamp;

    /// <summary>How far above the middle of their page the words of a song stand; none leaves them where the stage has them.</summary>
    protected virtual float? LyricHeight => null;

    public void HandleEvent(NoteEventItem item)
    {
        if (SettingController.IsShowNoteSplash || !item.noteTag.Contains("flash", StringComparison.OrdinalIgnoreCase))
            item.onTrigger.Invoke();
        if (!TryDo(item))
            World.Log.Warning($"The event \"{item.noteTag}\" does nothing: its values can't be used.");
    }

    /// <summary>For modes in which the notes of a song mean nothing to its stage.</summary>
    public virtual void IgnoreEventTouchNote()
    {
        foreach (var item in NoteEventHandler.ins?.noteEvents ?? [])
        {
            if (item.eventType is not (NoteEventType.TOUCHED_NOTE or NoteEventType.MISS_NOTE))
                continue;
            item.ignoreGenerateNote = true;
            item.eventType = NoteEventType.NONE;
        }
    }

    private static float? Number(string text) =>
        float.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : null;

    /// <returns>False when the event's values mean nothing.</returns>
    private bool TryDo(NoteEventItem item)
    {
        var (first, second) = (item.mappingEventData1, item.mappingEventData2);
        switch (item.triggerType)
        {
            case NoteEventTriggerType.Add_Camera_Zoom or NoteEventTriggerType.Add_Map_Zoom:
                return TryZoom(first, second);
            case NoteEventTriggerType.Play_Animation:
                return TryAnimate(first, second);
            case NoteEventTriggerType.Change_Character:
                ChangeSingerByEvent(first, second);
                return true;
            case NoteEventTriggerType.Lyric:
                ShowLyric(first, second, item.mappingEventData3);
                return true;
            case NoteEventTriggerType.Screen_Shake when DataEventHandler.ins is { } events:
                ScreenShake(first, second, events.isShakePostion, events.isShakeRotation, events.isShakeScale);
                return true;
            case NoteEventTriggerType.Change_Scroll_Speed:
                return TryChangeSpeed(Number(first) ?? 1, Number(second) ?? 0);
            default:
                return true;
        }
    }

    private bool TryZoom(string amount, string weight)
    {
        if (Number(amount) is not { } a || Number(weight) is not { } b || b == -1)
            return false;
        SetMapZoom(a - b / (b + 1), musicController.timePerBeat);
        return true;
    }

    private bool TryAnimate(string clip, string role)
    {
        if (clip.Length == 0)
            return false;
        if (Singer(Character.GetCharacterType(role)).Current.OrNone() is { } singer)
            singer.PlayAnimationByName(clip);
        else
            World.Log.Warning("Can not find character to play animation");
        return true;
    }

    /// <param name="place">The part of the stage that shows the line; empty for the first that can.</param>
    /// <param name="color">Empty for the text's own.</param>
    protected virtual void ShowLyric(string place, string line, string color)
    {
        // Words that a chosen start has passed over are sung.
        if (!isPlaying())
            return;
        var stage = mapData!.Object;
        var named = place.Length > 0 ? stage.Find(place)?.Get<TextAnimation>() : null;
        if ((named ?? stage.GetInChildren<TextAnimation>(includeInactive: true)) is not { } text)
        {
            World.Log.Warning("Can not find TextAnimation component InGameShowText");
            return;
        }
        if (LyricHeight is { } height)
            text.Transform.LocalY = height;
        var tag = $"<color=#{color.Replace("\"", "")}>";
        text.Play(ColorTag.Read(tag, out _) == 0 ? line : $"{tag}{line}</color>");
    }

    protected virtual void ChangeSingerByEvent(string role, string name)
    {
        var type = Character.GetCharacterType(role);
        var (current, others) = Singer(type);
        var wanted = Character.GetCharacterName(name);
        if (!current.IsAlive() || Character.GetCharacterName(current.Object.Name) == wanted)
            return;
        if (!others.Contains(current))
            others.Add(current);
        if (others.Find(other => Character.GetCharacterName(other.Object.Name) == wanted) is not { } next)
        {
            World.Log.Warning("Can not find character name " + wanted);
            return;
        }
        next.Object.SetActive(true);
        next.SetAlpha(current.GetAlpha());
        current.SetAlpha(0);
        current.Object.SetActive(false);
        if (type == CharacterType.Girlfriend)
            mapData!.ChangeGirlfriendInMap(next.Object);
        else if (type == CharacterType.Opponent)
            mapData!.ChangeOpPlayerInMap(next.Object);
        else
            mapData!.ChangeMyPlayerInMap(next.Object);
    }

    /// <summary>The singer who has a role in the chart, wherever a swap of sides has put it.</summary>
    private (Character? Current, List<Character> Others) Singer(CharacterType role)
    {
        var stage = mapData!;
        if (role == CharacterType.Girlfriend)
            return (stage.girlFriendPlayer, stage.girlFriendPlayers);
        var isPlayersField = role == CharacterType.Boyfriend ^ LevelController.ins!.isSwapCharacter;
        return isPlayersField ? (stage.myPlayer, stage.myPlayers) : (stage.opPlayer, stage.opPlayers);
    }

    /// <summary>Changes the note speed over seconds of the song, so that every play of it goes the same way.</summary>
    private bool TryChangeSpeed(float factor, float seconds)
    {
        if (factor <= 0)
            return false;
        var song = LevelController.ins!.GetCurrentSong();
        var speed = SongSpeed(factor * song.GetSpeedMultiple(LevelController.ins.gameDifficultMode));
        World.Log.Info($"Change scroll speed from {boxSpeed} to {speed}in {seconds}");
        speedRamp = null;
        if (seconds > 0)
            speedRamp = new SpeedRamp(ChartTime, seconds, boxSpeed, speed);
        else
            ChangeSpeed(speed);
        return true;
    }

    private void FollowSpeedRamp()
    {
        if (speedRamp is not { } ramp)
            return;
        // A revival can lead back to before its start.
        var part = Math.Clamp((ChartTime - ramp.Start) / ramp.Seconds, 0, 1);
        ChangeSpeed(ramp.From + (ramp.To - ramp.From) * part);
        if (part >= 1)
            speedRamp = null;
    }

    private readonly record struct SpeedRamp(float Start, float Seconds, float From, float To);
}
