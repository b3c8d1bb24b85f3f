using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>The player's health against the opponent's share, with both singers' icons on the border.</summary>
public class HealthBar : Component
{
    private const float MoveSeconds = 0.5f;

    public float currentHealth = 30;

    /// <summary>Full health of the play; the value of the scene serves until a play begins.</summary>
    public float MAX_HEALTH = 30;

    /// <summary>Shows the opponent's share.</summary>
    public Image fillImage = null!;

    /// <summary>Carries the icons; its value is the player's share.</summary>
    public Slider iconSlider = null!;
    public Image myIcon = null!;
    public Image opIcon = null!;
    public Text txtHealth = null!;

    /// <summary>The parts of the bar that take the singers' own colours.</summary>
    public Image? myHealthImage;
    public Image? opHealthImage;

    /// <summary>None for the game's common value: a bar that the player has switched off never wakes, and must give health all the same.</summary>
    private float? healthIncreaseRatio;

    /// <summary>Health has run out.</summary>
    public event Action? onDie;

    /// <summary>Gives the play that begins its full health and half of it to the player.</summary>
    public void Reset(MapData stage)
    {
        var full = GameController.THIS is { maxHealth: > 0 } play ? play.maxHealth
            : stage.maxHealth >= 1 ? stage.maxHealth : GameConstants.MAXHEL;
        MAX_HEALTH = full * BoostFlags.GetHealthRate();
        currentHealth = MAX_HEALTH / 2;
        UpdateBar();
    }

    public virtual void Increase(int count) => SetPlayerHealth(currentHealth + (healthIncreaseRatio ?? GameConstants.HINSAM) * count);

    /// <summary>Takes health, down to a floor; what is below it already stays. A negative amount gives some.</summary>
    public virtual void Decrease(float amount, int floor)
    {
        currentHealth = Math.Clamp(currentHealth - amount, Math.Min((int)currentHealth, floor), MAX_HEALTH);
        if (currentHealth <= 0)
            onDie?.Invoke();
        else
            UpdateBar();
    }

    public virtual void Decrease(float amount) => Decrease(amount, 0);

    public void SetPlayerHealth(float value)
    {
        currentHealth = Math.Clamp(value, 0, MAX_HEALTH);
        UpdateBar();
    }

    public void RefillFull() => SetPlayerHealth(MAX_HEALTH);

    /// <summary>Takes over the health of the bar whose place this one takes.</summary>
    public void Copy(HealthBar other)
    {
        currentHealth = other.currentHealth;
        MAX_HEALTH = other.MAX_HEALTH;
        UpdateBar();
    }

    public void ChangeHealthIncreaseRatio(float ratio) => healthIncreaseRatio = ratio;

    public void ResetHealthIncreaseRatio() => healthIncreaseRatio = null;

    /// <summary>Draws the present health, and the singers as they feel about it.</summary>
    public virtual void UpdateBar()
    {
        if (GameController.THIS is not { mapData: { } stage } play)
            return;
        var share = currentHealth / MAX_HEALTH;
        World.Tweens.Kill(this);
        fillImage.FillTo(1 - share, MoveSeconds).SetId(this);
        iconSlider.ValueTo(share, MoveSeconds).SetId(this);
        ShowIcon(myIcon, stage.myPlayer, isLosing: share <= 0.25f);
        ShowIcon(opIcon, stage.opPlayer, isLosing: share >= 0.75f);
        txtHealth.SetNumber((int)currentHealth);
        play.LoadCustomCharacterHealthBar(stage.myPlayer, stage.opPlayer);
    }

    protected static void ShowIcon(Image image, Character? singer, bool isLosing)
    {
        if (singer.IsAlive() && (isLosing ? singer.iconDie : singer.icon) is { } picture && image.Sprite != picture)
        {
            image.Sprite = picture;
            image.FitHeight();
        }
        // Without a picture it would be a white square.
        image.Object.SetActive(image.Sprite != null);
    }
}
