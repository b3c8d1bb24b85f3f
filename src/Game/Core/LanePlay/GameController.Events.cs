/*
 * Carries out the timed events of a song's chart on the stage. HandleEvent fires an item's own
 * trigger and then picks a handler by type, which reads the item's texts as numbers, names or
 * roles. Handlers that need a singer go through Singer, which allows for swapped sides. A speed
 * change either happens at once or leaves a ramp in speedRamp, which FollowSpeedRamp has to be
 * called repeatedly to carry on. The stage in mapData must be there before events for singers or
 * lyrics arrive.
 */
using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Core.LanePlay;

/// <summary>What the event chart of a stage does to view, singers and speed.</summary>
public partial class GameController
{
    /// <summary>
    /// None while no gradual speed change is running.
    /// </summary>
    private SpeedRamp? speedRamp;

    public void HandleEvent(NoteEventItem item)
    {
        // With note splashes switched off, an item tagged as a flash doesn't fire its trigger, but
        // the switch below still handles it.
        if (SettingController.IsShowNoteSplash || !item.noteTag.Contains("flash", StringComparison.OrdinalIgnoreCase))
            item.onTrigger.Invoke();
        switch (item.triggerType)
        {
            case NoteEventTriggerType.Add_Camera_Zoom or NoteEventTriggerType.Add_Map_Zoom:
                ZoomByEvent(item.mappingEventData1, item.mappingEventData2);
                break;
            case NoteEventTriggerType.Play_Animation:
                AnimateByEvent(item.mappingEventData1, item.mappingEventData2);
                break;
            case NoteEventTriggerType.Change_Character:
                ChangeSingerByEvent(item.mappingEventData1, item.mappingEventData2);
                break;
            case NoteEventTriggerType.Lyric:
                ShowLyric(item.mappingEventData1, item.mappingEventData2, item.mappingEventData3);
                break;
            // Without a DataEventHandler the case doesn't match and nothing shakes.
            case NoteEventTriggerType.Screen_Shake when DataEventHandler.ins is { } events:
                ScreenShake(item.mappingEventData1, item.mappingEventData2, events.isShakePostion, events.isShakeRotation, events.isShakeScale);
                break;
            case NoteEventTriggerType.Change_Scroll_Speed:
                // Texts that are no numbers fall back to factor 1 and 0 seconds: the song's normal
                // speed, at once.
                ChangeSpeedByEvent(Number(item.mappingEventData1) ?? 1, Number(item.mappingEventData2) ?? 0);
                break;
        }
    }

    /// <summary>For modes in which the notes of a song mean nothing to its stage.</summary>
    public virtual void IgnoreEventTouchNote()
    {
        // Without a handler or a list there is nothing to go through.
        foreach (var item in NoteEventHandler.ins?.noteEvents ?? [])
        {
            if (item.eventType is not (NoteEventType.TOUCHED_NOTE or NoteEventType.MISS_NOTE))
                continue;
            // The items themselves are changed, so this lasts as long as they do.
            item.ignoreGenerateNote = true;
            item.eventType = NoteEventType.NONE;
        }
    }

