using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>The ways out of the result: on, once more, and back.</summary>
public partial class GameResultSceneController
{
    private const float FarewellSeconds = 1;
    private const float CurtainSeconds = 0.6f;
    private const float SecondsToTurn = 1;

    /// <summary>A boost could help the next try.</summary>
    protected virtual bool OffersBoost => !DataTransaction.Instance!.IsWin;

    /// <summary>Goes on to the next song of the list or the week, or back when there is none.</summary>
    public virtual void NextLevel()
    {
        if (!Level.gameMode.Record.LeadsOn || Level.NextSong() is not { } song)
        {
            StartRoutine(HomeCor());
            return;
        }
        var wayOn = this.OpenNextSong(song);
        AfterBreak(() => StartRoutine(wayOn));
    }

    /// <summary>Loads the play behind the result, so that a replay need not wait.</summary>
    public virtual void StartLoadNextLevel()
    {
        if (pendingSceneLoad != null)
            return;
        nextSceneName = LevelController.GetSceneGameName();
        pendingSceneLoad = HoldBack(nextSceneName);
    }

    /// <summary>A break that is due comes first, then what the player may be offered, and the curtain last: it falls once.</summary>
    public void ReplayLevel()
    {
        Level.ReplaySong();
        AfterBreak(NextLevelCorFinish);
    }

    public IEnumerator HomeCor()
    {
        SayFarewell();
        yield return Wait.Seconds(FarewellSeconds);
        AfterBreak(() => GoTo(GetReturnSceneName()));
    }

    public IEnumerator ReplayCor()
    {
        SayFarewell();
        StartLoadNextLevel();
        yield return Wait.Seconds(FarewellSeconds);
        ReplayLevel();
    }

    /// <summary>After a loss the player may be offered a boost before the song begins again.</summary>
    public void NextLevelCorFinish()
    {
        if (OffersBoost && isReplayPress && !RewardFullAutoShow.IsUnwanted && GetMissingBoosts() is { Count: > 0 } offers)
            ShowBoostItemAutoUse(offers[World.Random.Next(offers.Count)]);
        else
            AllowActiveScene();
    }

    public void ShowBoostItemAutoUse(BoostType type)
    {
        var popup = type switch
        {
            BoostType.LuckyStar => itemLuckyStarBoostUseAutoPopup,
            BoostType.GhostTap => itemGhostTappingBoostUseAutoPopup,
            BoostType.Health => itemBoostUseAutoPopup,
            _ => null,
        };
        popup?.SetActive(true);
    }

    /// <summary>Lets the replay begin. The scene switch of the base keeps its own load.</summary>
    public new void AllowActiveScene() => StartRoutine(ActivateLoadedScene());

    public string GetReturnSceneName() => Level.GetReturnSceneName();

    private static List<BoostType> GetMissingBoosts() =>
        ((List<BoostType>)[BoostType.Health, BoostType.GhostTap, BoostType.LuckyStar]).FindAll(static type => Level.HasBoost(type) && !BoostFlags.IsServing(type) && !TakenBoosts.Has(type));

    private static void AfterBreak(Action goOn) => AdsManager.Instance.GoOnAfterBreak(Level.IsStoryMode(), goOn);

    private void SayFarewell() => gGameOver?.Get<GameOverController>()?.animator?.SetTrigger("Confirm");

    /// <summary>Ends with this scene. A play that can't be shown, now or once its files are read, leads back instead.</summary>
    private IEnumerator ActivateLoadedScene()
    {
        SceneLoading.Instance.StartLoading();
        yield return Wait.Seconds(CurtainSeconds);
        SetScreenOrientation(nextSceneName);
        if (World.Screen.Orientation != ScreenOrientation.Portrait)
            yield return Wait.Seconds(SecondsToTurn);
        if (pendingSceneLoad is { } load)
        {
            load.AllowActivation = true;
            while (!load.HasFailed)
                yield return null;
        }
        GoTo(GetReturnSceneName());
    }

    /// <summary>An event may name a scene that is gone: the way then leads to the mode selection.</summary>
    private void GoTo(string scene) => this.ReturnTo(World.Scenes.Has(scene) ? scene : SCENE_MODE_SELECT);

    protected SceneLoad HoldBack(string scene)
    {
        var load = World.Scenes.LoadInBackground(scene);
        load.AllowActivation = false;
        return load;
    }
}
