using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Scenes;

/// <summary>Base of the one controller that each scene has: it remembers the open sub-screen and leads to the next scene.</summary>
public abstract partial class SceneController : Component
{
    /// <summary>Fired when the scene is left, before the loading overlay.</summary>
    public DoTrigger[] listTrigger = [];

    /// <summary>Seconds between the triggers and the loading overlay.</summary>
    public float delayTimeBeforeLoading;

    /// <summary>Seconds that the loading overlay shows at least.</summary>
    public float delayLoadingTime = 1;

    /// <summary>True once the scene is being left; a second way out does nothing.</summary>
    public bool isSwitchingScene;

    /// <summary>What comes by itself, and only once, can come now: somebody looks at this scene, has chosen no way out of it, has no finger on one, and has put away what came before.</summary>
    public virtual bool HasTimeForNews => !isSwitchingScene && World.Screen.HasFocus && World.Input.Fingers.Count == 0
        && !SceneLoading.Instance.bg.ActiveSelf && !AdsManager.Instance.IsBreakOn && !BackKey.IsForNews;

    /// <summary>The next scene while it loads.</summary>
    public SceneLoad? sceneLoadOperation;

    /// <summary>Empty for none.</summary>
    public string currentSubScreen = "";

    /// <summary>The controller of the present scene.</summary>
    public static SceneController? ins => Latest<SceneController>.Value;

    /// <summary>Raised with the name of each scene whose controller has just been made.</summary>
    public static event Action<string>? Opening
    {
        add => World.Current.State<Listeners>().Opening += value;
        remove => World.Current.State<Listeners>().Opening -= value;
    }

    /// <summary>A song is played here, not a menu.</summary>
    public virtual bool IsPlay => false;

    public static void SetScreenOrientation(string sceneName) => World.Current.Screen.Orientation =
        ModeRecord.IsWideScene(sceneName) ? ScreenOrientation.Landscape : ScreenOrientation.Portrait;

    /// <summary>Remembers the open sub-screen; without a name it recalls the one that was open when the scene was left.</summary>
    /// <remarks>Scenes that have sub-screens then show the one named by <see cref="currentSubScreen"/>.</remarks>
    public virtual void OpenSubScreen(string name)
    {
        if (name.Length == 0)
            name = World.Store.GetString(SubScreenKey(World.Scenes.ActiveName));
        else
            RememberSubScreen(World.Scenes.ActiveName, name);
        currentSubScreen = name;
    }

    public void OnCloseSubScreen() => RememberSubScreen(World.Scenes.ActiveName, "");

    /// <summary>Lets a scene begin with a sub-screen at its next showing.</summary>
    public static void RememberSubScreen(string sceneName, string name) => World.Current.Store.SetString(SubScreenKey(sceneName), name);

    /// <summary>Leaves for another scene, behind the loading overlay.</summary>
    public void LoadScene(string sceneName) => StartRoutine(Leave(LoadSceneRoutine(sceneName)));

    /// <summary>Goes the way out of this scene, unless another one has been taken; whatever fails on it ends in <see cref="GiveUpSwitch"/>.</summary>
    public IEnumerator Leave(IEnumerator way)
    {
        if (isSwitchingScene)
            yield break;
        isSwitchingScene = true;
        while (TryGoOn(way))
            yield return way.Current;
    }

    /// <summary>Starts the present scene afresh, without overlay.</summary>
    public virtual void ReloadScene() => World.Scenes.Load(World.Scenes.ActiveName);

    /// <summary>Lets the loaded scene take over; for those who know the game already, after an ad if there is one.</summary>
    public virtual void AllowActiveScene()
    {
        var load = sceneLoadOperation;
        if (PlayerProgressPrefs.GetGamePlayCount() < GameConstants.TPGSCSA)
            Activate(load);
        else
            AdsManager.Instance.GoOnAfterBreak(isMain: false, () => Activate(load));
    }

    protected override void OnCreate()
    {
        Latest<SceneController>.Value = this;
        World.State<Listeners>().Opening?.Invoke(World.Scenes.ActiveName);
    }

    protected override void OnStart()
    {
        OpenSubScreen("");
        if (!IsPlay)
            AdsManager.Instance.showBannerView();
    }

    /// <summary>A scene that fails while it comes up would never end the loading.</summary>
    protected override void OnFault()
    {
        if (!isSwitchingScene && SceneLoading.Instance.IsAwaited)
            GiveUpSwitch();
    }

    /// <summary>Loads a scene beside the present one and holds it back.</summary>
    protected SceneLoad BeginLoading(string sceneName)
    {
        SetScreenOrientation(sceneName);
        var load = World.Scenes.LoadInBackground(sceneName);
        load.AllowActivation = false;
        return sceneLoadOperation = load;
    }

    public IEnumerator PreloadSceneRoutine(string sceneName)
    {
        var load = BeginLoading(sceneName);
        do
            yield return null;
        while (load is { IsDone: false, HasFailed: false });
        if (load.HasFailed)
            GiveUpSwitch();
    }

    public void FireTriggers()
    {
        foreach (var trigger in listTrigger)
            trigger.Trigger();
    }

    private bool TryGoOn(IEnumerator way)
    {
        try
        {
            return way.MoveNext();
        }
        catch (Exception fault)
        {
            World.Log.Error($"The way out of \"{World.Scenes.ActiveName}\" fails: {fault}");
            GiveUpSwitch();
            return false;
        }
    }

    private static string SubScreenKey(string sceneName) => sceneName + "subScene";

    private static void Activate(SceneLoad? load)
    {
        if (load != null)
            load.AllowActivation = true;
    }

    private IEnumerator LoadSceneRoutine(string sceneName)
    {
        StartRoutine(PreloadSceneRoutine(sceneName));
        FireTriggers();
        yield return Wait.Seconds(delayTimeBeforeLoading);
        SceneLoading.Instance.StartLoading();
        yield return Wait.Seconds(delayLoadingTime);
        AllowActiveScene();
    }

    /// <summary>A scene that can't be shown must not leave the player behind the overlay: the way leads home.</summary>
    public void GiveUpSwitch(string message = "That can't be opened just now.")
    {
        var wanted = sceneLoadOperation?.SceneName;
        sceneLoadOperation?.Drop();
        StopAllRoutines();
        SceneLoading.Instance.EndLoading();
        isSwitchingScene = false;
        ToastManager.Instance?.showToast(message);
        var goesHome = wanted != SCENE_HOME && World.Scenes.ActiveName != SCENE_HOME;
        SetScreenOrientation(goesHome ? SCENE_HOME : World.Scenes.ActiveName);
        if (goesHome)
            World.Scenes.Load(SCENE_HOME);
    }

    private sealed class Listeners
    {
        public Action<string>? Opening;
    }
}
