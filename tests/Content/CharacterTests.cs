using System.Text.Json;
using Quadrille.Engine;

namespace Quadrille.Tests.Content;

public sealed class CharacterTests
{
    /// <summary>What a play may ask of any singer; a digit stands for a lane.</summary>
    private static readonly string[] NeededClips =
        ["Idle", .. new[] { "Sing", "SingLongStart", "SingLongEnd", "MissNote" }.SelectMany(name => Enumerable.Range(0, 4).Select(lane => $"{name}{lane}"))];

    public static TheoryData<string> Ids =>
        [.. Directory.GetDirectories(Path.Combine(ContentFolder.Path, "characters")).Select(folder => Path.GetFileName(folder)).Order(StringComparer.Ordinal)];

    [Theory]
    [MemberData(nameof(Ids))]
    public void ASingerHasEveryClipAndPictureThatItNames(string id)
    {
        using var template = JsonDocument.Parse(File.ReadAllText(Path.Combine(ContentFolder.Path, "characters", id, "character.json")));
        var components = template.RootElement.GetProperty("components").EnumerateArray().ToDictionary(component => component.GetProperty("type").GetString()!);
        var clips = components["Animator"].GetProperty("clips").EnumerateArray().ToDictionary(clip => clip.GetProperty("name").GetString()!);
        var triggers = components["Animator"].TryGetProperty("triggers", out var named) ? named.EnumerateObject().ToDictionary(trigger => trigger.Name, trigger => trigger.Value.GetString()!) : [];
        var character = components.GetValueOrDefault("SkeletalCharacter", components.GetValueOrDefault("Character"));

        Assert.Empty(NeededClips.Select(trigger => triggers.GetValueOrDefault(trigger, trigger)).Except(clips.Keys));
        Assert.Empty(clips.Values.Where(clip => clip.TryGetProperty("next", out _)).Select(clip => clip.GetProperty("next").GetString()!).Except(clips.Keys));
        Assert.Empty(character.GetProperty("singLongClip").EnumerateArray().Append(character.GetProperty("idleClip")).Select(clip => clip.GetString()!).Except(clips.Keys));
        Assert.True(character.TryGetProperty("icon", out _) && character.TryGetProperty("iconDie", out _));

        var log = new Log();
        List<string> lines = [];
        log.Written += (_, text) => lines.Add(text);
        using var world = new World(new WorldOptions { ContentFolder = ContentFolder.Path, Log = log });
        foreach (var path in Texts(template.RootElement).Where(text => text.StartsWith("./", StringComparison.Ordinal)))
            world.Content.GetSprite($"characters/{id}/{path[2..]}");
        Assert.Empty(lines);
    }

    /// <summary>Told by where everything is when the note has just been sung: pictures, or the bones of a puppet.</summary>
    [Theory]
    [MemberData(nameof(Ids))]
    public void TheSungDirectionsLookDifferent(string id)
    {
        using var world = new World(new WorldOptions { ContentFolder = ContentFolder.Path });
        var singer = world.Content.GetTemplate($"characters/{id}/character")!.Copy();
        var looks = Enumerable.Range(0, 4).Select(lane =>
        {
            singer.Get<Animator>()!.SetTrigger($"Sing{lane}");
            world.Step(0.1f);
            return string.Join(' ', Parts(singer).Select(part => $"{part.Transform.LocalAngle:0} {part.Get<IPictured>()?.Sprite?.UvMin}"));
        });
        Assert.Equal(4, looks.Distinct().Count());
    }

    private static IEnumerable<SceneObject> Parts(SceneObject whole) => whole.Children.SelectMany(Parts).Prepend(whole);

    private static IEnumerable<string> Texts(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.String => [element.GetString()!],
        JsonValueKind.Array => element.EnumerateArray().SelectMany(Texts),
        JsonValueKind.Object => element.EnumerateObject().SelectMany(member => Texts(member.Value)),
        _ => [],
    };
}
