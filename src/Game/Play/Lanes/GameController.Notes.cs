using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Notes appear ahead of the music, and their place follows from the song's time alone.</summary>
public partial class GameController
{
    /// <summary>Drawn length in units of a hold whose kind is only tapped: too short to be held.</summary>
    private const float TapOnlySize = 0.5f;

    private readonly NotePools pools;
    private readonly NoteSpawner spawner;
    private readonly List<BoxBase> notesInPlay = [];

    /// <summary>Parent of all notes. It scrolls; the notes stand still in it.</summary>
    public SceneObject boxsContainer = null!;

    /// <summary>Lane markers above the screen: their places across it are the lanes, their height is where notes appear.</summary>
    public SceneObject[] defaulBoxPos = [];
    public SceneObject boxSquarePrefab = null!;
    public SceneObject boxSquareLongPrefab = null!;

    /// <summary>The song's chart has its sides exchanged.</summary>
    public bool isDataSwap;

    /// <summary>Opponent notes look like the player's.</summary>
    public bool isOpNoteSameWithPlayer;

    /// <summary>For trying out chords: every chart note brings two more.</summary>
    public bool isTestGroupNote;

    /// <summary>Units a second.</summary>
    public float boxSpeed;
    public float baseBoxSpeed;

    /// <summary>Units from where notes appear to the perfect line.</summary>
    public float distanceMoving;

    /// <summary>Seconds that a note takes for that way.</summary>
    public float timeMoving = 1;

    /// <summary>How fast the whole game runs; 1 is normal.</summary>
    public float gameSpeed = 1;

    /// <summary>Song time up to which notes have appeared. Those that meet the line before their time set out earlier, too.</summary>
    public float timeGenerateNote => ChartTime + timeMoving + Math.Max(0, -GetNoteTimeOffset());

    public int countBoxGenerated => spawner.Count;

    /// <summary>Seconds by which notes meet the line after their chart time: the music's own lead and the player's delay.</summary>
    public static float NoteTimeOffset => GameConstants.DTPMUSIC + GameConstants.DTCDEF + SettingController.timeNoteDelay / 1000f;

    /// <summary>The same where a mode has reasons of its own.</summary>
    public virtual float GetNoteTimeOffset() => NoteTimeOffset;

    public void ToggleTestGroupNoteStatus() => isTestGroupNote = !isTestGroupNote;

    public virtual bool IsOpNoteSameWithPlayer() => isOpNoteSameWithPlayer;

    public virtual SceneObject[] GetDefaultBoxPos(bool isDownToUp, bool isOpponent) => defaulBoxPos;

    public virtual SceneObject GetBoxsContainer(bool isDownToUp) => boxsContainer;

    public void GenerateNote() => spawner.SpawnUntil(timeGenerateNote);

    /// <summary>Puts one note on its lane.</summary>
    /// <param name="size">Drawn length in units.</param>
    public BoxBase SpawnNote(
        float startTime, float length, float size, bool isPlayer, int lane, int noteId, bool isVisible, string tag, int midi)
    {
        var note = TakeNoteObject(size, noteId, tag, isPlayer).Need<BoxBase>();
        note.isNoteDownToUp = isNoteDownToUp || (isTwoDuelistMode && isPlayer != LevelController.ins!.isSelectPlayer1);
        note.Object.SetParent(GetBoxsContainer(note.isNoteDownToUp), keepWorldPlace: false);
        if (mapData!.noteMappingData?.FindNotePrefab(noteId, tag, isPlayer)?.isShortNoteOnly == true)
            size = TapOnlySize;
        spawner.Count++;
        lane = Math.Clamp(lane, 0, LaneCount - 1);
        note.initBox(
            spawner.Count, length == 0 ? musicController.levelData.minLength : length, Vector3.Zero,
            lane, noteId, !isPlayer, isVisible, tag, startTime, noteId, midi);
        note.setScaleBox(size);
        PlaceNote(note);
        note.isLastBox = spawner.Count == musicController.levelData.numNote;
        note.ignoreTouch = !isVisible && isPlayer;
        note.previousBox = spawner.LastNote.OrNone();
        note.nextBox = null;
        if (note.previousBox != null)
            note.previousBox.nextBox = note;
        spawner.LastNote = note;
        return note;
    }

