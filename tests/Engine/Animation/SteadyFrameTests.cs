/*
 * Runs one object that combines sprites, frames, particles and animator clips, and measures
 * whether stepping and drawing it allocates. Everything is loaded, copied and created before the
 * measured action, so that the action holds nothing but steps and fills.
 */
using Quadrille.Engine;
using Quadrille.Tests.Engine.Content;

namespace Quadrille.Tests.Engine.Animation;

public class SteadyFrameTests
{
    [Fact]
    public void NothingThatMovesAllocatesOnItsWay()
    {
        using var files = new TestContent();
        files.WritePicture("a.png", 4, 4);
        files.WritePicture("b.png", 4, 4);
        // Clip A lasts 0.1 seconds, about six steps, so the change to B falls within the measured
        // run. At 200 a second and a life of 0.2, about 40 particles are alive at a time, with new
        // ones replacing old ones throughout.
        files.Write("show.json", """
            { "name": "show", "components": [
                { "type": "SpriteRenderer" },
                { "type": "FrameAnimation", "frames": ["a", "b"], "framesPerSecond": 30 },
                { "type": "Particles", "rate": 200, "life": 0.2, "loop": true },
                { "type": "Animator", "clips": [
                  { "name": "A", "length": 0.1, "next": "B", "tracks": [
                      { "field": "x", "keys": [[0, 0], [0.1, 1, "outBack"]] }, { "field": "alpha", "keys": [[0, 0], [0.1, 1]] } ] },
                  { "name": "B", "length": 0.1, "next": "A", "speed": "Pace", "tracks": [ { "field": "sprite", "keys": [[0, "a"], [0.05, "b"]] } ],
                    "events": [ { "time": 0, "call": "Nobody" } ] } ] } ] }
            """);
        files.World.Content.GetTemplate("show")!.Copy();
        // One list serves all frames; a new one for each would itself allocate.
        var list = new DrawList();
        Allocation.AssertEndsFor(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                files.World.Step(1 / 60.0);
                files.World.Drawing.Fill(list);
            }
        });
    }
}
