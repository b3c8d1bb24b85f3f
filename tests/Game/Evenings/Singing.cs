using Quadrille.Game.Modes.Meal;
using Quadrille.Tests.Game.People;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>What the player does in a play: most songs have all the attention, until the game waits for an answer.</summary>
internal sealed class Singing(Hands hands, Random random)
{
    private const double LongestPatience = 6;

    /// <summary>Seconds. Whoever eats well could stay at a meal for ever.</summary>
    private const double LongestAttention = 240;

    private GameController? play;
    private IPlayer[]? players;
    private double attention;
    private float lastChartTime;
    private double sinceMove;

    /// <summary>The player thinks of nothing but the song.</summary>
    public bool IsAbsorbed => attention > 0 && play != null && sinceMove < LongestPatience;

    public void Step(double seconds)
    {
        if (GameController.THIS != play)
            Begin();
        if (play == null)
            return;
        attention -= seconds;
        sinceMove = play.ChartTime == lastChartTime ? sinceMove + seconds : 0;
        lastChartTime = play.ChartTime;
        // Some plays wait for the player, who has to choose something or to sing on.
        if (sinceMove > 0.5 && random.Next(20) == 0)
            hands.Press(LaneKeys.Usual[random.Next(LaneKeys.Usual.Length)], random.NextDouble());
        if (play.gameState is GameState.PLAYING or GameState.PAUSE_TUTORIAL || play is FoodGameController { gameState: GameState.PREPARING })
            Array.ForEach(players ??= SitDown(play), static player => player.Step());
    }

    private void Begin()
    {
        play = GameController.THIS;
        players = null;
        attention = random.Next(4) > 0 ? LongestAttention : 0;
        sinceMove = 0;
    }

    private IPlayer[] SitDown(GameController play)
    {
        var skill = Skill.All[random.Next(Skill.All.Length)];
        // Some watch the song and touch nothing.
        return HumanPlay.PlayersOf(play, hands, random.Next(4) == 0 ? skill with { Forgets = 1 } : skill, random.Next());
    }
}
