/*
 * Puts the challenge road on a menu page: a controller on its own object gets the road map, the
 * level template, the scrolling list and the goal detail.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Challenge;

/// <summary>The road of challenges through the fair at night.</summary>
public sealed class ChallengeScene : MenuScene
{
    public override IEnumerable<string> Needs => [.. base.Needs, PromiseTicket.Signs, Ticket.Pictures];

    protected override void Fill(SceneObject page)
    {
        var controller = new SceneObject("challenge").Add<ChallengeController>();
        controller.challengeRoadMap = ChallengeRoadMap.Instance;
        controller.levelPrefab = RoadPaper.BuildLevel();
        controller.scrollContainer = PaperControls.List(page, spacing: 0);
        controller.scrollContainer.Rect.Fill(0, 0, 0, HeaderHeight);
        controller.scrollContainer.Padding = 16;
        AddHeader(page, "CHALLENGE", controller.Hide);
        // Built last, so that its shade lies over the list and the header.
        controller.challengeAchievementDetail = GoalPaper.Build(page);
    }
}
