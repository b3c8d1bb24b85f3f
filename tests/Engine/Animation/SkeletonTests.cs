/*
 * Builds a two-part puppet from JSON and pictures, and checks how its skeleton draws and measures
 * it. The helper fills a draw list and reduces each drawn quad to its lowest y, which tells the
 * parts apart and so reveals their order. The same two checks are made again after the puppet has
 * moved and its arm is hidden.
 */
using System.Numerics;
using Quadrille.Engine;
using Quadrille.Tests.Engine.Content;

namespace Quadrille.Tests.Engine.Animation;

public class SkeletonTests
{
    /// <summary>A body with an arm behind it that reaches up; each part 100 pixels, one unit, wide.</summary>
    private const string Puppet = """
        { "name": "puppet", "components": [
            { "type": "Skeleton" },
            { "type": "Animator", "clips": [
                { "name": "Rest" },
                { "name": "Hide", "length": 1, "tracks": [ { "target": "body/arm", "field": "active", "keys": [[0, false]] } ] } ] } ],
          "children": [ { "name": "body", "components": [ { "type": "Bone", "sprite": "body", "rim": "body", "depth": 1 } ],
            "children": [ { "name": "arm", "position": [0, 3], "components": [ { "type": "Bone", "sprite": "arm", "rim": "arm" } ] } ] } ] }
        """;

    [Fact]
    public void APuppetIsOneFigureWithAllRimsBehindIt()
    {
        using var files = new TestContent();
        files.WritePicture("body.png", 100, 100);
        files.WritePicture("arm.png", 100, 200);
        files.Write("puppet.json", Puppet);
        var puppet = files.World.Content.GetTemplate("puppet")!.Copy();
        var skeleton = puppet.Need<Skeleton>();
        skeleton.Color = new Color(1, 0, 0, 0.5f);

        // Arm and body as rims, then the same as pictures.
        Assert.Equal([2, -0.5f, 2, -0.5f], DrawnBottoms(files.World));
        // The body spans -0.5 to 0.5. The arm is two units high around y = 3, so it spans 2 to 4.
        Assert.Equal(new Bounds(new(-0.5f, -0.5f), new(0.5f, 4)), skeleton.Bounds);

        puppet.Transform.Position = new Vector3(0, 1, 0);
        // The clip's key at time 0 switches the arm off, and that holds without a step of the
        // world in between. Only the body's rim and picture remain, one unit higher.
        puppet.Need<Animator>().SetTrigger("Hide");
        Assert.Equal([0.5f, 0.5f], DrawnBottoms(files.World));
        Assert.Equal(new Bounds(new(-0.5f, 0.5f), new(0.5f, 1.5f)), skeleton.Bounds);
        Faults.None(files.Lines);
    }

    private static float[] DrawnBottoms(World world)
    {
        var list = new DrawList();
        world.Drawing.Fill(list);
        var bottoms = new List<float>();
        for (var i = 0; i < list.VertexCount; i += 4)
        {
            // The skeleton's colour, half transparent, must reach rims and pictures alike.
            Assert.Equal(new Color(1, 0, 0, 0.5f).Pack(), list.Vertices[i].Color);
            bottoms.Add(list.Vertices[i].Position.Y);
        }
        return [.. bottoms];
    }
}
