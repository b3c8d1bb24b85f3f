using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Plays the stage that lies in the same scene at once, for whoever builds stages.</summary>
/// <remarks>Only an object that a scene was built with does anything: a play never makes one for itself.</remarks>
public sealed class TestMap : Component
{
    /// <summary>The stage to play, or its model; the first active one of the scene when none is set.</summary>
    public MapData? mapData;

    /// <summary>Music for a stage without its own.</summary>
    public AudioClip? testMapInst;

    public bool isBotPlay;

    public static TestMap? ins => Latest<TestMap>.Value;

    protected override void OnCreate()
    {
        if (ins != null)
        {
            Object.Destroy();
            return;
        }
        Latest<TestMap>.Value = this;
        World.Scenes.Keep(Object);
    }

    protected override void OnStart()
    {
        mapData ??= World.Find<MapData>();
        if (mapData == null)
            return;
        var level = LevelController.ins!;
        // The first song teaches, which would get in the way.
        level.StartGame(new PlayChoice(level.GetSong(mapData.Object.Name) ?? level.allSongs[1]) { IsBotPlay = isBotPlay });
        World.Scenes.Load(LevelController.GetSceneGameName());
        if (mapData.Object.IsTemplate)
            return;
        mapData.Object.SetParent(Object, keepWorldPlace: true);
        mapData.Object.SetActive(false);
    }

    /// <summary>A copy of the stage for the play that begins; none when there is nothing to test.</summary>
    public MapData? MakeStage()
    {
        if (!mapData.IsAlive())
            return null;
        var stage = mapData.Object.Copy().Need<MapData>();
        stage.musicInst ??= testMapInst;
        stage.Object.SetActive(true);
        return stage;
    }
}
