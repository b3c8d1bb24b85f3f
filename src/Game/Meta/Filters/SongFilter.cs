using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Meta.Filters;

/// <summary>Asks for one song.</summary>
public sealed class SongFilter : RecordFilter, IKeywordFilter, IAvatarFilter
{
    /// <summary>The song is named by its id, else by its place in the list of the moment.</summary>
    public bool targetSpecificSong = true;
    public int songIndex;
    public string songId = "";

    private static LevelController Level => LevelController.ins!;

    /// <summary>None when no song has the id.</summary>
    public Song? TargetSong
    {
        get
        {
            if (targetSpecificSong)
                return Level.GetSong(songId) ?? Level.allSongs.Find(song => song.id == songId);
            if (songIndex >= 0 && songIndex < Level.listSong.Count)
                return Level.listSong[songIndex];
            World.Current.Log.Error($"Song filter of \"{achievementId}\" has index is out of range{songIndex}");
            return Level.listSong.LastOrDefault();
        }
    }

    public Sprite? Icon => TargetSong?.opCharacterIcon;

    public override string Description => $"Finish “{TargetSong?.songName ?? songId}”";

    public string ReplaceKeywords(string text) => TargetSong is not { } song
        ? text
        : text.Replace("~songName~", song.songName).Replace("~singer~", song.singer).Replace("~week~", (song.week + 1).ToString(CultureInfo.InvariantCulture));

    protected override bool Judge(MatchRecorder record) => TargetSong is { } song && record.songId == song.id;
}
