/*
 * Puts the play's state on the screen and turns presses on its panels into calls on
 * GameController. listStartGame and isCleared carry the visibility: StartAnimation clears the
 * screen, EndAnimation brings it back, and ApplyHudVisibility goes through the parts by the
 * settings. ShowReplayScreen and ShowGameOverScreen first make the pause panel give way; the
 * buttons there pass through OneAnswer before an ad or a routine leads on to revival, game over,
 * replay or home. PlayHud.Build fills the fields, and OnCreate already needs them.
 */
using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>What a play shows beside the lanes: score line, bars, countdown and panels. It decides nothing about the play.</summary>
public class GameUI : Component
{
    private const float CountdownStepSeconds = 0.5f;

    public SceneObject gStartGameCountDown = null!;

    /// <summary>Figures of the countdown; the last is shown first.</summary>
    public SceneObject[] listCountDown = [];

    /// <summary>The revival screen on which the player chooses.</summary>
    public SceneObject gReplayScreen = null!;

    /// <summary>The revival screen that plays its ad by itself.</summary>
    public SceneObject gReplayAutoScreen = null!;
    public Text textInfo = null!;
    public SceneObject gButtonSkip = null!;
    public SceneObject? gButtonSkipTutorial;

    /// <summary>Everything that is shown during the play only.</summary>
    public List<SceneObject> listStartGame = [];
    public SceneObject? gGameOver;
    public SceneObject? buttonPause;
    public PauseGameUI pauseScreen = null!;

    private Routine? countdown;

    /// <summary>What the stage plays has the screen for itself.</summary>
    private bool isCleared;

    private GameController Play => GameController.THIS!;

    /// <summary>Writes the score line anew.</summary>
    public virtual void UpdateScoreInfo()
    {
        var level = LevelController.ins!;
        var song = level.GetCurrentSong();
        var speed = Play.GetSpeedRate();
        // When the game plays by itself, the line leaves out score, misses and accuracy. In both
        // texts the speed drops a trailing zero: a rate of 1.5 gives "×1.5", a rate of 1 gives
        // "×1".
        if (level.isBotPlay)
        {
            textInfo.SetText($"THE GAME PLAYS\n{song.singer} · {song.songName} · Speed ×{speed:0.#}");
            return;
        }
        textInfo.SetText(
            $"{song.singer} · {song.songName} · Speed ×{speed:0.#}\nScore {Play.score:#,##0} · Misses {Play.card.missCount} · Accuracy {Play.GetAccuracy():0.##} %");
    }

    public void StartGameCount()
    {
        // An older countdown ends first: two at once would switch the same figures against each
        // other and play the sounds twice.
        StopGameCount();
        countdown = StartRoutine(CountDownRoutine());
    }

    public void StopGameCount()
    {
        countdown?.Stop();
        gStartGameCountDown.SetActive(false);
    }

    /// <summary>Clears the screen for what the stage plays before or after the song.</summary>
    public void StartAnimation()
    {
        // From here on ApplyHudVisibility returns at once, so a setting changed meanwhile can't
        // bring the parts back over the stage's animation.
        isCleared = true;
        gButtonSkip.SetActive(true);
        textInfo.Object.SetActive(false);
        foreach (var part in listStartGame)
            part.SetActive(false);
        Play.HidePlayField();
    }

    /// <summary>Brings the play's screen back.</summary>
    public void EndAnimation()
    {
        // Has to come before ApplyHudVisibility, which does nothing while the flag is set.
        isCleared = false;
        gButtonSkip.SetActive(false);
        ApplyHudVisibility();
        Play.ShowPlayField();
    }

    public void HideSkipButton() => gButtonSkip.SetActive(false);

    /// <summary>The song goes on without further hints.</summary>
    public void SkipTutorial()
    {
        // The button leaves the list as well as the screen, or the next ApplyHudVisibility would
        // show it again.
        listStartGame.Remove(gButtonSkipTutorial!);
        gButtonSkipTutorial!.SetActive(false);
        Play.Object.Get<TutorialController>()?.Skip();
    }

    public void ApplySetting()
    {
        ApplyHudVisibility();
        FpsCounter.ins?.ShowFPS(SettingController.IsShowFPSStatus);
    }

    /// <summary>Puts another object into the place of one that is shown during the play.</summary>
    public void ReplaceStartObject(SceneObject old, SceneObject replacement)
    {
        var place = listStartGame.IndexOf(old);
        if (place >= 0)
            listStartGame[place] = replacement;
    }

    public void ShowGameOverScreen(Animator? stageAnimation)
    {
        pauseScreen.GiveWay();
        if (gGameOver == null)
        {
            Play.CheckAndShowRevivalPopup();
            return;
        }
        // The panel gets its animator or starting position before it is switched on. The stage's
        // own animation goes first; the player character's place counts only without one.
        var panel = gGameOver.Need<GameOverController>();
        if (stageAnimation != null)
        {
            panel.animator = stageAnimation;
            stageAnimation.Object.SetActive(true);
        }
        else if (Play.mapData!.myPlayer.IsAlive())
        {
            panel.charPosStart = Play.mapData.myPlayer.Transform.Position;
        }
        HideRevivalScreens();
        gGameOver.SetActive(true);
        foreach (var part in listStartGame)
        {
            if (part != textInfo.Object)
                part.SetActive(false);
        }
    }