    /// <summary>
    /// The invariant culture reads "1.5" alike on every machine. A comma only groups digits, so
    /// "1,5" gives 15.
    /// </summary>
    private static float? Number(string text) =>
        float.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out var number) ? number : null;

    private void ZoomByEvent(string amount, string weight)
    {
        // Both texts must be numbers, or the zoom stays. The weight takes off a share that nears 1
        // as it grows: amount 1.2 with weight 1 gives 1.2 - 1/2 = 0.7, and weight 0 leaves 1.2.
        if (Number(amount) is { } a && Number(weight) is { } b)
            SetMapZoom(a - b / (b + 1), musicController.timePerBeat);
    }

    private void AnimateByEvent(string clip, string role)
    {
        if (Singer(Character.GetCharacterType(role)).Current.OrNone() is { } singer)
            singer.PlayAnimationByName(clip);
        else
            World.Log.Warning("Can not find character to play animation");
    }

    /// <param name="place">The part of the stage that shows the line; empty for the first that can.</param>
    /// <param name="color">Empty for the text's own.</param>
    private void ShowLyric(string place, string line, string color)
    {
        var stage = mapData!.Object;
        // A place that isn't found, or has no TextAnimation, ends up like an empty one: the first
        // text of the stage serves, even an inactive one.
        var named = place.Length > 0 ? stage.Find(place)?.Get<TextAnimation>() : null;
        if ((named ?? stage.GetInChildren<TextAnimation>(includeInactive: true)) is not { } text)
        {
            World.Log.Warning("Can not find TextAnimation component InGameShowText");
            return;
        }
        // Quotation marks around the colour are dropped, so "ff0000" with or without them gives
        // the tag color=#ff0000.
        text.Play(color.Length == 0 ? line : $"<color=#{color.Replace("\"", "")}>{line}</color>");
    }

    private void ChangeSingerByEvent(string role, string name)
    {
        var type = Character.GetCharacterType(role);
        var (current, others) = Singer(type);
        var wanted = Character.GetCharacterName(name);
        // Nothing to do when the role has no living singer or the wanted one already stands there.
        if (!current.IsAlive() || Character.GetCharacterName(current.Object.Name) == wanted)
            return;
        // Keeps the outgoing singer in the list, so that a later event can find it and change
        // back.
        if (!others.Contains(current))
            others.Add(current);
        if (others.Find(other => Character.GetCharacterName(other.Object.Name) == wanted) is not { } next)
        {
            World.Log.Warning("Can not find character name " + wanted);
            return;
        }
        next.Object.SetActive(true);
        // The alpha has to be read before the next line sets it to 0; the newcomer takes over a
        // singer's fading this way.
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
        // The comparison binds before the exclusive or. Boyfriend without a swap gives true, the
        // player's field; with a swap, true ^ true gives false, the opponent's. A role that is
        // neither Girlfriend nor Boyfriend counts as the opponent.
        var isPlayersField = role == CharacterType.Boyfriend ^ LevelController.ins!.isSwapCharacter;
        return isPlayersField ? (stage.myPlayer, stage.myPlayers) : (stage.opPlayer, stage.opPlayers);
    }

    /// <summary>Changes the note speed over seconds of the song, so that every play of it goes the same way.</summary>
    private void ChangeSpeedByEvent(float factor, float seconds)
    {
        if (factor <= 0)
            return;
        var song = LevelController.ins!.GetCurrentSong();
        var speed = SongSpeed(factor * song.GetSpeedMultiple(LevelController.ins.gameDifficultMode));
        World.Log.Info($"Change scroll speed from {boxSpeed} to {speed}in {seconds}");
        // Drops a ramp that is still running; otherwise it would overwrite an immediate change at
        // its next step.
        speedRamp = null;
        // Starts from the speed reached so far, so a ramp that replaces another one makes no jump.
        if (seconds > 0)
            speedRamp = new SpeedRamp(ChartTime, seconds, boxSpeed, speed);
        else
            ChangeSpeed(speed);
    }

    private void FollowSpeedRamp()
    {
        if (speedRamp is not { } ramp)
            return;
        // Seconds is above 0 for every ramp that is made, so the division holds. A ramp from 5 to
        // 9 that starts at 10 and takes 4 seconds is at part 0.25 when the chart is at 11, which
        // gives speed 6. The limit of 1 keeps a late call from overshooting.
        var part = Math.Min(1, (ChartTime - ramp.Start) / ramp.Seconds);
        ChangeSpeed(ramp.From + (ramp.To - ramp.From) * part);
        if (part >= 1)
            speedRamp = null;
    }

    private readonly record struct SpeedRamp(float Start, float Seconds, float From, float To);
}
