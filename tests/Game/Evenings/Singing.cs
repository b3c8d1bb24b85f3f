using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>What the player does in a play: most songs have all the attention, until the game waits for an answer.</summary>
internal sealed class Singing(World world, Hands hands, Random random)
{
    private const double LongestPatience = 6;

    private readonly LaneReader reader = new(hands, random);
    private GameController? play;
    private bool isFond;
    private float lastChartTime;
    private double sinceMove;

    /// <summary>The player thinks of nothing but the song.</summary>
    public bool IsAbsorbed => isFond && play != null && sinceMove < LongestPatience;

    public void Step(double seconds)
    {
        if (GameController.THIS != play)
            Begin();
        if (play == null)
            return;
        sinceMove = play.ChartTime == lastChartTime ? sinceMove + seconds : 0;
        lastChartTime = play.ChartTime;
        // Some plays wait for the player, who has to choose something or to sing on.
        if (sinceMove > 0.5 && random.Next(20) == 0)
            hands.Press(LaneReader.Keys[random.Next(LaneReader.Keys.Length)], random.NextDouble());
        if (!play.isPlaying())
            return;
        if (play.defaulBoxPos.Length > 0)
            reader.Step(play);
        else if (random.Next(20) == 0)
            hands.Touch(SomePlace(), SomePlace(), random.NextDouble());
    }

    private void Begin()
    {
        play = GameController.THIS;
        isFond = random.Next(4) > 0;
        sinceMove = 0;
        reader.Begin();
    }

    private Vector2 SomePlace() => new Vector2(random.NextSingle(), random.NextSingle()) * world.Screen.Size;
}
