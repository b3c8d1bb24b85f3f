using Quadrille.Engine;

namespace Quadrille.Game.Modes.Challenge;

/// <summary>One level of the road: up to four stalls side by side, and the way that leads down to them.</summary>
public sealed class RoadLevel : Component
{
    public ChallengeItemController[] stalls = [];

    internal void Show(List<RoadPlace> level, ChallengeController road)
    {
        for (var i = 0; i < stalls.Length; i++)
        {
            var isThere = i < level.Count;
            stalls[i].Object.SetActive(isThere);
            if (isThere)
                stalls[i].Show(level[i], road);
        }
    }
}
