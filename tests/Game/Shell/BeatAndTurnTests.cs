/*
 * Checks how components that pulse, shake, turn, follow or show film move their objects over time.
 * Each test makes its World first, because the scene objects made after it name no world and join
 * the current one. Time passes only through World.Step, which Run calls with a fixed frame length,
 * so the outcome hangs on frame counts and not on the real clock.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Shell;

public sealed class BeatAndTurnTests
{
    [Fact]
    public void AnObjectHiddenInTheMiddleOfABeatComesBackAtItsOwnSize()
    {
        using var world = new World(new WorldOptions { FaultsThrow = true });
        var icon = new SceneObject("icon") { Transform = { LocalScale = new Vector3(2, 2, 1) } };
        var pulse = icon.Add<ImageScaleTick>(static pulse => pulse.scale = new Vector2(3));
        pulse.Tick(120);
        Run(world, 0.4);
        // The beat must be under way here, with X grown from 2 past 2.5, or the last check would
        // pass without any beat.
        Assert.True(icon.Transform.LocalScale.X > 2.5f);
        icon.SetActive(false);
        icon.SetActive(true);
        Run(world, 2);
        Assert.Equal(new Vector3(2, 2, 1), icon.Transform.LocalScale);
    }

    [Fact]
    public void ABeatKeepsTheSizeThatAnObjectWasGivenAfterItsMaking()
    {
        using var world = new World(new WorldOptions { FaultsThrow = true });
        var pulse = new SceneObject("icon").Add<ImageScaleTick>(static pulse => pulse.scale = new Vector2(3));
        pulse.Transform.UniformScale = 2;
        // Time passes after the size has changed but before the first Tick. A beat that went back
        // to the size noted at Add would fail here.
        Run(world, 0.1);
        pulse.Tick(120);
        Run(world, 2);
        Assert.Equal(new Vector3(2), pulse.Transform.LocalScale);
    }

    [Theory]
    [InlineData(0.5, 0)]
    [InlineData(1.1, null)]
    public void AShakenCameraComesBackToItsPlace(double seconds, int? next)
    {
        using var world = new World(new WorldOptions { FaultsThrow = true });
        var camera = new SceneObject("camera") { Transform = { LocalPosition = new Vector3(1, 2, 0) } }.Add<Camera>();
        var shake = new SceneObject("shake").Add<CameraShake>();
        shake.Shake(1);
        Run(world, 0.3);
        Assert.NotEqual(new Vector3(1, 2, 0), camera.Transform.LocalPosition);
        Run(world, seconds - 0.3);
        // With 0, a shake of 1 is cut short at 0.5 s; with null there is no second call and it
        // runs out before 1.1 s. Both must end exactly on the old place.
        if (next is { } duration)
            shake.Shake(duration);
        Run(world, 0.1);
        Assert.Equal(new Vector3(1, 2, 0), camera.Transform.LocalPosition);
    }

    [Fact]
    public void AFilmStaysInThePictureWhereverTheCameraGoes()
    {
        using var world = new World(new WorldOptions { FaultsThrow = true, ScreenWidth = 1080, ScreenHeight = 1920 });
        var camera = new SceneObject("camera").Add<Camera>();
        var film = new SceneObject("film").Add<VideoPlayer>();
        film.Object.Add<AutoSetMainCamera>(holder => holder.videoPlayer = film);
        foreach (var (x, angle, halfHeight) in new[] { (0f, 0f, 5.69f), (4, 0, 2), (-3, 30, 8) })
        {
            (camera.Transform.X, camera.Transform.Rotation, camera.OrthographicSize) = (x, angle, halfHeight);
            world.Step(0.02);
            // The middle of the field's right edge must land on the right border at half height,
            // 1920 / 2 = 960, however the camera is shifted, turned or zoomed.
            var edge = camera.WorldToScreen(film.Transform.ToWorld(new Vector2(Camera.HalfFieldWidth, 0)));
            Assert.Equal(1080, edge.X, 0.1f);
            Assert.Equal(960, edge.Y, 0.1f);
        }
    }

    [Fact]
    public void EachTurnFiresTheTriggerAndAnUnreadableTextChangesNothing()
    {
        using var world = new World(new WorldOptions { FaultsThrow = true });
        var turning = new SceneObject("wheel").Add<ObjectAnimation>();
        var counter = new SceneObject("counter").Add<Counter>();
        turning.SetLogicTrigger(counter.Object.Add<LogicTrigger>(trigger => trigger.OnTrigger.Add(counter.Count)));
        turning.RotateObjectByValue("0,0,45:1:3");
        Run(world, 1.5);
        // This text has two parts where the first has three, and it comes between turns. The count
        // still reaches 3, and the angle ends at 45, not at 3 × 45 = 135.
        turning.RotateObject("0,0,90:0.5");
        Run(world, 2);
        Assert.Equal(3, counter.Times);
        Assert.Equal(45, turning.Transform.LocalAngle, 0.01);
    }

    /// <summary>Fast and slow screens see the same way.</summary>
    [Fact]
    public void AFollowerTrailsAlikeInFramesOfAnyLength()
    {
        var places = new List<float>();
        foreach (var framesASecond in new[] { 20, 240 })
        {
            using var world = new World(new WorldOptions { FaultsThrow = true });
            var target = new SceneObject("target");
            var follower = new SceneObject("follower") { Transform = { X = 1 } };
            follower.Add<CameraFollow>(follow => follow.target = target.Transform);
            // The target moves only after the follower was added, so the distance kept is 1 - 0 =
            // 1 and the follower ends at 11. Measured after the move it would be 1 - 10 = -9, and
            // the follower would stay at 1.
            target.Transform.X = 10;
            Run(world, 0.5, framesASecond);
            places.Add(follower.Transform.X);
            Run(world, 5, framesASecond);
            Assert.Equal(11, follower.Transform.X, 0.01);
        }
        Assert.InRange(places[0], 3, 10);
        Assert.Equal(places[0], places[1], 0.05);
    }

    private static void Run(World world, double seconds, int framesASecond = 60)
    {
        // A part of a frame counts as a whole one: 0.5 s makes 10 steps at 20 frames a second and
        // 120 at 240.
        for (var frame = 0; frame < seconds * framesASecond; frame++)
            world.Step(1.0 / framesASecond);
    }

    private sealed class Counter : Component
    {
        public int Times { get; private set; }

        public void Count() => Times++;
    }
}
