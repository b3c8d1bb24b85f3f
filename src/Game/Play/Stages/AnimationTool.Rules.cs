/*
 * Changes health, score and the damage rules of the running play from hook calls. Main health
 * passes through ScaleDamage, which applies the damage ratio to losses alone, and then through
 * ChangeHealth, which reaches the play only while the song is under way. A changed rule holds
 * until it is set again; the Reset hooks take the miss and wrong-press damage from the map at the
 * current difficulty.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>Health, the rules of health, and the score.</summary>
public partial class AnimationTool
{
    /// <param name="delta">For the singer on the player's usual side: whoever sings the other side gets the opposite.</param>
    [HookCall]
    public void ChangeBfHealth(float delta)
    {
        if (LevelController.ins is not { } level || level.IsIgnoreHealthChangeFromTool())
            return;
        // The sign turns before scaling, so that the damage ratio meets what is a loss for the
        // player: with swapped sides, 10 becomes -10 and is scaled, while -10 becomes a gain of 10
        // and is not.
        ChangeHealth(Play == null ? 0 : ScaleDamage(level.isSwapCharacter ? -delta : delta));
        if (PreGameOverController.Instance is { } blame)
            blame.gameOverReason = GameOverReason.NONE;
    }

    [HookCall]
    public void ChangeMainPlayerHealth(int delta) => ChangeMainPlayerHealth(delta, isWhole: true);

    [HookCall]
    public void ChangeMainPlayerHealth(float delta) => ChangeMainPlayerHealth(delta, isWhole: false);

    [HookCall]
    public void SetPlayerHealth2(int value) => PlayerHealth2.ins?.SetHP(value);

    [HookCall]
    public void ChangePlayerHealth2(int delta) => PlayerHealth2.ins?.Change(delta);

    [HookCall]
    public void ChangeHPReduceWhenMissNote(float damage)
    {
        // Negative damage is stored as 0.
        if (Play is { } play)
            play.damageReceivedWhenMissNote = Math.Max(damage, 0);
    }

    [HookCall]
    public void ResetHPReduceWhenMissNote()
    {
        if (Play is { } play)
            play.damageReceivedWhenMissNote = play.mapData!.GetMissDamage(LevelController.ins!.gameDifficultMode);
    }

    [HookCall]
    public void ChangeHPReduceWhenPressWrongNote(float damage)
    {
        if (Play is { } play)
            play.damageReceivedWhenPressWrongNote = damage;
    }

    [HookCall]
    public void ResetHPReduceWhenPressWrongNote()
    {
        if (Play is { } play)
            play.damageReceivedWhenPressWrongNote = play.mapData!.GetWrongPressDamage(LevelController.ins!.gameDifficultMode);
    }

    [HookCall]
    public void ChangeHealthIncreaseRatio(float ratio) => Play?.healthBar.ChangeHealthIncreaseRatio(ratio);

    [HookCall]
    public void ResetHealthIncreaseRatio() => Play?.healthBar.ResetHealthIncreaseRatio();

    [HookCall]
    public void ChangeHpBonusByLongNoteRatio(float ratio)
    {
        if (Play is { } play)
            play.hpBonusByLongNoteRatio = ratio;
    }

    [HookCall]
    public void ResetHpBonusByLongNoteRatio() => ChangeHpBonusByLongNoteRatio(GameConstants.defaultHpBonusByLongNoteRatio);

    [HookCall]
    public void ChangeMinHPRemainWhenEnemyDamage(int floor)
    {
        if (Stage is { } stage)
            stage.minHPRemainWhenEnemyDamage = floor;
    }

    [HookCall]
    public void AddGameScore(int points) => Play?.updateScore(Play.score + points);

    /// <summary>Multiplies the score.</summary>
    [HookCall]
    public void AddGameScore(float factor)
    {
        // The cast drops the fraction: 1001 points times 1.5 give 1501.
        if (Play is { } play)
            play.updateScore((int)(play.score * factor));
    }

    /// <summary>
    /// A loss reads Play without a check, so callers rule out a missing play first.
    /// </summary>
    private static float ScaleDamage(float delta) => delta < 0 ? delta * Play!.bfDamageReceivedRatio : delta;

    private static void ChangeMainPlayerHealth(float delta, bool isWhole)
    {
        if (Play == null || LevelController.ins!.IsIgnoreHealthChangeFromTool())
            return;
        var change = ScaleDamage(delta);
        // Cuts towards zero after scaling: -5 at a ratio of 1.5 is -7.5 and costs 7.
        ChangeHealth(isWhole ? MathF.Truncate(change) : change);
    }

    /// <summary>A clip that runs on behind the end of a song can't lose it any more.</summary>
    private static void ChangeHealth(float delta)
    {
        // DecreaseHP takes a loss as a positive number, so the sign turns: a delta of -5 is passed
        // as 5.
        if (Play is { IsSongUnderWay: true } play)
            play.DecreaseHP(-delta, floor: -1);
    }
}
