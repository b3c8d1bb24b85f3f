using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Weeks;

/// <summary>The curtain before a stage: it closes from both sides and hides whatever is being changed behind it.</summary>
public sealed class Curtain : Component
{
    private const string Pictures = "pictures/stalls";
    private const float Seconds = 0.3f;
    private const float FoldWidth = 120 / 135f;

    /// <summary>Keeps the stage from shining through between two folds.</summary>
    private const float Overlap = 0.03f;

    /// <summary>Folds of one half: enough for the widest screen.</summary>
    private const int Folds = 13;
    private const float Top = 6;

    private readonly Transform[] folds = new Transform[2 * Folds];
    private Tween motion;

    /// <summary>0 hides the stage, 1 shows all of it.</summary>
    private float openness = 1;

    public bool IsClosed => openness <= 0;

    public void Open() => MoveTo(1);

    public void Close() => MoveTo(0);

    protected override void OnCreate()
    {
        for (var i = 0; i < folds.Length; i++)
            folds[i] = MakeFold(i % Folds, i < Folds ? 1 : -1);
        Draw(openness);
    }

    private void MoveTo(float end)
    {
        motion.Kill();
        motion = World.Tweens.Value(this, openness, end, Seconds * Math.Abs(end - openness), Draw).SetEase(Ease.InOutQuad);
    }

    /// <summary>The folds gather at the edges of the screen.</summary>
    private void Draw(float value)
    {
        openness = value;
        var edge = World.Screen.Aspect * (Camera.Main?.OrthographicSize ?? 0);
        for (var i = 0; i < folds.Length; i++)
        {
            var x = float.Lerp(i % Folds * FoldWidth, Math.Max(edge, i % Folds * FoldWidth), openness) + FoldWidth / 2;
            folds[i].LocalX = i < Folds ? x : -x;
            folds[i].Object.SetActive(openness < 1);
        }
    }

    private Transform MakeFold(int place, int side)
    {
        var fold = new SceneObject("fold", Object) { Transform = { LocalPosition = new Vector3(0, FairNight.FloorY, 0), LocalScale = new Vector3(side, 1, 1) } };
        var height = Top - FairNight.FloorY;
        Add(fold, "fold", height / 2, place).DrawSize = new Vector2(FoldWidth + Overlap, height);
        Add(fold, "fringe", 0.1f, place);
        return fold.Transform;
    }

    private SpriteRenderer Add(SceneObject fold, string name, float y, int place) =>
        new SceneObject(name, fold) { Transform = { LocalPosition = new Vector3(0, y, 0) } }.Add<SpriteRenderer>(picture =>
            (picture.Sprite, picture.Order) = (World.Content.GetSprite($"{Pictures}#{name}"), DrawingOrders.Splash - place));
}
