/*
 * Turns key presses into movements of the one singer found at start. Each step reads the mode
 * first, then handles pressed lanes, then released ones, so a mode key pressed together with an
 * arrow already counts for that arrow.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>Tries out the movements of the singer in its scene: the arrows are the lanes, 0 lets it hold notes, 1 sing them and 2 miss them.</summary>
public sealed class TestCharacterController : Component
{
    /// <summary>
    /// The position in this array is the lane number: Left is 0 and Right is 3.
    /// </summary>
    private static readonly Key[] lanes = [Key.Left, Key.Down, Key.Up, Key.Right];

    private Character? targetCharacter;
    private Mode mode;

    private enum Mode
    {
        Hold,
        Sing,
        Miss,
    }

    protected override void OnStart() => targetCharacter = World.Find<Character>();

    protected override void OnStep()
    {
        if (!targetCharacter.IsAlive())
            return;
        ReadMode();
        for (var lane = 0; lane < lanes.Length; lane++)
        {
            if (World.Input.WasPressed(lanes[lane]))
                PressLane(targetCharacter, lane);
        }
        for (var lane = 0; lane < lanes.Length; lane++)
        {
            // A press starts a long note only in Hold mode, so a release ends one only in that
            // mode.
            if (World.Input.WasReleased(lanes[lane]) && mode == Mode.Hold)
                targetCharacter.SingLongEnd(lane);
        }
    }

    private void ReadMode()
    {
        if (World.Input.WasPressed(Key.D0))
            mode = Mode.Hold;
        if (World.Input.WasPressed(Key.D1))
            mode = Mode.Sing;
        if (World.Input.WasPressed(Key.D2))
            mode = Mode.Miss;
    }

    private void PressLane(Character singer, int lane)
    {
        if (mode == Mode.Sing)
            singer.Sing(lane);
        else if (mode == Mode.Miss)
            singer.MissNote(lane);
        else
            singer.SingLongStart(lane);
        // The first press adds the beat and gives it the singer; later presses find it and add
        // nothing. At 100 bpm a beat lasts 0.6 seconds.
        if (Object.Get<BPMTick>() == null)
            Object.Add<BPMTick>(static beat => beat.bpm = 100).Add(singer.Object);
    }
}
