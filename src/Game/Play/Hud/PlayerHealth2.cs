using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>A second health that a stage can bring along: whole points that only the stage itself takes and gives.</summary>
public sealed class PlayerHealth2 : Component
{
    public int maxHealth = 20;
    public int currentHealth = 20;

    /// <summary>What the stage does while the points lie in a range.</summary>
    public PlayerHealthChange[] listHealthChangeTrigger = [];
    public Text? txtCurrentHealth;

    public static PlayerHealth2? ins => Latest<PlayerHealth2>.Value;

    public void SetHP(int value)
    {
        if (GameController.THIS is not { gameState: GameState.PLAYING } play)
            return;
        currentHealth = Math.Clamp(value, 0, maxHealth);
        RefreshHealthView();
        if (currentHealth < 1)
            play.PreGameOver();
    }

    public void Change(int delta) => SetHP(currentHealth + delta);

    /// <summary>After a revival; works at any time.</summary>
    public void RecoverFull()
    {
        currentHealth = maxHealth;
        RefreshHealthView();
    }

    protected override void OnStart()
    {
        Latest<PlayerHealth2>.Value = this;
        RefreshHealthView();
    }

    private void RefreshHealthView()
    {
        foreach (var change in listHealthChangeTrigger)
        {
            if (currentHealth >= change.minHealth && currentHealth <= change.maxHealth)
                change.animationTrigger?.Trigger();
        }
        // Shows how many points may still be lost: with the last one the play is over.
        txtCurrentHealth?.SetNumber(currentHealth - 1);
    }
}

/// <summary>A range of points, both ends included, and what it sets off.</summary>
public sealed class PlayerHealthChange : ICopied
{
    public int minHealth;
    public int maxHealth;
    public DoTrigger? animationTrigger;
}
