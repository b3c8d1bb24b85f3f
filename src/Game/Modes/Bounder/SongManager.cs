using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>A plain list of all songs with the stars that are stored for each.</summary>
public sealed class SongManager : Component
{
    public SceneObject songHolderTemplate = null!;
    public SceneObject contentHolder = null!;

    protected override void OnCreate()
    {
        foreach (var song in SongLibrary.Load().listSong)
        {
            var row = songHolderTemplate.Copy(contentHolder);
            row.Need<SongHolder>().SetSong(new SongBounder(song.songName!));
            row.SetActive(true);
        }
    }
}
