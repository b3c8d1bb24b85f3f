/*
 * Once started, goes through the songs it was given and logs an error for a missing stage, but
 * only if the song counts as in the build, and for a missing chart in either case.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Songs;

/// <summary>Writes into the log which songs lack their stage or their chart.</summary>
public sealed class SongDataChecker : Component
{
    public SongData songData = new();

    protected override void OnStart()
    {
        foreach (var song in songData.listSong)
        {
            if (song.isIncludeInBuild && !World.Content.Exists(GameContent.StagePath(song)))
                World.Log.Error($"Missing map in build {song.id}");
            if (GameContent.GetChart(song.id) == null)
                World.Log.Error($"Missing level in build {song.id}");
        }
        World.Log.Info("Finished unit test songData");
    }
}
