namespace Quadrille.Tests.Game.Play;

/// <summary>Content that somebody is working on: files of a test, which the game reads beside its own.</summary>
internal sealed class DraftContent : IDisposable
{
    public DraftContent(GameDriver game) => game.World.Content.AddFolder(Folder);

    public string Folder { get; } = Directory.CreateTempSubdirectory("quadrille-draft-").FullName;

    /// <param name="path">A content path; without an ending it is a JSON file.</param>
    public void Write(string path, string text)
    {
        var file = Path.Combine(Folder, Path.HasExtension(path) ? path : path + ".json");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <summary>Makes the stage "mine" from the ringmaster's.</summary>
    /// <param name="rules">Fields of its <see cref="MapData"/>.</param>
    /// <param name="parts">What is added to it.</param>
    public void WriteStage(string rules, params string[] parts) => Write("stages/mine/stage", $$"""
        { "name": "quillop", "template": "stages/ringmaster/stage", "components": [{ "type": "MapData", {{rules}} }], "children": [{{string.Join(',', parts)}}] }
        """);

    public void Dispose() => Directory.Delete(Folder, recursive: true);
}
