using System.Numerics;
using Quadrille.Engine;
using Quadrille.Game.Modes.Bounder;
using Quadrille.Tests.Game.Play;

namespace Quadrille.Tests.Game.Modes.Bounder;

/// <summary>Drags the mouse to each board, often beside its middle, and rests for a while.</summary>
internal sealed class DraggingHand : ScriptedHand
{
    private const float RestBegins = 20;
    private const float RestEnds = 44;

    public DraggingHand(World world, BounderGameController play) : base(world, play)
    {
        var road = play.manager.Road!;
        Drag(0.01f, 0);
        // Far to the left there is seldom a board.
        Drag(RestBegins, -Steering.Reach);
        for (var board = 1; board < road.Count && road[board].Note != null; board++)
        {
            var time = road.MeetingTime(board);
            var error = board % 7 == 3 ? 2.5f : board * 7919 % 241 / 150f - 0.8f;
            if (time is < RestBegins or > RestEnds)
                Drag(time - 0.1713f, road.PlaceOf(board, time).X + error);
        }
    }

    /// <param name="x">Across the road.</param>
    private void Drag(float songTime, float x)
    {
        // 87.5 units of a page that is 1080 wide are one of the road.
        var pixels = new Vector2(
            World.Screen.Width / 2f + x / SettingController.PlayerSensitivity * 87.5f * World.Screen.Width / 1080, 200 + songTime % 7 * 40);
        Add(songTime, now => new Finger(0, FingerPhase.Moved, pixels, now));
    }
}
