/*
 * Checks each singer in the content folder against what a play needs: triggers, clips, icons and
 * four sung directions that can be told apart. Both tests take their ids from the folder names,
 * build a world of their own on the real content and work on a copy of the singer's template.
 */
using Quadrille.Engine;
using Quadrille.Game;

namespace Quadrille.Tests.Content;

public sealed class CharacterTests
{
    /// <summary>What a play may ask of any singer; a digit stands for a lane.</summary>
    private static readonly string[] NeededTriggers =
        ["Idle", .. new[] { "Sing", "SingLongStart", "SingLongEnd", "MissNote" }.SelectMany(name => Enumerable.Range(0, 4).Select(lane => $"{name}{lane}"))];

    /// <summary>
    /// A new folder is tested without being entered anywhere; the ordinal order keeps the cases in
    /// the same sequence on every system.
    /// </summary>
    public static TheoryData<string> Ids =>
        [.. Directory.GetDirectories(Path.Combine(ContentFolder.Path, "characters")).Select(folder => Path.GetFileName(folder)).Order(StringComparer.Ordinal)];

    [Theory]
    [MemberData(nameof(Ids))]
    public void ASingerHasEveryClipThatAPlayAsksFor(string id)
    {
        using var world = new World(new WorldOptions { ContentFolder = ContentFolder.Path });
        GameSetup.Prepare(world);
        var character = world.Content.GetTemplate($"characters/{id}/character")!.Copy().Need<Character>();
        var animator = character.animator!;
        var clips = animator.Clips.Select(clip => clip.Name).ToList();

        Assert.All(NeededTriggers, trigger => Assert.True(animator.HasParameter(trigger), $"{trigger} starts nothing."));
        // An empty Next means that no clip follows. What remains after Except are names of
        // followers that the animator doesn't have.
        Assert.Empty(animator.Clips.Select(clip => clip.Next).Where(next => next.Length > 0).Except(clips));
        Assert.Empty(character.singLongClip.Append(character.idleClip!).Except(clips));
        Assert.True(character is { icon: not null, iconDie: not null });
    }

    /// <summary>Told by where everything is when the note has just been sung: pictures, or the bones of a puppet.</summary>
    [Theory]
    [MemberData(nameof(Ids))]
    public void TheSungDirectionsLookDifferent(string id)
    {
        using var world = new World(new WorldOptions { ContentFolder = ContentFolder.Path });
        var singer = world.Content.GetTemplate($"characters/{id}/character")!.Copy();
        // Lazy: the lanes are sung one after another in the same world while Distinct counts
        // below. A look joins the rounded angle and the picture's corner of each part, so a
        // difference in one part is enough.
        var looks = Enumerable.Range(0, 4).Select(lane =>
        {
            singer.Get<Animator>()!.SetTrigger($"Sing{lane}");
            world.Step(0.1f);
            return string.Join(' ', Parts(singer).Select(part => $"{part.Transform.LocalAngle:0} {part.Get<IPictured>()?.Sprite?.UvMin}"));
        });
        Assert.Equal(4, looks.Distinct().Count());
    }

    /// <summary>
    /// Parent first, then the children in depth, so that the same part has the same position in
    /// each look.
    /// </summary>
    private static IEnumerable<SceneObject> Parts(SceneObject whole) => whole.Children.SelectMany(Parts).Prepend(whole);
}
