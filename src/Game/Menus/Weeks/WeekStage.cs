using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Weeks;

/// <summary>The stage of a story week behind the menu, its singers moving to the menu's tune. It changes behind a curtain.</summary>
public sealed class WeekStage : Component, ITick
{
    /// <summary>How dark the world is behind a menu, before a stage, and before one that is locked.</summary>
    private const float MenuShade = 0.62f;
    private const float OpenShade = 0;
    private const float LockedShade = 0.66f;
    private const float FadeSeconds = 0.3f;

    private readonly List<ITick> dancers = [];
    private Curtain curtain = null!;
    private SpriteRenderer shade = null!;
    private SceneObject? stage;
    private Song? shown;
    private Routine? change;

    /// <summary>Brings the stage of a song in; the latest call wins.</summary>
    public void Show(Song song, bool isLocked)
    {
        change?.Stop();
        change = StartRoutine(Change(song, isLocked ? LockedShade : OpenShade));
    }

    /// <summary>Leaves the fair as the other menus show it.</summary>
    public void Clear()
    {
        change?.Stop();
        Strike();
        curtain.Open();
        shade.FadeTo(MenuShade, FadeSeconds);
    }

    public void Tick(int bpm)
    {
        foreach (var dancer in dancers)
            dancer.Tick(bpm);
    }

    protected override void OnCreate()
    {
        curtain = new SceneObject("curtain", Object).Add<Curtain>();
        shade = new SceneObject("shade", Object).Add<SpriteRenderer>(static veil => (veil.Sprite, veil.DrawSize, veil.Color, veil.Order) =
            (Sprite.Square, new Vector2(24), PaperColors.DeepNight.WithAlpha(MenuShade), DrawingOrders.LaneShade));
        MenuMusic.ins?.Add(Object);
    }

    private IEnumerator Change(Song song, float darkness)
    {
        if (GameContent.StagePath(song) is var path && (shown == null || path != GameContent.StagePath(shown)))
        {
            curtain.Close();
            var files = World.Content.LoadAhead([path]);
            while (!curtain.IsClosed || !files.IsDone)
                yield return null;
            Strike();
            SetUp(song);
        }
        shade.FadeTo(darkness, FadeSeconds);
        curtain.Open();
    }

    private void SetUp(Song song)
    {
        shown = song;
        stage = GameContent.MakeSilentStage(song)?.Object;
        if (stage == null)
            return;
        stage.SetParent(Object, keepWorldPlace: false);
        stage.CollectInChildren(dancers);
    }

    private void Strike()
    {
        dancers.Clear();
        stage.OrNone()?.Destroy();
        (stage, shown) = (null, null);
    }
}
