/*
 * Fills a scene with a camera, 40 translucent squares and a looping fountain of particles. Build
 * makes all of it once. From then on each Wanderer works out its sprite's place anew from the
 * scene's clock and its own Phase, so no error adds up between steps.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Sampler;

/// <summary>Every feature of the engine side by side: the place to look when something draws wrongly.</summary>
public sealed class SamplerScene : Scene
{
    public override void Build()
    {
        new SceneObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#170C2E"));
        for (var i = 0; i < 40; i++)
            AddSprite(i);
        AddFountain();
    }

    private static void AddSprite(int number)
    {
        var sprite = new SceneObject($"sprite {number}");
        sprite.Transform.UniformScale = 0.4f;
        sprite.Add<SpriteRenderer>(renderer =>
        {
            renderer.Sprite = Sprite.Square;
            // Blends from blue to red by number: sprite 0 has red 0 and blue 1, sprite 20 has 0.5
            // of both, sprite 39 has 0.975 and 0.025.
            renderer.Color = new Color(number / 40f, 0.5f, 1 - number / 40f, 0.8f);
        });
        // Sets neighbours one radian apart, so that they don't lie on top of each other.
        sprite.Add<Wanderer>(wanderer => wanderer.Phase = number);
    }

    private static void AddFountain()
    {
        var fountain = new SceneObject("fountain") { Transform = { LocalY = -4 } };
        fountain.Add<Particles>(particles =>
        {
            (particles.Burst, particles.Rate, particles.Duration, particles.Loop) = (20, 60, 2, true);
            (particles.Speed, particles.Spread, particles.Gravity) = (new Between(4, 7), 50, 6);
            (particles.Life, particles.Size, particles.SizeOverLife) = (new Between(1, 2), new Between(0.05f, 0.2f), [1, 1, 0]);
            (particles.StartColor, particles.OtherStartColor, particles.Glows) = (Color.Parse("#FFB726"), Color.Parse("#FF4F7B"), true);
            // The range lies on both sides of zero, so particles can turn either way.
            particles.Spin = new Between(-360, 360);
        });
    }

    /// <summary>Moves a sprite on a round way, so that one sees that time passes.</summary>
    private sealed class Wanderer : Component
    {
        public float Phase { get; set; }

        protected override void OnStep()
        {
            var angle = Phase + Clock.SinceSceneLoad;
            // The factor 1.3 makes height and width repeat at different times, so the path closes
            // only after ten turns of the angle (13 of the sine). It stays within 2.5 sideways and
            // 4 up and down.
            Transform.LocalPosition = new Vector3(MathF.Cos(angle) * 2.5f, MathF.Sin(angle * 1.3f) * 4, 0);
            Transform.LocalAngle = angle * 40;
        }
    }
}
