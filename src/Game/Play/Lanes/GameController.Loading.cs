using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>From the chosen song to a stage on which it can be played.</summary>
public partial class GameController
{
    /// <summary>Used by stages that bring none of their own.</summary>
    public SceneObject gDefaultTapArea = null!;
    public TextScoreBonusEffect defaultTextScoreBonusEffect = null!;

    private readonly StageLoader stages;
    private List<NoteEventItem>? songEvents;
    private (SceneObject Short, SceneObject Long)? ownNotes;

    /// <summary>Nothing of the song is missing but, perhaps, its audio.</summary>
    private bool isSongLoaded;

    /// <summary>Heights of the two tap areas.</summary>
    public float tapAreaY;
    public float tapArea2Y;

    /// <summary>Id of the song on whose stage the player chose to sing.</summary>
    public string selectedMapId = "";

    public virtual void initGame(Song song)
    {
        matchRecorder = CreateMatchRecorder(song.id, song.week, song.weekId, LevelController.ins!.gameDifficultMode);
        songID = song.id;
        isDataSwap = song.isDataSwap;
        LoadLayoutConstants();
        if (HasLanes)
            PlaceLines();
        if (TutorialController.IsWanted)
            tutorial = Object.Add<TutorialController>();
        StartRoutine(GuardedLoad(song));
    }

    protected virtual MatchRecorder CreateMatchRecorder(string songId, int week, string weekId, GameDifficulty difficulty) =>
        new() { songId = songId, week = week, weekId = weekId, difficulty = difficulty, date = GameClock.Now };

    protected virtual void LoadLayoutConstants()
    {
        tapAreaY = GameConstants.LINEPOSY;
        tapArea2Y = GameConstants.PLINEPOSY;
        baseBoxSpeed = GameConstants.DBSPEED;
    }

    /// <summary>Sets up everything that a song needs, step by step. A song that was there before makes way.</summary>
    protected virtual IEnumerator LoadSong(Song song)
    {
        UnloadSong();
        yield return LoadStage(song);
        if (mapData == null)
        {
            ShowLoadError();
            yield break;
        }
        LoadClock(stages.SongToPlay);
        yield return LoadSingers(song);
        yield return LoadTapArea();
        ConnectStage(mapData);
        FitField();
        ApplyRules(mapData);
        SceneLoading.Instance.EndLoading();
        (isSongLoaded, isOnScreen) = (true, true);
        tutorial?.Greet(mapData);
        BeginStageAnimations();
        OnMapLoaded();
        yield return PreCachedPrefab();
    }

    /// <summary>Takes the song and all that came with it out of the scene, which is then as before its first song. What the stage says can still be read.</summary>
    public virtual void UnloadSong()
    {
        if (!mapData.IsAlive())
            return;
        StopCountdown();
        (isSongLoaded, isGameStarted, gameState) = (false, false, GameState.PREPARING);
        RemoveTick(mapData);
        RemoveTapAreas();
        if (songEvents != null)
            NoteEventHandler.ins?.RemoveNoteEventListener(songEvents);
        healthBar.onDie -= PreGameOver;
        musicController.Dispose();
        ClearNotePools(destroy: true);
        ClearFeedback();
        mapData.Object.DestroyNow();
    }

    /// <summary>Leaves the stage in <see cref="mapData"/>, or none when it can't be had.</summary>
    protected virtual IEnumerator LoadStage(Song song)
    {
        yield return stages.Load(song);
        if (mapData != null)
            ApplyStageAnimationSwitch();
    }

    /// <summary>Reads the chart and begins to load the audio.</summary>
    protected virtual void LoadClock(Song song)
    {
        musicController.Init(song);
        if (musicController.levelData.IsEmpty)
            throw new FormatException("it has no notes");
        musicController.LoadMusic(song);
        timeChangeFocus = musicController.levelData.bpm is > 0 and var bpm ? GameConstants.NUMBCFCHAR * 60f / bpm : float.MaxValue;
    }

