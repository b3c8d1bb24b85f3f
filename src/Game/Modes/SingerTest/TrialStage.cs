using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>The small stage on which one singer is tried out, with a metronome beside it and, for the first test, bars to sing on.</summary>
public sealed class TrialStage : Component
{
    public const string Pictures = "booth/sheet";

    /// <summary>Where the singer's feet are.</summary>
    private const float FloorY = 0.27f;

    /// <summary>Singers are alone here and have room to be seen.</summary>
    private const float SingerScale = 1.36f;

    /// <summary>The floor goes on past the widest window, and so does the soft end of its stretched picture.</summary>
    private const float StripWidth = 600;

    /// <summary>Folds on each side of the middle one. Below the hem of the outer curtain they are seen in a wide window, too.</summary>
    private const int SideFolds = 12;

    /// <summary>A wide window shows a little more of the fringe than was drawn, before the outer curtain begins.</summary>
    private const float ToCurtain = 1.06f;

    private const float StrikeSeconds = 0.35f;

    private readonly SpriteRenderer[] glows = new SpriteRenderer[GameController.LaneCount];

    /// <summary>Wants to hear the beat.</summary>
    public SceneObject metronome = null!;

    public static TrialStage Build(SceneObject background) => new SceneObject("booth", background).Add<TrialStage>();

    /// <summary>A stage of which only the rules count.</summary>
    public MapData MakeStage(TextScoreBonusEffect popup) => Object.Child("stage").Add<MapData>(stage =>
        (stage.textScoreBonusEffect, stage.listTick, stage.isShowOpNote) = (popup, [metronome], false));

    public void Place(Character singer)
    {
        singer.Object.SetParent(Object, keepWorldPlace: false);
        singer.Transform.LocalScale = new Vector3(SingerScale, SingerScale, 1);
        singer.SetPosition(new Vector3(Transform.ToWorld(new Vector2(0, FloorY)), 0));
        singer.Object.SetActive(true);
    }

    /// <summary>Lets a bar light up.</summary>
    public void Strike(int lane)
    {
        if (glows[lane] is not { } glow)
            return;
        World.Tweens.Kill(glow);
        glow.Alpha = 0.6f;
        glow.FadeTo(0, StrikeSeconds);
    }

    /// <summary>Lays the bars over the lanes.</summary>
    /// <param name="ground">Stands on the tap line, from which the bars are measured.</param>
    public void AddBars(SceneObject ground, float[] laneCenters)
    {
        Add(ground, "rails", Vector2.Zero, 28, 0.6f);
        for (var lane = 0; lane < laneCenters.Length; lane++)
        {
            Add(ground, $"bar{lane}", new Vector2(laneCenters[lane], 0), 30, 0.8f);
            glows[lane] = Add(ground, $"glow{lane}", new Vector2(laneCenters[lane], 0), 31, 0.4f);
            glows[lane].Alpha = 0;
        }
    }

    protected override void OnCreate()
    {
        for (var x = -SideFolds; x <= SideFolds; x++)
            Add(Object, "curtain", new Vector2(x * 1.28f, 0.35f), -50, 0.5f).Transform.LocalScale *= new Vector3(1, 1.3f, 1);
        Add(Object, "floor", new Vector2(0, 0.25f), -46, 0.5f, StripWidth);
        Add(Object, "boards", new Vector2(0, 0.2f), -45, 0.25f);
        Add(Object, "fringe", new Vector2(0, 0.36f), -44, 0.8f, ToCurtain);
        Add(Object, "edge", new Vector2(0, 0.25f), -43, 1, StripWidth);
        Add(Object, "cone", new Vector2(0, 0.25f), -42, 0.4f);
        Add(Object, "spot", new Vector2(0, 0.25f), -41, 0.5f);
        metronome = Add(Object, "metronome", new Vector2(2.38f, 0.2f), 14, 1).Object;
        metronome.Transform.UniformScale = 0.46f;
        metronome.Add<Metronome>(beat => beat.arm = Add(metronome, "arm", new Vector2(0, 0.25f), 15, 1).Transform);
        Object.Add<WaitingRings>();
    }

    /// <inheritdoc cref="Scenery.Add"/>
    public static SpriteRenderer Add(SceneObject parent, string name, Vector2 place, int order, float drawnScale, float width = 1) =>
        Scenery.Add(parent, $"{Pictures}#{name}", place, order, drawnScale, width);
}
