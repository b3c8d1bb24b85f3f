namespace Quadrille.Engine;

/// <summary>A scene on its way: built and held back until it may take the place of the present one.</summary>
public sealed class SceneLoad
{
    private const float ProgressOfFiles = 0.8f;

    private readonly World world;
    private readonly RootGroup objects;
    private readonly ContentLoad? files;
    private Scene? scene;

    internal SceneLoad(World world, string sceneName, Func<Scene>? make)
    {
        this.world = world;
        SceneName = sceneName;
        objects = new RootGroup(world, isLive: false);
        if (make == null)
        {
            Fail($"There is no scene \"{sceneName}\".");
            return;
        }
        try
        {
            scene = make();
            world.Content.Age();
            files = world.Content.LoadAhead(scene.Needs);
        }
        catch (Exception fault)
        {
            Fail($"Scene \"{sceneName}\" can't be prepared: {fault}");
        }
    }

    public string SceneName { get; }

    /// <summary>0 to 1. It stands at 0.9 until the scene may activate.</summary>
    public float Progress { get; private set; }

    /// <summary>True lets the scene take over at the end of the frame in which it is ready.</summary>
    public bool AllowActivation { get; set; } = true;

    /// <summary>True once the scene is shown.</summary>
    public bool IsDone { get; private set; }

    public bool HasFailed { get; private set; }

    public bool IsDropped { get; private set; }

    internal bool IsReady => Progress >= 0.9f;

    /// <summary>Gives the scene up; it will never be shown.</summary>
    public void Drop()
    {
        if (IsDone || IsDropped)
            return;
        IsDropped = true;
        objects.DestroyAll();
    }

    /// <summary>Builds the scene once its files are there.</summary>
    internal void Step()
    {
        if (IsReady || HasFailed || scene == null)
            return;
        Progress = files!.Progress * ProgressOfFiles;
        var mustWaitForCard = world.Scenes.ActiveName.Length > 0 && !world.Content.PicturesAhead.IsEmpty;
        if (!files.IsDone || mustWaitForCard)
            return;
        try
        {
            world.Scenes.BuildInto(objects, scene.Build);
            Progress = 0.9f;
        }
        catch (Exception fault)
        {
            Fail($"Scene \"{SceneName}\" can't be built: {fault}");
            objects.DestroyAll();
        }
    }

    internal RootGroup Finish()
    {
        scene = null;
        Progress = 1;
        IsDone = true;
        return objects;
    }

    private void Fail(string reason)
    {
        HasFailed = true;
        world.Log.Error(reason);
    }
}
