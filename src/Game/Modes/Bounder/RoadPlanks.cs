/*
 * Draws the seams across the road with one fixed set of child objects. They are made once, then
 * placed anew on every late step, after this object has moved along with the eye.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>The road travels with the eye, and its seams come towards it: so a short piece of road has no end.</summary>
public sealed class RoadPlanks : Component
{
    private const float PlankLength = 4;
    private const int Seams = 19;
    private const float Behind = 10;

    private readonly List<SceneObject> seams = [];

    public DepthView view = null!;
    public BounderGameManager manager = null!;

    protected override void OnCreate()
    {
        for (var i = 0; i < Seams; i++)
        {
            var seam = Object.Child("seam");
            seam.Transform.LocalRotation = new Vector3(90, 0, 0);
            seam.Add<SpriteRenderer>(static line =>
            {
                (line.Sprite, line.DrawSize) = (line.World.Content.GetSprite("bounder/road#band"), new Vector2(12.2f, 0.2f));
                (line.SortingLayer, line.Order, line.Color) = (-2, -1, PaperColors.Ink.WithAlpha(0.35f));
            });
            seams.Add(seam);
        }
    }

    protected override void OnLateStep()
    {
        var ball = view.Eye.Z + RoadArt.EyeBehind;
        Transform.LocalPosition = new Vector3(0, 0, ball - Behind);
        // Distance to the next multiple of PlankLength, so that seams keep their places while the
        // road moves under them: with ball - Behind at 13, 13 % 4 is 1, next is 3 and the first
        // seam lies at 16.
        var next = PlankLength - (ball - Behind) % PlankLength;
        for (var i = 0; i < seams.Count; i++)
            seams[i].Transform.LocalPosition = new Vector3(0, HopRoad.GroundHeight, next + i * PlankLength);
    }
}
