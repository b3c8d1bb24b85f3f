/*
 * Runs once at start and only logs: each listed stage's object name is compared with its clips'
 * file names.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Songs;

/// <summary>Names the stages of a scene whose music is missing or belongs to another stage, for whoever builds them.</summary>
public sealed class MapDataChecker : Component
{
    public MapData[] listMap = [];

    protected override void OnStart()
    {
        World.Log.Info("TestAllMusicFileInMapData");
        foreach (var stage in listMap)
        {
            var name = stage.Object.Name;
            if (stage.musicInst == null)
                World.Log.Error("No music file assigned to map " + name);
            else if (!BelongsTo(stage.musicInst, name))
                World.Log.Error("The inst music file of the map has a wrong name " + name);
            // A stage without a voice clip passes silently, unlike one without an inst clip.
            if (stage.musicVoice != null && !BelongsTo(stage.musicVoice, name))
                World.Log.Error("The voice music file of the map has a wrong name " + name);
        }
    }

    /// <summary>
    /// The file name up to its first underscore must occur in the stage name, ignoring case:
    /// "songs/bopeebo_Inst" gives "bopeebo", which fits "Map Bopeebo".
    /// </summary>
    private static bool BelongsTo(AudioClip clip, string stageName) =>
        stageName.Contains(Path.GetFileName(clip.Name).Split('_')[0], StringComparison.OrdinalIgnoreCase);
}
