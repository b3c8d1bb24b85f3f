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
    }

    private static void AddSprite(int number)
    {
        var sprite = new SceneObject($"sprite {number}");
        sprite.Transform.UniformScale = 0.4f;
        sprite.Add<SpriteRenderer>(renderer =>
        {
            renderer.Sprite = Sprite.Square;
            renderer.Color = new Color(number / 40f, 0.5f, 1 - number / 40f, 0.8f);
        });
        sprite.Add<Wanderer>(wanderer => wanderer.Phase = number);
    }

    /// <summary>Moves a sprite on a round way, so that one sees that time passes.</summary>
    private sealed class Wanderer : Component
    {
        public float Phase { get; set; }

        protected override void OnStep()
        {
            var angle = Phase + Clock.SinceSceneLoad;
            Transform.LocalPosition = new Vector3(MathF.Cos(angle) * 2.5f, MathF.Sin(angle * 1.3f) * 4, 0);
            Transform.LocalAngle = angle * 40;
        }
    }
}