    protected virtual IEnumerator LoadSingers(Song song)
    {
        yield return LoadBoyfriendCharacter(stages.ReplacedStage);
        yield return LoadGirlfriendCharacter(stages.ReplacedStage);
        yield return LoadOpponentCharacter(stages.ReplacedStage);
        stages.ReplacedStage?.Object.Destroy();
        ApplySwapCharacter(song);
    }

    /// <summary>Lets stage, beat, bars and note events work together.</summary>
    protected virtual void ConnectStage(MapData stage)
    {
        AddTick(stage);
        LoadCustomHealthBar(stage);
        LoadCustomCharacterHealthBar(stage.myPlayer, stage.opPlayer);
        healthBar.onDie += PreGameOver;
        LoadCustomTimeBar();
        ConnectNoteEvents();
    }

    /// <summary>Sizes the view, and puts clock and notes before the start of the song.</summary>
    protected virtual void FitField()
    {
        FitCameraToScreen();
        UpdateDistanceMoving();
        resetSpeed();
        StandBefore(musicController.StartTime);
    }

    /// <summary>Sets difficulty and health.</summary>
    protected virtual void ApplyRules(MapData stage)
    {
        ApplyDifficultyConfig(LevelController.ins!.gameDifficultMode);
        healthBar.Reset(stage);
        gameUI.UpdateScoreInfo();
    }

    /// <summary>Places the lane markers and the notes of the chosen skin.</summary>
    protected virtual IEnumerator LoadTapArea()
    {
        var stage = mapData!;
        var skin = InUse.NoteInUse;
        var isDefault = skin is "" or PlayerInfoStore.DefaultNoteId;
        var theme = !isDefault && GameContent.GetNoteTheme(skin) is { } worn && StageCheck.IsWhole(worn) ? worn : null;
        if (theme == null && !isDefault)
            World.Log.Error("Character selection does not exist in Resources/notes. Check the character id in CharacterSelectCell->characterModel");
        if (theme != null)
            ApplyNoteTheme(theme);
        ownNotes ??= (boxSquarePrefab, boxSquareLongPrefab);
        boxSquarePrefab = stage.shortNote ?? ownNotes.Value.Short;
        boxSquareLongPrefab = stage.longNote ?? ownNotes.Value.Long;
        stage.tapArea ??= gDefaultTapArea;
        stage.perfectArea ??= stage.tapArea;
        tTapArea = PlaceTapArea(stage.tapArea, tapLine);
        if (UsesSecondTapArea())
            tTapArea2 = PlaceTapArea(stage.perfectArea, tapLine2);
        if (theme != null)
            DressAs(theme, PlayerProgressPrefs.GetNoteColor(skin));
        BindTouchEffects();
        OnTapAreaLoaded();
        yield break;
    }

    protected virtual void ApplyDifficultyConfig(GameDifficulty difficulty)
    {
        var values = mapData!.mapDataConfig.For(difficulty);
        hpBonusByLongNoteRatio = GameConstants.defaultHpBonusByLongNoteRatio;
        bfDamageReceivedRatio = values.BfDamageReceivedRatio;
        minTimeBetweenTwoNote = values.MinTimeBetweenTwoNote;
        minTimeBetweenTwoSpecialNote = values.MinTimeBetweenTwoSpecialNote;
        maxHealth = values.MaxHealth;
        damageReceivedWhenMissNote = mapData.GetMissDamage(difficulty);
        damageReceivedWhenPressWrongNote = mapData.GetWrongPressDamage(difficulty);
    }

    /// <summary>Outside the story, a setting can leave out what a stage plays before and after the song.</summary>
    protected virtual void ApplyStageAnimationSwitch()
    {
        if (GameConstants.ISASEIF == 0 && !LevelController.ins!.IsStoryMode())
            ClearStageAnimations();
    }

