/*
 * Sets up the characters of three roles in columns and lets them act without input. The ids come
 * from the game's character lists, and PathOf turns them into paths both for Needs and for
 * AddSinger, so what is asked for and what is used agree. A Rehearsal on each singer then sends
 * animator triggers by the time since the scene was loaded.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>The whole cast, rehearsing, a column for each role: the place to look at a new singer.</summary>
public sealed class SingersScene : Scene
{
    private static readonly string[] Roles = ["opponents", "girlfriends", "boyfriends"];

    public override IEnumerable<string> Needs => Roles.SelectMany(IdsOf).Select(PathOf);

    public override void Build()
    {
        new SceneObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#5B4B8A"));
        for (var column = 0; column < Roles.Length; column++)
        {
            // Each column starts at the top again: its singers stand at 3.4, 1.25, -0.9 and so on.
            var height = 3.4f;
            foreach (var id in IdsOf(Roles[column]))
            {
                AddSinger(id, new Vector3((column - 1) * 2.1f, height, 0));
                height -= 2.15f;
            }
        }
    }

    /// <summary>
    /// An entry must have an id, since it becomes both the path and the object's name.
    /// </summary>
    private static IEnumerable<string> IdsOf(string role) => GameContent.GetCharacters(role).characterResources.Select(static singer => singer.id!);

    private static string PathOf(string id) => $"characters/{id}/character";

    private static void AddSinger(string id, Vector3 feet)
    {
        var place = new SceneObject(id) { Transform = { LocalPosition = feet, UniformScale = 0.5f } };
        World.Current.Content.GetTemplate(PathOf(id))?.Copy(place);
        place.Add<Rehearsal>();
    }

    /// <summary>Goes through notes, holds and misses at 120 beats a minute.</summary>
    private sealed class Rehearsal : Component
    {
        /// <summary>
        /// Twenty entries at half a second each make a round of ten seconds.
        /// </summary>
        private static readonly string[] Program =
        [
            "Idle", "Idle", "Sing0", "Sing1", "Sing2", "Sing3", "Idle", "Idle",
            "SingLongStart0", "Idle", "SingLongEnd0", "Idle", "SingLongStart2", "Idle", "SingLongEnd2", "MissNote1", "Idle", "Hey", "Idle", "Idle",
        ];

        private int beat;

        protected override void OnStep()
        {
            // Sends at most one trigger a step; as all singers count from the same load time, they
            // keep together.
            if (Clock.SinceSceneLoad < beat * 0.5f)
                return;
            Object.GetInChildren<Animator>()?.SetTrigger(Program[beat % Program.Length]);
            beat++;
        }
    }
}
