using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>What the player sees of the ball and where they see it from: the eye rides along behind it.</summary>
public sealed class BallPicture : Component
{
    public const float Radius = 0.7f;

    /// <summary>Seconds between two dots of the trail.</summary>
    private const float DotSeconds = 0.035f;
    private const float Squash = 0.012f;

    /// <summary>Degrees a second.</summary>
    private const float Spin = 100;

    private readonly Queue<Vector3> trail = new();
    private float nextDot;
    private float songTime;

    public BounderGameManager manager = null!;
    public SceneObject ball = null!;

    /// <summary>Lies below the ball and shows where it will come down.</summary>
    public SpriteRenderer shadow = null!;

    /// <summary>Where the ball has been, the oldest first.</summary>
    public SpriteRenderer[] dots = [];

    /// <summary>After all that moves the ball.</summary>
    protected override void OnLateStep()
    {
        if (manager.Road is not { } road)
            return;
        var play = manager.gameController;
        // The song goes on between two steps of the play, and so does what is seen.
        songTime = play.isPlaying() ? Math.Clamp((float)play.musicController.GetChartTime(), play.ChartTime, play.ChartTime + 0.01f) : play.ChartTime;
        var place = manager.player.PlaceAt(songTime);
        if (manager.player.isMoving || !play.isPlaying() && play.gameState is not (GameState.GAME_OVER or GameState.PRE_GAME_OVER))
            manager.view.Eye = new Vector3(0, RoadArt.EyeHeight, place.Z - RoadArt.EyeBehind);
        manager.levelGenerator.Show(songTime, manager.view.Eye.Z + RoadArt.EyeBehind);
        ShowBall(place);
        ShowTrail(place);
    }

    private void ShowBall(Vector3 place)
    {
        var velocity = manager.player.Velocity;
        var stretch = Math.Clamp(1 + (MathF.Abs(velocity.Y) - MathF.Abs(velocity.X)) * Squash, 0.9f, 1.12f);
        ball.Transform.LocalPosition = place + new Vector3(0, Radius, 0);
        ball.Transform.LocalScale = new Vector3(1 / stretch, stretch, 1);
        // It rolls as it goes across, and never quite rests.
        ball.Children[0].Transform.LocalAngle = -place.X / Radius * (180 / MathF.PI) - songTime * Spin;
        shadow.Transform.LocalPosition = place with { Y = 0.02f + manager.Road!.HeightBelow(place, manager.player.Board, songTime) };
        shadow.Alpha = Math.Clamp(0.55f - place.Y * 0.08f, 0, 0.55f);
        shadow.Object.SetActive(place.Y >= 0);
    }

    private void ShowTrail(Vector3 place)
    {
        if (!manager.player.isMoving)
            trail.Clear();
        else if (songTime >= nextDot || songTime < nextDot - 1)
        {
            nextDot = songTime + DotSeconds;
            if (trail.Count == dots.Length)
                trail.Dequeue();
            trail.Enqueue(place + new Vector3(0, Radius, 0));
        }
        var number = dots.Length - trail.Count;
        for (var i = 0; i < number; i++)
            dots[i].Alpha = 0;
        foreach (var old in trail)
        {
            dots[number].Transform.LocalPosition = old;
            dots[number].Alpha = (number + 2f) / (dots.Length + 1);
            number++;
        }
    }
}
