using System.Numerics;
using Quadrille.Engine;
using Quadrille.Tests.Game.People;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>What the player does in a play: most songs have all the attention, until the game waits for an answer.</summary>
internal sealed class Singing(World world, Hands hands, Random random)
{
    private const double LongestPatience = 6;

    private GameController? play;
    private LanePlayer? player;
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
            hands.Press(LaneKeys.Usual[random.Next(LaneKeys.Usual.Length)], random.NextDouble());
        if (!play.isPlaying())
            return;
        if (play.defaulBoxPos.Length > 0)
            player!.Step();
        else if (random.Next(20) == 0)
            hands.Touch(SomePlace(), SomePlace(), random.NextDouble());
    }

    private void Begin()
    {
        play = GameController.THIS;
        isFond = random.Next(4) > 0;
        sinceMove = 0;
        var skill = Skill.All[random.Next(Skill.All.Length)];
        // Some watch the song and touch nothing.
        var person = new Person(random.Next(4) == 0 ? skill with { Forgets = 1 } : skill, random.Next());
        player = play == null ? null : new LanePlayer(person, hands, play, LaneKeys.Usual);
    }

    private Vector2 SomePlace() => new Vector2(random.NextSingle(), random.NextSingle()) * world.Screen.Size;
}
