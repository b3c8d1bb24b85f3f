using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>All singers side by side, rehearsing: the place to look at a new one.</summary>
public sealed class SingersScene : Scene
{
    private const int Columns = 3;

    private static readonly string[] Ids =
    [
        "default-bf", "default-gf", "default-op", "bf", "marlow", "Gruntel", "bf-drum", "bf-kite", "gf-firefly", "gf-puppet", "op-moth", "op-twins",
    ];

    public override IEnumerable<string> Needs => Ids.Select(PathOf);

    public override void Build()
    {
        new SceneObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#5B4B8A"));
        for (var i = 0; i < Ids.Length; i++)
            AddSinger(Ids[i], new Vector3((i % Columns - 1) * 2.1f, 3.2f - i / Columns * 2.8f, 0));
    }

    private static string PathOf(string id) => $"characters/{id}/character";

    private static void AddSinger(string id, Vector3 feet)
    {
        var place = new SceneObject(id) { Transform = { LocalPosition = feet, UniformScale = 0.55f } };
        World.Current.Content.GetTemplate(PathOf(id))?.Copy(place);
        place.Add<Rehearsal>();
    }

    /// <summary>Goes through notes, holds and misses at 120 beats a minute.</summary>
    private sealed class Rehearsal : Component
    {
        private static readonly string[] Program =
        [
            "Idle", "Idle", "Sing0", "Sing1", "Sing2", "Sing3", "Idle", "Idle",
            "SingLongStart0", "Idle", "SingLongEnd0", "Idle", "SingLongStart2", "Idle", "SingLongEnd2", "MissNote1", "Idle", "Hey", "Idle", "Idle",
        ];

        private int beat;

        protected override void OnStep()
        {
            if (Clock.SinceSceneLoad < beat * 0.5f)
                return;
            Object.GetInChildren<Animator>()?.SetTrigger(Program[beat % Program.Length]);
            beat++;
        }
    }
}
