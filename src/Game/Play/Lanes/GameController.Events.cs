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
        if (Do(item) is { } fault)
            World.Content.Complain($"The event \"{item}\" of \"{stages.SongToPlay.id}\" does nothing: {fault}.");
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

    private static bool IsShake(string text) =>
        text.Length == 0 || (text.Split(',') is [var seconds, var strength, ..] && Number(seconds) != null && Number(strength) != null);

    /// <summary>Any other word would be taken for the player's singer.</summary>
    private static bool IsRole(string text) => Character.GetCharacterName(text)
        is "" or "bf" or "boyfriend" or "player" or "dad" or "opponent" or "gf" or "girlfriend" or "0" or "1" or "2";

    private static string NoSinger(string role) => $"there is no singer \"{role}\", only bf, dad and gf";

    /// <summary>Does what an event asks for.</summary>
    /// <returns>What is wrong with its values; none when it has happened.</returns>
    private string? Do(NoteEventItem item)
    {
        var (first, second) = (item.mappingEventData1, item.mappingEventData2);
        switch (item.triggerType)
        {
            case NoteEventTriggerType.Add_Camera_Zoom or NoteEventTriggerType.Add_Map_Zoom:
                if (Number(first) is not { } zoom || Number(second) is not { } weight || weight == -1)
                    return "it needs two numbers, such as 0.05 / 0";
                SetMapZoom(zoom - weight / (weight + 1), musicController.timePerBeat);
                break;
            case NoteEventTriggerType.Play_Animation:
                if (first.Length == 0)
                    return "it names no clip";
                if (!IsRole(second))
                    return NoSinger(second);
                if (SingerOf(second) is not { } singer)
                    World.Log.Warning("Can not find character to play animation");
                else if (!singer.HasClip(first))
                    return $"\"{singer.Object.Name}\" has no clip \"{first}\"";
                else
                    singer.PlayAnimationByName(first);
                break;
            case NoteEventTriggerType.Change_Character:
                if (!IsRole(first))
                    return NoSinger(first);
                ChangeSingerByEvent(first, second);
                break;
            case NoteEventTriggerType.Lyric:
                ShowLyric(first, second, item.mappingEventData3);
                break;
            case NoteEventTriggerType.Screen_Shake:
                if (!IsShake(first) || !IsShake(second))
                    return "it needs seconds and a strength, such as 0.4,0.1";
                if (DataEventHandler.ins is { } events)
                    ScreenShake(first, second, events.isShakePostion, events.isShakeRotation, events.isShakeScale);
                break;
            case NoteEventTriggerType.Change_Scroll_Speed:
                if (first.Length > 0 && Number(first) is not > 0)
                    return "it needs a factor above 0, such as 1.1";
                if (second.Length > 0 && Number(second) == null)
                    return "its second value is no number of seconds";
                ChangeScrollSpeed(Number(first) ?? 1, Number(second) ?? 0);
                break;
        }
        return null;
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
        // Nobody gives her place back to the companion: one whom the player has chosen would be gone for the rest of the song.
        if (type == CharacterType.Girlfriend && InUse.IsCustomGirlfriend && mapData!.isAllowChangeCharacter)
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

    private Character? SingerOf(string role) => Singer(Character.GetCharacterType(role)).Current.OrNone();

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
    private void ChangeScrollSpeed(float factor, float seconds)
    {
        var song = LevelController.ins!.GetCurrentSong();
        var speed = SongSpeed(factor * song.GetSpeedMultiple(LevelController.ins.gameDifficultMode));
        World.Log.Info($"Change scroll speed from {boxSpeed} to {speed}in {seconds}");
        speedRamp = null;
        if (seconds > 0)
            speedRamp = new SpeedRamp(ChartTime, seconds, boxSpeed, speed);
        else
            ChangeSpeed(speed);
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
