using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>A place that takes over at a moment of the song.</summary>
public sealed class TimingMap
{
    /// <summary>Seconds of the song; the first place is there from the beginning.</summary>
    public float time;

    /// <summary>Name of the place among the stages.</summary>
    public string mapId = "";

    internal MapData? Map;
}

/// <summary>Lets a song travel: its stage takes over one place after the other, with all who sing there.</summary>
public sealed class AllModLoader : Component
{
    private const float FadeSeconds = 0.1f;

    /// <summary>In the order of their times.</summary>
    public List<TimingMap> listMapId = [];

    /// <summary>So many places, counted from the present one, are kept ready.</summary>
    public int mapPoolSize = 5;

    [NotCopied] private MapData? stage;
    private int currentMapIndex;
    private bool isSwitchingMap;

    private static GameController? Play => GameController.THIS;

    public TimingMap GetCurrentMap() => listMapId[currentMapIndex];

    public TimingMap? GetNextMap() => listMapId.ElementAtOrDefault(currentMapIndex + 1);

    /// <summary>Makes the places that come next, out of sight. One that is missing is left out.</summary>
    public void LoadMaps()
    {
        foreach (var entry in listMapId.Skip(currentMapIndex).Take(mapPoolSize).Where(static entry => entry.Map == null).ToList())
        {
            var path = $"stages/{entry.mapId}/stage";
            entry.Map = World.Content.Exists(path) ? World.Content.GetTemplate(path)?.Copy().Get<MapData>() : null;
            if (entry.Map is { } map)
                map.Object.SetActive(false);
            else if (listMapId.Remove(entry))
                World.Log.Warning($"The stage \"{Object.Name}\" can't go to \"{entry.mapId}\": there is no such place.");
        }
    }

    /// <summary>Shows the present place and lets its people take over the song's stage.</summary>
    public void SetCurrentMap(MapData songStage, SceneObject background)
    {
        stage = songStage;
        if (listMapId.Count == 0 || GetCurrentMap().Map is not { } map)
            return;
        World.Log.Info("All mod load map " + GetCurrentMap().mapId);
        map.Object.SetParent(background, keepWorldPlace: false);
        map.Object.SetActive(true);
        stage.myPlayer = map.myPlayer ?? stage.myPlayer;
        stage.opPlayer = map.opPlayer ?? stage.opPlayer;
        stage.girlFriendPlayer = map.girlFriendPlayer;
        (stage.myPlayers, stage.opPlayers, stage.girlFriendPlayers) = (map.myPlayers, map.opPlayers, map.girlFriendPlayers);
        stage.textScoreBonusEffect = map.textScoreBonusEffect ?? stage.textScoreBonusEffect;
        (stage.tapEffect, stage.animCustomGameOver) = (map.tapEffect, map.animCustomGameOver);
        stage.listTick.Add(map.Object);
    }

    protected override void OnStep()
    {
        if (!isSwitchingMap && stage != null && GetNextMap() is { } next && Play is { } play && play.musicController.GetCurrentTimePlay() > next.time)
            StartRoutine(SwitchToNextMap(play));
    }

    protected override void OnDestroy()
    {
        foreach (var entry in listMapId)
            entry.Map.OrNone()?.Object.Destroy();
    }

    private IEnumerator SwitchToNextMap(GameController play)
    {
        isSwitchingMap = true;
        AlphaLoading.Instance.StartLoading(FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        play.RemoveTick(stage!);
        var left = GetCurrentMap().Map!;
        stage!.listTick.Remove(left.Object);
        currentMapIndex++;
        SetCurrentMap(stage, play.background);
        if (LevelController.ins!.isSwapCharacter)
            stage.SwapCharacter();
        left.Object.Destroy();
        play.AddTick(stage);
        play.healthBar.UpdateBar();
        LoadMaps();
        AlphaLoading.Instance.EndLoading(FadeSeconds);
        isSwitchingMap = false;
    }
}

/// <summary>Finds what makes a stage travel.</summary>
public static class TravellingStages
{
    extension(MapData stage)
    {
        public AllModLoader? allModLoader => stage.Object.Get<AllModLoader>();
    }
}
