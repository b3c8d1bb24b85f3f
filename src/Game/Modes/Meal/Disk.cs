using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Meal;

/// <summary>A dish on the table: closed over a song, open while it is sung, and then with a food on it.</summary>
public sealed class Disk : Component, ITick
{
    private const float HopSeconds = 0.09f;

    /// <summary>The lid.</summary>
    public SceneObject diskUp = null!;
    public SpriteRenderer sprFood = null!;

    /// <summary>This dish's own copy.</summary>
    public Song song = new();
    public Food? food;

    /// <summary>What the food gives to whoever eats it.</summary>
    public int health;

    public Action<Disk>? onClick;

    private Vector3 foodLocalPosition;

    public bool isOpen => !diskUp.ActiveSelf;

    public bool hasFood => sprFood.Object.ActiveSelf;

    public bool canOpen => !hasFood && !isOpen;

    public void OpenAnim()
    {
        diskUp.SetActive(false);
        AudioManager2.Instance.PlaySFX("confirmMenu");
    }

    public void ShowFood()
    {
        sprFood.Sprite = food?.foodImage;
        sprFood.Object.SetActive(true);
        foodLocalPosition = sprFood.Transform.LocalPosition;
    }

    public void OnClick() => onClick?.Invoke(this);

    /// <summary>The song under the lid can hardly wait. While another one is sung it keeps still.</summary>
    public void Tick(int bpm)
    {
        if (isOpen || GameController.THIS is { gameState: GameState.PLAYING })
            return;
        var lid = diskUp.Transform;
        World.Tweens.Kill(lid);
        lid.LocalMoveYTo(0.1f, HopSeconds).OnDone(() => lid.LocalMoveYTo(0, HopSeconds));
    }

    /// <summary>The lid goes back on, and the food's picture to its place.</summary>
    public void Close()
    {
        diskUp.SetActive(true);
        sprFood.Object.SetActive(false);
        sprFood.Transform.LocalPosition = foodLocalPosition;
        sprFood.Transform.UniformScale = 1;
    }
}
