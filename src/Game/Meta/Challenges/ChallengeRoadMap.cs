using Quadrille.Engine;

namespace Quadrille.Game.Meta.Challenges;

/// <summary>The road of challenges. Its nodes carry state, so each running game has its own.</summary>
public sealed class ChallengeRoadMap
{
    public BaseChallenge start = ChallengeCatalogue.Make();

    public static ChallengeRoadMap Instance => World.Current.State<ChallengeRoadMap>();

    public BaseChallenge StartChallenge => start;
}
