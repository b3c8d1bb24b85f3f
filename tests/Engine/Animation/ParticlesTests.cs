/*
 * Follows a particle template from its burst to the last fading particle by counting what the
 * world draws, then plays it again. The content folder and the draw list are shared by the test
 * and its counting helper.
 */
using Quadrille.Engine;
using Quadrille.Tests.Engine.Content;

namespace Quadrille.Tests.Engine.Animation;

public sealed class ParticlesTests : IDisposable
{
    private readonly TestContent files = new();
    private readonly DrawList list = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void ABurstFliesFallsAndFadesAndTheRateFollows()
    {
        files.Write("spark.json", """
            { "name": "spark", "scale": [1, -1], "components": [ { "type": "Particles",
              "burst": 5, "rate": 10, "duration": 0.5, "life": [0.8, 1], "speed": 0, "gravity": 2, "startColor": "#FF0000", "otherStartColor": "#FFFFFF" } ],
              "children": [ { "name": "middle", "children": [ { "name": "smoke", "components": [ { "type": "Particles", "burst": 3, "life": 1, "playOnEnable": false } ] } ] } ] }
            """);
        var particles = files.World.Content.GetTemplate("spark")!.Copy().Need<Particles>();
        Assert.Equal(5, CountDrawn());
        // The rate adds 0.45 × 10 = 4.5, so 4 whole particles join the 5, none of which ends
        // before 0.8 seconds.
        files.World.Step(0.45);
        Assert.Equal(9, CountDrawn());
        // Upside down, they fall up.
        Assert.True(particles.Bounds.Max.Y > 0.8f);
        files.World.Step(0.1);
        Assert.False(particles.IsPlaying);
        // Longer than the longest life, 1, so even the latest particle is gone.
        files.World.Step(1);
        Assert.Equal(0, CountDrawn());

        particles.Play();
        // Play also reaches the smoke two levels down, past a child without particles: 5 + 3.
        Assert.Equal(8, CountDrawn());
        Faults.None(files.Lines);
    }

    private int CountDrawn()
    {
        files.World.Drawing.Fill(list);
        // Each particle is drawn as four vertices.
        return list.VertexCount / 4;
    }
}
