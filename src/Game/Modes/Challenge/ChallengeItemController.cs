/*
 * Turns one ready-built stall into the picture of a RoadPlace. RoadPaper wires up the parts
 * beforehand, and RoadLevel calls Show with a place. Show sets position, size, colours, lock and
 * windows anew, so nothing it sets lingers from the place shown before.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Challenge;

/// <summary>A stall of the road: one node, with a window for each of its goals.</summary>
public sealed class ChallengeItemController : Component
{
    public RoadWay way = null!;

    /// <summary>Everything but the way.</summary>
    public UiRect stall = null!;
    public RoundBox body = null!;
    public Image awning = null!;
    public Image stripes = null!;

    /// <summary>From the narrow one to the one over two windows.</summary>
    public Sprite[] awnings = [];
    public Sprite[] stripesOfAwnings = [];
    public ChallengeAchievementItemController[] windows = [];

    /// <summary>Covers a locked stall and takes its touches.</summary>
    public SceneObject lockObject = null!;

    internal void Show(RoadPlace place, ChallengeController road)
    {
        var size = RoadPaper.SizeOf(place);
        var middle = (place.Middle - 0.5f) * RoadPaper.RoadWidth;
        way.Show(place);
        // The centre hangs half a height under the row's top, lower by the way if one leads here:
        // a stall 266 high with a way sits at -133 - 96 = -229, its top edge at -96.
        stall.Place(new(0.5f, 1), new(middle, -size.Y / 2 - (place.From == null ? 0 : RoadPaper.WayHeight)), size);
        ShowAwning(place, size.X);
        body.Color = place.IsLocked ? PaperColors.Grey : PaperColors.Paper;
        lockObject.SetActive(place.IsLocked);
        var share = (size.X - 36) / place.Goals.Length;
        for (var i = 0; i < windows.Length; i++)
        {
            var isThere = i < place.Goals.Length;
            windows[i].Object.SetActive(isThere);
            if (!isThere)
                continue;
            // The right inset is negative because both sides are measured from the stall's left
            // edge. At a width of 1012 with two goals, share is 488 and the second window runs
            // from 506 to 994.
            windows[i].Object.Rect.Stretch(Vector2.Zero, new(0, 1), 18 + i * share, 18, -18 - (i + 1) * share, RoadPaper.RoofHeight);
            windows[i].Show(place, i, road, RoadPaper.IsNarrow(size.X / place.Goals.Length));
        }
    }

    private void ShowAwning(RoadPlace place, float width)
    {
        var kind = RoadPaper.AwningFor(width);
        (awning.Sprite, stripes.Sprite) = (awnings[kind], stripesOfAwnings[kind]);
        awning.Color = place.IsLocked ? PaperColors.Grey : Color.White;
        stripes.Color = place.IsLocked ? PaperColors.Mauve : place.IsPassed ? PaperColors.Amber : PaperColors.Rose;
    }
}