    protected virtual void ClearStageAnimations()
    {
        mapData!.listStartAnimation.Clear();
        mapData.listEndAnimation.Clear();
        mapData.listLoseAnimation.Clear();
    }

    /// <summary>Runs right after the stage is made.</summary>
    protected internal virtual void OnMapCreated(MapData stage) { }

    protected virtual void OnMapLoaded() { }

    protected virtual void OnTapAreaLoaded() { }

    /// <summary>Tells the player that the song can't be played, and leads home.</summary>
    public void ShowLoadError()
    {
        World.Log.Error("Map is not found from downloaded asset " + LevelController.ins!.GetCurrentSong().weekId);
        SceneLoading.Instance.EndLoading();
        // What fails late must not let the song begin behind the message.
        if (isOnScreen)
            PauseGame();
        if (CommonPopup.ins is { } popup)
            popup.Show("SORRY", "This song can't be loaded just now.", LevelController.ins.gameMode.Record.ReturnName, GoToHome, closeWhenTouchOut: false);
        else
            GoToHome();
    }

    /// <summary>A chart or stage that can't be used must not leave the player behind the loading picture.</summary>
    private IEnumerator GuardedLoad(Song song)
    {
        // Steps within steps run here too: what fails in them would end this routine as well.
        var nested = new Stack<IEnumerator>([LoadSong(song)]);
        while (nested.TryPeek(out var steps))
        {
            bool hasMore;
            try
            {
                hasMore = steps.MoveNext();
            }
            catch (Exception fault) when (fault is not OutOfMemoryException)
            {
                World.Log.Error($"\"{song.id}\" can't be played: {(fault is FormatException ? fault.Message : fault)}");
                ShowLoadError();
                yield break;
            }
            if (!hasMore)
                nested.Pop();
            else if (steps.Current is IEnumerator inner)
                nested.Push(inner);
            else
                yield return steps.Current;
        }
    }

    private void ApplyNoteTheme(NoteThemeData theme)
    {
        var stage = mapData!;
        stage.tapArea ??= theme.tapArea;
        stage.perfectArea = stage.tapArea;
        stage.shortNote = theme.shortNote;
        stage.longNote = theme.longNote;
    }

    /// <summary>Puts a copy of the markers on a line: a stage may come back to those that it has changed.</summary>
    private static SceneObject PlaceTapArea(SceneObject area, SceneObject line)
    {
        var markers = area.Copy(line);
        markers.Transform.LocalScale = Vector3.One;
        markers.Transform.LocalPosition = Vector3.Zero;
        // Those that stand on the stage are seen on the line only.
        if (!area.IsTemplate)
            area.SetActive(false);
        return markers;
    }

    /// <summary>Gives notes and markers the skin's colour, and markers of the stage its look.</summary>
    private void DressAs(NoteThemeData theme, Color color)
    {
        boxSquarePrefab.Need<BoxBase>().customColor = color;
        boxSquareLongPrefab.Need<BoxBase>().customColor = color;
        foreach (var area in new[] { tTapArea, tTapArea2 })
        {
            if (area?.Get<TapAreaController>() is not { } markers)
                continue;
            if (theme.tapArea!.Get<TapAreaController>() is { } look)
                markers.TakeLookFrom(look);
            markers.SetColor(color);
        }
    }

    private void ConnectNoteEvents()
    {
        if (NoteEventHandler.ins is not { } dispatcher)
            return;
        var chartEvents = mapData!.Object.GetInChildren<DataEventHandler>(includeInactive: true) ?? DataEventHandler.ins;
        if (chartEvents == null)
            return;
        DataEventHandler.ins = chartEvents;
        songEvents = chartEvents.listNoteEvents;
        dispatcher.AppendNoteEventListener(songEvents);
    }

    private void BeginStageAnimations()
    {
        if (mapData!.listStartAnimation.Count == 0)
            BeginPlay();
        else
            stageAnimations.Begin(mapData.listStartAnimation, mapData.backgroundMusicStart, BeginPlay);
    }
}
