using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Boosts;

/// <summary>A star that comes like a note and changes its lane on the beat. Caught on the line, it flies to its place and helps.</summary>
public sealed class LuckyStarItem : LuckyItem, ITick
{
    private const float FarthestPlace = 10;
    private const float FlightSeconds = 0.5f;

    /// <summary>World units that a star takes at its place.</summary>
    private const float StarWidth = 1.25f;

    /// <summary>Factor on the speed of the notes.</summary>
    public float speedRate = 1;

    /// <summary>Beats from one change of lane to the next.</summary>
    public int numBpmChangeLane = 2;

    /// <summary>World units a second.</summary>
    public float speedChangeLane = 3;

    /// <summary>World height at which it enters; with rising notes, depth.</summary>
    public float defaultPosY = 7;

    private int currentLane;
    private int beatCount;
    private float targetPosX;
    private Vector2 velocity;

    /// <summary>In landscape two players may share the lanes; there it keeps the one it has.</summary>
    private static bool KeepsLane => World.Current.Screen.Orientation == ScreenOrientation.Landscape;

    /// <summary>Where it helps: beside a star that was taken along, if there is one.</summary>
    private static Vector2 Place => Play.LuckyStarPlace - new Vector2(BoostFlags.LuckyStar ? StarWidth : 0, 0);

    public override void Init(LuckyItemInfo info)
    {
        base.Init(info);
        World.Tweens.Kill(this);
        (beatCount, currentLane) = (0, World.Random.Next(GameController.LaneCount));
        var way = Play.isNoteDownToUp ? 1 : -1;
        velocity = new Vector2(0, way * Play.boxSpeed * speedRate);
        Transform.UniformScale = 1;
        Transform.Position = new Vector3(LaneX(currentLane), -way * defaultPosY, 0);
        Play.musicController.Add(Object);
    }

    public void Tick(int bpm)
    {
        if (!IsStarted || KeepsLane || ++beatCount < numBpmChangeLane)
            return;
        beatCount = 0;
        ChangeLane();
    }

    protected override void OnCaught() => World.Tweens.Sequence(this)
        .Append(Transform.MoveTo(new Vector3(Place, 0), FlightSeconds))
        .Join(Transform.ScaleTo(0.5f, FlightSeconds))
        .OnDone(Pulse);

    protected override void OnStep()
    {
        if (!IsStarted || !Play.isPlaying())
            return;
        Transform.Position += new Vector3(velocity * Clock.Delta, 0);
        if ((Transform.X - targetPosX) * velocity.X >= 0)
            velocity.X = 0;
        if (Transform.Y * velocity.Y > 0 && MathF.Abs(Transform.Y) > FarthestPlace)
            End();
    }

    private static float LaneX(int lane) => Play.GetDefaultBoxPos(false, false)[lane].Transform.X;

    private void ChangeLane()
    {
        var step = currentLane switch { 0 => 1, GameController.LaneCount - 1 => -1, _ => World.Random.Next(2) * 2 - 1 };
        currentLane += step;
        velocity.X = step * speedChangeLane;
        targetPosX = LaneX(currentLane);
    }
}