    /// <param name="model">Of a special note; plain ones have none.</param>
    public SceneObjectPool GetNotePool(bool isLong, SceneObject? model = null) => pools.Get(model, isLong);

    /// <summary>A free note object of the right model; a used-up pool grows.</summary>
    public SceneObject TakeNoteObject(float size, int noteId, string tag, bool isPlayer)
    {
        var isLong = BoxBase.IsLongNote(size);
        var model = mapData!.noteMappingData?.GetNotePrefab(noteId, tag, isPlayer, isLong);
        var pool = GetNotePool(isLong, model);
        if (pool.Get() is { } free)
            return free;
        pool.CreateInstance(model ?? (isLong ? boxSquareLongPrefab : boxSquarePrefab), boxsContainer);
        return pool.Get()!;
    }

    public void OnNoteObjectCreated(SceneObject made) => made.Need<BoxBase>().SetInfo(this);

    /// <summary>Fills the pools, one object a frame, with as many notes and effects as the chart shows together.</summary>
    public virtual IEnumerator PreCachedPrefab()
    {
        yield return PrepareFeedback();
        var window = MathF.Abs(defaulBoxPos[0].Transform.Y - bottom1Transform.Transform.Y) / boxSpeed;
        yield return pools.Taps.PrewarmRoutine(boxSquarePrefab, boxsContainer, musicController.GetMaxNoteByTag("", 0, window));
        yield return pools.Holds.PrewarmRoutine(boxSquareLongPrefab, boxsContainer, musicController.GetMaxNoteByTag("", 1, window));
        if (mapData!.noteMappingData is not { } mapping)
            yield break;
        foreach (var special in mapping.listNotePrefab)
        {
            var chartTag = mapping.FindMapping(0, special.tag, true)?.mappingTag ?? special.tag;
            if (special.prefab != null)
                yield return GetNotePool(false, special.prefab).PrewarmRoutine(special.prefab, boxsContainer, musicController.GetMaxNoteByTag(chartTag, 0, window));
            if (special is { isShortNoteOnly: false, prefabLong: not null })
                yield return GetNotePool(true, special.prefabLong).PrewarmRoutine(special.prefabLong, boxsContainer, musicController.GetMaxNoteByTag(chartTag, 1, window));
        }
    }

    public virtual void ClearNotePools(bool destroy)
    {
        pools.Clear(destroy);
        heldNotes.Clear();
        spawner.Reset();
    }

    /// <summary>Begins a play anew: nothing counted, nothing on the screen.</summary>
    public virtual void ResetPlay()
    {
        resetSpeed();
        ClearNotePools(destroy: true);
        card.Reset();
        PlayerProgressPrefs.IncrementSongPlayCount();
        if (GameStatic.ins is { } game)
            game.numberRevival = 0;
        isLockFocusCharacter = false;
        speedRamp = null;
    }

    public virtual void UpdateDistanceMoving()
    {
        if (!HasLanes)
            return;
        distanceMoving = MathF.Abs(defaulBoxPos[0].Transform.Y - GetPerfectArea(isNoteDownToUp).Y);
        World.Log.Info("distanceMoving :: " + distanceMoving);
    }

    /// <summary>The speed that chart, song, difficulty and boosts give together.</summary>
    public void resetSpeed()
    {
        var factor = LevelController.ins!.GetCurrentSong().GetSpeedMultiple(LevelController.ins.gameDifficultMode);
        ChangeSpeed(SongSpeed(factor));
        World.Log.Info(
            $"resetSpeed :: {boxSpeed} - timeMoving :: {timeMoving} - distanceMoving :: {distanceMoving}--- speed multiple : {factor}");
    }

    public void ChangeSpeed(float speed)
    {
        boxSpeed = speed;
        timeMoving = distanceMoving / speed;
        MoveBoxes();
    }

