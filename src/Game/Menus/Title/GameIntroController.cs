using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Title;

/// <summary>Shows a short clip over the home screen, each one once; the home screen waits until it is ready.</summary>
public class GameIntroController : Component
{
    public GameIntroDataConfig gameIntroDataConfig = new();
    public OnlineVideoPlayer? onlineVideoPlayer;

    /// <summary>Holds the picture; shown from the loading to the end.</summary>
    public SceneObject gameIntroContainer = null!;

    /// <summary>Hidden in the meantime.</summary>
    public List<SceneObject> objectsDisableWhenPlay = [];

    /// <summary>The clip that is due; none when all have been shown.</summary>
    public GameIntroData? currentIntro;
    public bool isPlaying;

    private Routine? finishRoutine;

    /// <summary>None when the home screen shows no clips.</summary>
    public static GameIntroController? ins => Latest<GameIntroController>.Value;

    private static IGameIntroRepository Shown => RepositoryHub.Instance.GameIntroRepository;

    /// <summary>Chooses the clip that is due and begins to load it.</summary>
    public void PreloadGameIntro()
    {
        currentIntro = GetGameIntroDataAvaiable();
        if (currentIntro == null || onlineVideoPlayer is not { } player)
            return;
        gameIntroContainer.SetActive(true);
        // It has a beat of its own.
        AudioManager2.Instance.StopBGM();
        player.Object.GetOrAdd<OnlinePlayer>().url = currentIntro.url;
        player.startTime = currentIntro.startTime;
        player.endTime = currentIntro.endTime;
        player.Preload();
        ShowOthers(false);
    }

    /// <summary>True as well when no clip is due or it can't be had.</summary>
    public virtual bool IsPreloaded() =>
        currentIntro == null || onlineVideoPlayer is null or { isOnlineReadyToStart: true, isVideoPlayerSeekComplete: true };

    /// <summary>A clip that isn't there by now makes way for the screen, and is due again at the next start.</summary>
    public void PlayGameIntro()
    {
        if (currentIntro == null)
            return;
        if (!IsPreloaded() || onlineVideoPlayer is null or { isOnlineLoadError: true })
        {
            SkipGameIntro();
            return;
        }
        isPlaying = true;
        onlineVideoPlayer.Play();
        finishRoutine = StartRoutine(FinishGameIntro());
    }

    public void SkipGameIntro()
    {
        finishRoutine?.Stop();
        finishRoutine = null;
        End();
    }

    public GameIntroData? GetGameIntroDataAvaiable() => gameIntroDataConfig.listGameIntroData.Find(static clip => !Shown.GetIntroState(clip));

    protected override void OnCreate() => Latest<GameIntroController>.Value = this;

    private IEnumerator FinishGameIntro()
    {
        yield return Wait.Seconds(onlineVideoPlayer!.GetLength());
        End();
    }

    /// <summary>A clip that nobody looked at is due again at the next start.</summary>
    private void End()
    {
        if (isPlaying && World.Screen.HasFocus)
            Shown.SetIntroState(currentIntro!, 1);
        isPlaying = false;
        currentIntro = null;
        gameIntroContainer.SetActive(false);
        ShowOthers(true);
        MenuMusic.ins?.Play();
    }

    private void ShowOthers(bool isShown)
    {
        foreach (var other in objectsDisableWhenPlay)
            other.SetActive(isShown);
    }
}
