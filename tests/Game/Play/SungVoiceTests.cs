using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>When the song's voice breaks off over missed notes, and when it comes back.</summary>
public sealed class SungVoiceTests
{
    /// <summary>Two notes together at 3659 ms, then one each at 4024, 4207 and 4390; at 5488 the other side sings.</summary>
    /// <param name="presses">Moment in ms and lane of each.</param>
    /// <param name="silence">From when to when the voice can't be heard, in ms.</param>
    [Theory]
    [InlineData("", "3779-5488")]
    [InlineData("3659:0 3659:2 4024:0 4207:2 4390:3", "")]
    [InlineData("3659:0 4024:0 4207:2 4390:3", "")]
    [InlineData("3659:0 3659:2 4024:0 4390:3", "4327-4390")]
    [InlineData("3659:0 3659:2 4024:0 4310:3", "")]
    [InlineData("3659:0 3659:2 4024:0 4360:2 4390:3", "4327-4360")]
    [InlineData("3659:0 3659:2 4024:0 4120:3 4207:2 4390:3", "4120-4207")]
    [InlineData("3659:0 3659:2 4024:0 4207:2", "4510-5488")]
    public void OnlyWhatIsMissedIsNotSung(string presses, string silence)
    {
        using var game = new GameDriver { FrameSeconds = 0.004 };
        var play = game.Play("escapement", difficulty: GameDifficulty.hard);
        var hand = new Hand(game.World, play, presses);
        var voice = game.World.FindAll<AudioSource>().Single(static source => source.Object.Name == "voices");
        var turns = new List<double>();
        while (play.ChartTime < 6)
        {
            hand.Feed(game.FrameSeconds);
            game.Run(game.FrameSeconds);
            if (voice.Volume == 0 != (turns.Count % 2 == 1))
                turns.Add((play.ChartTime - play.GetNoteTimeOffset()) * 1000);
        }
        var expected = silence.Split('-', StringSplitOptions.RemoveEmptyEntries).Select(double.Parse);
        Assert.Equal(expected, turns, static (wanted, heard) => Math.Abs(wanted - heard) < 12);
    }

    private sealed class Hand : ScriptedHand
    {
        public Hand(World world, GameController play, string presses) : base(world, play)
        {
            foreach (var press in presses.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                var (ms, lane) = (double.Parse(press[..^2]), press[^1] - '0');
                var place = play.mainCamera.WorldToScreen(play.GetPressPoint(lane, isUpper: false));
                var moment = ms / 1000 + play.GetNoteTimeOffset();
                Add(moment, now => new Finger(lane, FingerPhase.Began, place, now));
                Add(moment + 0.03, now => new Finger(lane, FingerPhase.Ended, place, now));
            }
            Sort();
        }
    }
}
