using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Title;

/// <summary>The start of the game: prepares the next screen while the title shows, and goes there at the player's tap.</summary>
public sealed class HomeController : SceneController
{
    /// <summary>A clip that takes longer to load is left out.</summary>
    private const float LongestIntroWait = 10;

    /// <summary>There is nothing to wait for: an opening ad has been loaded, or none is wanted.</summary>
    private bool stopAdWait;
    private bool isPreloadDone;

    /// <summary>The opening film has the screen for itself: a tap that ends it must reach nothing else.</summary>
    public override bool HasTimeForNews => GameIntroController.ins is not { gameIntroContainer.ActiveSelf: true } && base.HasTimeForNews;

    public bool IsNextSceneReady => sceneLoadOperation is { Progress: >= 0.9f };

    /// <summary>What a tap on the title does.</summary>
    public void EnterGame()
    {
        if (sceneLoadOperation is not { HasFailed: false } load)
        {
            LoadScene(SCENE_MODE_SELECT);
            return;
        }
        if (load.AllowActivation)
            return;
        load.AllowActivation = true;
    }

    protected override void OnStart()
    {
        base.OnStart();
        SettingController.ApplySetting();
        StartRoutine(PreloadAll());
    }

    private IEnumerator PreloadAll()
    {
        SceneLoading.Instance.StartLoading();
        var nextScene = SCENE_MODE_SELECT;
        if (PlayerProgressPrefs.isFirstHomeVisit)
        {
            nextScene = CountLaunch();
            PlayerProgressPrefs.isFirstHomeVisit = false;
            AppOpenAdsManager.Instance!.AppOpen_LoadAds(OnAppOpenAdLoaded);
            yield return PreloadIntro();
        }
        else
        {
            stopAdWait = true;
        }
        // An early tap is already on its way.
        if (isSwitchingScene)
            yield break;
        yield return PreloadNextScene(nextScene);
        for (var i = 0; i < GameConstants.TIMEWLAOA && !stopAdWait; i++)
            yield return Wait.Seconds(1);
        isPreloadDone = true;
        SceneLoading.Instance.EndLoading();
        GameIntroController.ins?.PlayGameIntro();
        if (!PlayerProgressPrefs.IsSameVersionAsLastRun())
            World.Services.Analytics.SendDesign("Application:Version:" + GameConstants.appVersion);
    }

    /// <summary>Counts this start of the game. The very first one leads straight into a play.</summary>
    private static string CountLaunch()
    {
        PlayerProgressPrefs.IncrementGamePlayCount();
        if (PlayerProgressPrefs.GetGamePlayCount() != 1 || GameConstants.IGTSGIFT != 1)
            return SCENE_MODE_SELECT;
        var level = LevelController.ins!;
        string tutorial = GameConstants.TUTOSID;
        var song = tutorial.Length > 0 ? level.GetCurrentSongIndex(tutorial) : -1;
        if (song >= 0)
            level.StartGame(new PlayChoice(level.listSong[song]) { Difficulty = GameDifficulty.easy, IsFirstPlay = true });
        return LevelController.GetSceneGameName();
    }

    private IEnumerator PreloadIntro()
    {
        if (GameIntroController.ins is not { } intro)
            yield break;
        intro.PreloadGameIntro();
        var end = Clock.RealNow + LongestIntroWait;
        while (!intro.IsPreloaded() && Clock.RealNow < end)
            yield return null;
    }

    /// <summary>Ends as well when the scene can't be shown; the player's tap then tries again and tells.</summary>
    private IEnumerator PreloadNextScene(string name)
    {
        var load = BeginLoading(name);
        while (!IsNextSceneReady && !load.HasFailed)
            yield return null;
    }

    private void OnAppOpenAdLoaded()
    {
        stopAdWait = true;
        if (World.Scenes.ActiveName == SCENE_HOME && !isPreloadDone)
            AppOpenAdsManager.Instance!.AppOpen_ShowAdIfAvailable(false);
    }
}
