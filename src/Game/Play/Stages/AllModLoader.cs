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
}

/// <summary>Lets a song travel: one place after the other passes behind its singers, whoever they are.</summary>
public sealed class AllModLoader : Component
{
    private const float DarkenSeconds = 0.15f;
    private const float LightenSeconds = 0.35f;

    /// <summary>Before all scenery and behind the singers, so that neither they nor the notes are lost from sight.</summary>
    private const int ShadeOrder = -1;

    /// <summary>In the order of their times.</summary>
    public List<TimingMap> listMapId = [];

    /// <summary>So many places, counted from the present one, are kept ready.</summary>
    public int mapPoolSize = 5;

    /// <summary>What is ready. It lies below the stage: a copy of that travels too.</summary>
    private readonly Dictionary<TimingMap, SceneObject> places = [];
    private SpriteRenderer? shade;
    private int currentMapIndex;
    private bool isSwitchingMap;

    public TimingMap? GetCurrentMap() => listMapId.ElementAtOrDefault(currentMapIndex);

    public TimingMap? GetNextMap() => listMapId.ElementAtOrDefault(currentMapIndex + 1);

    /// <summary>Makes the places that come next, out of sight.</summary>
    public void LoadMaps()
    {
        foreach (var entry in listMapId.Skip(currentMapIndex).Take(mapPoolSize))
            GetPlace(entry);
    }

    protected override void OnCreate()
    {
        if (shade != null)
            return;
        shade = MenuBackdrop.AddShade(0, Object);
        shade.Order = ShadeOrder;
        foreach (var entry in listMapId.Where(entry => !World.Content.Exists(PathOf(entry))).ToList())
        {
            listMapId.Remove(entry);
            World.Log.Warning($"The stage \"{Object.Name}\" can't go to \"{entry.mapId}\": there is no such place.");
        }
        ShowCurrentMap();
    }

    protected override void OnStep()
    {
        if (!isSwitchingMap && GetNextMap() is { } next && GameController.THIS is { } play && play.ScoreTime > next.time)
            StartRoutine(SwitchToNextMap());
    }

    private static string PathOf(TimingMap entry) => $"stages/{entry.mapId}/stage";

    private IEnumerator SwitchToNextMap()
    {
        isSwitchingMap = true;
        var night = shade!;
        night.FadeTo(1, DarkenSeconds);
        yield return Wait.Seconds(DarkenSeconds);
        if (places.Remove(GetCurrentMap()!, out var left))
            left.Destroy();
        currentMapIndex++;
        ShowCurrentMap();
        LoadMaps();
        night.FadeTo(0, LightenSeconds);
        isSwitchingMap = false;
    }

    private void ShowCurrentMap()
    {
        if (GetCurrentMap() is not { } here)
            return;
        World.Log.Info("All mod load map " + here.mapId);
        var place = GetPlace(here);
        place.SetActive(true);
        if (Object.Get<MapData>() is not { } stage || place.Get<MapData>() is not { } look)
            return;
        stage.textScoreBonusEffect = look.textScoreBonusEffect ?? stage.textScoreBonusEffect;
        (stage.tapEffect, stage.animCustomGameOver) = (look.tapEffect, look.animCustomGameOver);
    }

    /// <summary>The singers who live there stay at home.</summary>
    private SceneObject GetPlace(TimingMap entry)
    {
        if (places.TryGetValue(entry, out var place))
            return place;
        place = World.Content.GetTemplate(PathOf(entry))!.Copy(Object);
        place.SetActive(false);
        var singers = new List<Character>();
        place.CollectInChildren(singers, includeInactive: true);
        foreach (var singer in singers)
            singer.Object.DestroyNow();
        places.Add(entry, place);
        return place;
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
