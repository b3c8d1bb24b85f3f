using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>What hits, misses and wrong taps do to score, combo and health.</summary>
public partial class GameController
{
    public const int SCORE_TOUCHED_PERFECT = 3;
    public const int SCORE_TOUCHED_GOOD = 2;
    public const int SCORE_TOUCHED_COOL = 1;

    public readonly ScoreCard card = new();

    public float bfDamageReceivedRatio;
    public float minTimeBetweenTwoNote;
    public float minTimeBetweenTwoSpecialNote;
    public float maxHealth;

    /// <summary>None for as much as the note is long.</summary>
    public float? damageReceivedWhenMissNote;
    public float damageReceivedWhenPressWrongNote;
    public float hpBonusByLongNoteRatio = 1;

    /// <summary>Seconds since the last hit or change of view.</summary>
    public float timeSinceTruePress;

    /// <summary>Song time before which no miss takes health.</summary>
    public float undyingUntilTime;

    /// <summary>For trying things out: no miss takes health, in this play and in all that follow.</summary>
    public static bool notDie
    {
        get => World.Current.State<Undying>().IsOn;
        set => World.Current.State<Undying>().IsOn = value;
    }

    public int score => card.score;

    public int combo => card.combo;

    public virtual bool GivesHealthForHolds => true;

    /// <summary>Some modes keep the player's health from the stage, and a lit lucky star promises that nothing takes any.</summary>
    private static bool IsHurtByOpponent => !LevelController.ins!.IsIgnoreHealthChangeFromTool() && LuckyItemManager.ins?.IsNotLoseHpWhenMissNote() != true;

    /// <summary>First consequence of every hit.</summary>
    public virtual void TruePressButton(bool isOpponent)
    {
        musicController.musicPlayer.SetVolume(isVoice: true, 1);
        if (!isOpponent)
            World.Services.Haptics.Play(HapticPulse.Medium);
        timeSinceTruePress = 0;
    }

    /// <summary>The player's hits give health; the opponent's singing takes some, down to the stage's limit.</summary>
    public virtual void HandleTouchSuccessNote(BoxBase note)
    {
        if (!note.isOpponent)
            healthBar.Increase(1);
        else if (IsHurtByOpponent && mapData!.enemyDamage > 0 && healthBar.currentHealth > mapData.minHPRemainWhenEnemyDamage)
            healthBar.Decrease(mapData.enemyDamage * bfDamageReceivedRatio, mapData.minHPRemainWhenEnemyDamage);
    }

    public virtual void OnTouchedBox(BoxBase note) => onTouchBox?.Invoke(note);

    /// <summary>The touch of a note is over: the player's bring their points, and held ones some health.</summary>
    public virtual void HandleEndTouchSuccessNote(BoxBase note)
    {
        if (note.isOpponent)
            return;
        AddScore(note.calculateScore());
        var lengths = BoxBase.calculateLength(note.holdLength) - 1;
        if (note.IsLongNote() && lengths > 0 && GivesHealthForHolds)
            healthBar.Decrease(-(int)(hpBonusByLongNoteRatio * lengths), mapData!.minHPRemainWhenEnemyDamage);
    }

    public int GetScoreTouchedBonus(TouchRating rating) => rating switch
    {
        TouchRating.PERFECT => card.combo + SCORE_TOUCHED_PERFECT - 1,
        TouchRating.GOOD => SCORE_TOUCHED_GOOD,
        TouchRating.COOL => SCORE_TOUCHED_COOL,
        _ => 0,
    };

    /// <summary>Adds the points of a hit, and what a lucky item makes of them.</summary>
    public void AddScore(int points) => updateScore(card.score + (int)(points * (LuckyItemManager.ins?.GetScoreBoost() ?? 1)));

    public virtual void updateScore(int newScore)
    {
        if (LevelController.ins!.isBotPlay)
            return;
        card.SetScore(newScore);
        gameUI.UpdateScoreInfo();
    }

    public virtual void MissNote(int lane, int damage)
    {
        if (PreGameOverController.Instance is { } blame)
            blame.gameOverReason = GameOverReason.MISS_NOTE;
        HandleMiss(lane, damage);
    }

    public virtual void HandleMissNote(BoxBase note) { }

    public virtual void MissPressButton(int lane, bool isDownToUp)
    {
        PlayTouchAnim(lane, isDownToUp);
        if (BoostFlags.GhostTap || LuckyItemManager.ins?.IsNotLoseHpWhenTouchWrong() == true || TextGameController.ins?.IsBeingTyped == true)
            return;
        musicController.musicPlayer.SetVolume(isVoice: true, 0);
        HandleMiss(lane, (int)damageReceivedWhenPressWrongNote);
        if (PreGameOverController.Instance is not { } blame)
            return;
        blame.wrongTouchedLane = lane;
        blame.gameOverReason = GameOverReason.WRONG_NOTE;
    }

    /// <summary>What a missed note and a wrong tap have in common.</summary>
    public virtual void HandleMiss(int lane, int damage)
    {
        DecreaseHP(damage, 0);
        mapData!.myPlayer.OrNone()?.MissNote(lane);
        if (HasLanes)
            laneGround.ShowMiss(lane);
        card.CountMiss();
        gameUI.UpdateScoreInfo();
        onMissOrWrongTapBox?.Invoke(null);
    }

    /// <summary>Takes health unless something protects it; a negative damage gives some.</summary>
    public void DecreaseHP(float damage, int floor)
    {
        if (damage > 0 && (notDie || IsUnDying() || LuckyItemManager.ins?.IsNotLoseHpWhenMissNote() == true))
            return;
        healthBar.Decrease(damage, floor);
        if (damage > 0)
            LuckyItemManager.ins?.GenerateLuckyItem(LuckyItemType.LuckyStar);
    }

    public virtual bool IsUnDying() => ChartTime < undyingUntilTime;

    public float GetAccuracy() => card.Accuracy;

    public int GetTopPercent() => card.TopPercent;

    public float GetPerfectPercent() => card.PerfectPercent;

    public int GetScoreBonusBySpeed() => (int)Math.Max(0, boxSpeed - baseBoxSpeed);

    public int GetScoreBonusByGameSpeed() => (int)((gameSpeed - 1) * 10);

    /// <summary>A note has left the play field.</summary>
    public void countBoxPass(bool isPlayerNote)
    {
        if (isPlayerNote)
            card.CountPassedNote();
    }

    private sealed class Undying
    {
        public bool IsOn;
    }
}
