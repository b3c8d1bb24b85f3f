using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Scenes;

/// <summary>The curtain before a stage: it closes from both sides and hides whatever is being changed behind it. On a wide screen it frames the stage.</summary>
public sealed class Curtain : Component
{
    public const string Pictures = "pictures/stalls";
    private const float Seconds = 0.3f;
    private const float FoldWidth = 120 / 135f;

    /// <summary>Keeps the stage from shining through between two folds.</summary>
    private const float Overlap = 0.03f;

    /// <summary>Folds of one half: enough for the widest window.</summary>
    private const int Folds = 14;
    private const float FullWidth = Folds * FoldWidth;

    /// <summary>So far beyond the upper edge of every screen that the soft end of the stretched fold isn't seen.</summary>
    private const float Top = 9;

    /// <summary>How far from the middle every stage is painted.</summary>
    private const float StageHalfWidth = 4.2f;

    /// <summary>The light on the curtain while the stage is shown.</summary>
    private static readonly Color Dimmed = new(0.52f, 0.46f, 0.6f);

    private readonly SpriteRenderer[] folds = new SpriteRenderer[2 * Folds];
    private readonly SpriteRenderer[] fringes = new SpriteRenderer[2 * Folds];
    private Tween motion;

    /// <summary>Distance of both halves from the middle.</summary>
    private float opening = FullWidth;

    /// <summary>True to find the stage shown from the beginning; otherwise the curtain is put away at first.</summary>
    public bool BeginsOpen { get; set; }

    /// <summary>True to hang past the ground to the lower edge of the screen.</summary>
    public bool IsFullLength { get; set; }

    public bool IsClosed => opening <= 0;

    private float ScreenHalfWidth => World.Screen.Aspect * (Camera.Main?.OrthographicSize ?? 0);

    /// <summary>The window may show more than the stage. How much more, only the window knows.</summary>
    private bool IsWide => ScreenHalfWidth > StageHalfWidth;

    /// <summary>Shows the stage.</summary>
    public void Open() => MoveTo(StageHalfWidth);

    public void Close() => MoveTo(0);

    /// <summary>Opens until nothing of the curtain is seen, however wide the window is.</summary>
    public void PutAway() => MoveTo(FullWidth);

    protected override void OnCreate()
    {
        if (BeginsOpen)
            opening = StageHalfWidth;
        for (var i = 0; i < folds.Length; i++)
        {
            folds[i] = Add("fold", i % Folds);
            fringes[i] = Add("fringe", i % Folds);
        }
    }

    protected override void OnEnable()
    {
        World.Screen.Resized += Draw;
        Draw();
    }

    protected override void OnDisable() => World.Screen.Resized -= Draw;

    private void MoveTo(float end)
    {
        motion.Kill();
        motion = World.Tweens.Value(this, IsWide ? opening : Math.Min(opening, ScreenHalfWidth), end, Seconds, Draw).SetEase(Ease.InOutQuad);
    }

    private void Draw(float value)
    {
        opening = value;
        Draw();
    }

    /// <summary>The folds draw closer the farther it is open. Where it stays beside the stage it hangs down to the ground.</summary>
    private void Draw()
    {
        var spacing = FoldWidth * (1 - opening / FullWidth);
        var light = Color.Lerp(Color.White, Dimmed, Math.Min(1, opening / StageHalfWidth));
        var bottom = IsFullLength || IsWide ? -Top : FairNight.FloorY;
        for (var i = 0; i < folds.Length; i++)
        {
            var side = i < Folds ? 1 : -1;
            var x = (opening + i % Folds * spacing + FoldWidth / 2) * side;
            folds[i].Enabled = fringes[i].Enabled = opening < FullWidth;
            folds[i].Color = light;
            folds[i].FlipX = side > 0;
            folds[i].DrawSize = new Vector2(FoldWidth + Overlap, Top - bottom);
            folds[i].Transform.LocalPosition = new Vector3(x, (Top + bottom) / 2, 0);
            fringes[i].Transform.LocalPosition = new Vector3(x, bottom + 0.1f, 0);
        }
    }

    private SpriteRenderer Add(string name, int place) => new SceneObject(name, Object).Add<SpriteRenderer>(picture =>
        (picture.Sprite, picture.Order) = (World.Content.GetSprite($"{Pictures}#{name}"), DrawingOrders.Splash - place));
}