    /// <summary>Shows the way back into the song that the play offers.</summary>
    public void ShowReplayScreen()
    {
        pauseScreen.GiveWay();
        // Read once, so that screen and flag go by the same offer. BreakByItself gets the
        // automatic screen, any other offer the one with a choice; only the two health offers use
        // up the free replay.
        var offer = Play.RevivalOffer;
        (offer == RevivalOffer.BreakByItself ? gReplayAutoScreen : gReplayScreen).SetActive(true);
        if (offer is RevivalOffer.HalfHealth or RevivalOffer.FullHealth)
            PlayerProgressPrefs.isFreeReplayUsed = true;
    }

    /// <summary>The revival screen's button: an ad buys full health.</summary>
    [HookCall]
    public void ShowAdsRewardToRevival()
    {
        // A second press does nothing while the first is being answered. OnNoRevivalAd takes the
        // answer back; after a watched or skipped ad the screen closes instead.
        if (gReplayScreen.GetOrAdd<OneAnswer>().TryGive())
            AdsManager.Instance.ShowRewardedAd(OnRevivalAdRewarded, OnNoRevivalAd, OnRevivalAdSkipped);
    }

    public void OnBtnReplayClick()
    {
        // Replay and home share the OneAnswer of the game-over panel: whichever is pressed first
        // shuts out the other.
        if (gGameOver!.GetOrAdd<OneAnswer>().TryGive())
            StartRoutine(ReplayRoutine());
    }

    public void OnBtnHomeClick()
    {
        if (gGameOver!.GetOrAdd<OneAnswer>().TryGive())
            StartRoutine(HomeRoutine());
    }

    protected override void OnCreate()
    {
        ApplyHudVisibility();
        Object.Add<BackKey>(key => (key.Pressed, key.Sound) = (pauseScreen.Open, ButtonSoundType.se_bt_ok));
    }

    protected override void OnStart()
    {
        if (gButtonSkipTutorial != null && TutorialController.IsWanted)
            listStartGame.Add(gButtonSkipTutorial);
        if (LevelController.ins!.Choice.IsFirstPlay)
            buttonPause?.SetActive(false);
    }

    protected virtual void ApplyHudVisibility()
    {
        if (isCleared)
            return;
        foreach (var part in listStartGame)
        {
            // A part with a MusicTimeBar goes by the song length setting, one with a HealthBar by
            // the HUD setting; a part with neither is shown whatever these two say.
            var isVisible = part.Get<MusicTimeBar>() == null || SettingController.IsShowSongLengthStatus;
            part.SetActive(isVisible && (part.Get<HealthBar>() == null || SettingController.IsShowHUD));
        }
        textInfo.Object.SetActive(SettingController.IsShowHUD && !Play.isTwoDuelistMode);
    }

    private IEnumerator CountDownRoutine()
    {
        gStartGameCountDown.SetActive(true);
        // Each step waits half a second first. With PlayHud's four figures, step 4 shows index 3
        // with "intro1" at 0.5 s and step 1 shows index 0 with "intro4" at 2 s. Step 0 matches no
        // index: the figures vanish and "intro5" plays at 2.5 s.
        for (var step = 4; step >= 0; step--)
        {
            yield return Wait.Seconds(CountdownStepSeconds);
            ShowCountDownStep(step);
        }
        gStartGameCountDown.SetActive(false);
    }

    private void ShowCountDownStep(int step)
    {
        for (var i = 0; i < listCountDown.Length; i++)
            listCountDown[i].SetActive(i == step - 1);
        AudioManager2.Instance.PlaySFX("intro" + (5 - step));
    }

    private void HideRevivalScreens()
    {
        gReplayAutoScreen.SetActive(false);
        gReplayScreen.SetActive(false);
    }

    private void OnRevivalAdRewarded()
    {
        HideRevivalScreens();
        Play.Revival(halfHealth: false);
        AudioManager2.Instance.StopBGM();
    }

    /// <summary>The revival screen stays: the player can try again, or give up.</summary>
    private void OnNoRevivalAd()
    {
        gReplayScreen.GetOrAdd<OneAnswer>().TakeBack();
        CommonPopup.ins?.Show("NOT YET", BreakOffer.NoneNow, "OK", static () => CommonPopup.ins?.Hide());
    }

    private void OnRevivalAdSkipped()
    {
        HideRevivalScreens();
        Play.gameOver();
    }

    private IEnumerator ReplayRoutine()
    {
        gGameOver?.Need<GameOverController>().animator?.SetTrigger("Confirm");
        // Called at once, while the level itself starts anew a second later, which leaves the
        // "Confirm" animation time to be seen.
        Play.StartLoadNextLevel();
        yield return Wait.Seconds(1);
        Play.ReplayLevel();
    }

    private IEnumerator HomeRoutine()
    {
        gGameOver?.Need<GameOverController>().animator?.SetTrigger("Confirm");
        yield return Wait.Seconds(1);
        Play.GoToHome();
    }
}