    public void SetBoxSpeed(float speed) => ChangeSpeed(speed);

    public float GetBoxSpeed() => boxSpeed;

    public float GetSpeedRate() => boxSpeed / baseBoxSpeed;

    /// <summary>Gives every note the place and the length that belong to the present speed.</summary>
    public virtual void MoveBoxes()
    {
        foreach (var note in NotesInPlay())
        {
            note.FollowSpeed();
            PlaceNote(note);
        }
        StepBoxsContainer();
    }

    /// <summary>Scrolls the notes to the moment that is being played.</summary>
    public void StepBoxsContainer() => ScrollTo(ChartTime);

    protected virtual void ScrollTo(float songTime)
    {
        if (HasLanes)
            boxsContainer.Transform.LocalY = (isNoteDownToUp ? songTime : -songTime) * boxSpeed;
    }

    /// <summary>How fast time runs in this play. While a pause holds it, a change waits for the pause to end.</summary>
    public float Pace
    {
        get;
        private set
        {
            field = value;
            if (Clock.Scale > 0)
                Clock.Scale = value;
        }
    } = 1;

    /// <summary>Changes how fast the whole game runs, the music included.</summary>
    public bool changeGameSpeed(float scale)
    {
        if (scale <= 0 || scale == gameSpeed)
            return false;
        Pace = scale;
        gameSpeed = scale;
        musicController.musicPlayer.ChangePlaybackSpeed(scale);
        return true;
    }

    public void StartSlowMotion() => Pace = 0.5f;

    public void FinishSlowMotion() => Pace = 1;

    public void SetSlowMotionInTime(int seconds)
    {
        StartSlowMotion();
        StartRoutine(DelayedCall.WaitThenInvoke(seconds, FinishSlowMotion));
    }

    /// <summary>Jumps forward in the song. Notes on the way never appear; what the stage does at fixed times is done.</summary>
    public virtual void SkipTime(float seconds)
    {
        var newTime = musicController.GetCurrentTimePlay() + seconds;
        musicController.SetTimePlayMusic(newTime);
        pools.Clear(destroy: false);
        musicController.SkipNoteToTime(newTime);
        StandBefore(newTime);
        var newScoreTime = newTime - GetNoteTimeOffset();
        DataEventHandler.ins?.TriggerEvent(newScoreTime);
        TimeMusicTrigger.FireUpTo(newScoreTime);
    }

    /// <summary>Goes on at another moment of the song at once; the notes on the screen come along.</summary>
    protected void JumpTo(float songTime)
    {
        musicController.SetTimePlayMusic(songTime);
        chart.Set(songTime);
        StepBoxsContainer();
    }

    /// <summary>The notes on the screen.</summary>
    protected List<BoxBase> NotesInPlay()
    {
        notesInPlay.Clear();
        pools.Collect(notesInPlay);
        return notesInPlay;
    }

    private float SongSpeed(float factor)
    {
        var speed = (baseBoxSpeed + musicController.levelData.offsetSpeed) * factor * BoostFlags.GetSpeedRate();
        // A chart that names no speed would let its notes stand still.
        return speed > 0 ? speed : baseBoxSpeed;
    }

    /// <summary>A note stands on its lane where it meets the line when the song has come to its time.</summary>
    private void PlaceNote(BoxBase note)
    {
        var way = (note.noteStartTime + GetNoteTimeOffset()) * boxSpeed;
        var marker = GetDefaultBoxPos(note.isNoteDownToUp, note.isOpponent)[note.lane];
        note.Transform.LocalPosition = new Vector3(
            marker.Transform.LocalX, GetPerfectArea(note.isNoteDownToUp).Y + (note.isNoteDownToUp ? -way : way), 0);
    }

    /// <summary>Puts the clock as far before a song time as the notes need to fall.</summary>
    internal void StandBefore(float songTime)
    {
        musicController.LeadIn = timeMoving;
        chart.Set(songTime - timeMoving);
        StepBoxsContainer();
    }
}
