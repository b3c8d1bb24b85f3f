using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>Gives each song its disc. A song without one borrows that of the song whose id its own contains.</summary>
public sealed class SongDiscAvatar : Component
{
    public const string Pictures = "pictures/discs";

    private readonly Dictionary<string, Sprite> found = [];
    private string[] listId = [];

    public static SongDiscAvatar? ins => Latest<SongDiscAvatar>.Value;

    public Sprite getAvatar(string songId)
    {
        if (found.TryGetValue(songId, out var disc))
            return disc;
        var fragment = Array.Find(listId, songId.Contains) ?? "plain";
        return found[songId] = World.Content.GetSprite($"{Pictures}#{fragment}");
    }

    protected override void OnCreate()
    {
        Latest<SongDiscAvatar>.Value = this;
        listId = [.. LevelController.ins!.allSongs.Select(static song => song.id).Where(id => World.Content.Exists($"{Pictures}#{id}"))];
    }
}
