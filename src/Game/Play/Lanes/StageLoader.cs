using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Makes the stage of a song, or the other stage or other music that the player chose for it.</summary>
internal sealed class StageLoader(GameController play)
{
    /// <summary>The song whose music is heard.</summary>
    public Song SongToPlay { get; private set; } = new();

    /// <summary>The song's own stage when another took its place: its singers can still be asked for.</summary>
    public MapData? ReplacedStage { get; private set; }

    private static IPlayerInfoRepository Choices => RepositoryHub.Instance.PlayerInfoRepository;

    private static SongGuests Guests => LevelController.ins!.Choice.Guests;

    /// <summary>Leaves the stage in <see cref="GameController.mapData"/>, or none there when it can't be had.</summary>
    public IEnumerator Load(Song song)
    {
        (SongToPlay, ReplacedStage) = (song, null);
        PlayedLook.Last.Begin(null);
        yield return AssetDeliveryDownload.Instance!.CheckAndDownloadMap(song);
        play.mapData = TestMap.ins?.MakeStage() ?? GameContent.MakeStage(song);
        if (play.mapData == null)
            yield break;
        play.OnMapCreated(play.mapData);
        ReplaceStage(song);
        Place(play.mapData!);
        ReplaceMusic();
    }

    /// <summary>The song keeps its own moments wherever it is sung. A place that is gone leaves it where it belongs.</summary>
    private void ReplaceStage(Song song)
    {
        var own = play.mapData!;
        play.selectedMapId = (int)GameConstants.CUSTOMMOS is 1 or 2 ? Guests.Place : PlayerInfoStore.DefaultMapId;
        if (play.selectedMapId is "" or PlayerInfoStore.DefaultMapId || !own.isAllowChangeCharacter)
            return;
        var place = FindSong(play.selectedMapId) is { } other ? GameContent.PlacePath(other) : null;
        Choices.ClearMapInUse();
        if (place == null || GameContent.MakeStage(song, place) is not { } stage)
        {
            play.selectedMapId = PlayerInfoStore.DefaultMapId;
            return;
        }
        PlayedLook.Last.Begin(place);
        own.Object.SetActive(false);
        ReplacedStage = own;
        play.mapData = stage;
    }

    private void Place(MapData stage)
    {
        StageCheck.DropUnusable(stage);
        stage.Object.SetParent(play.background, keepWorldPlace: false);
        stage.Object.SetActive(true);
        stage.allModLoader?.LoadMaps();
        Hide(stage.myPlayer);
        Hide(stage.opPlayer);
        Hide(stage.girlFriendPlayer);
        stage.textScoreBonusEffect ??= play.defaultTextScoreBonusEffect;
    }

    /// <summary>Other music that can't be had leaves the song its own. A file of the player's is heard to the song's own notes.</summary>
    private void ReplaceMusic()
    {
        var level = LevelController.ins!;
        var choice = (int)GameConstants.CUSTOMMOS is 1 or 3 && level.Choice.Music == null && level.CanCustomMusicSong()
            ? Guests.Music
            : PlayerInfoStore.DefaultMusicId;
        if (choice == PlayerInfoStore.DefaultMusicId || FindSong(choice) is not { } other || GameContent.MakeStage(other) is not { } source)
            return;
        var stage = play.mapData!;
        stage.musicInst = source.musicInst;
        stage.musicVoice = source.musicVoice;
        stage.noteMappingData = source.noteMappingData;
        stage.noteDatas = source.noteDatas;
        // What a song calls for at its moments goes with its music.
        stage.Object.Find("events")?.DestroyNow();
        source.Object.Find("events")?.SetParent(stage.Object, keepWorldPlace: false);
        // The models of its special notes can still be copied. Its moments must not meet this song.
        source.Object.SetActive(false);
        source.Object.Destroy();
        SongToPlay = new Song(other);
        Choices.ClearMusicInUse();
    }

    /// <summary>Also one that the present mode doesn't sing.</summary>
    private static Song? FindSong(string id) => LevelController.ins!.allSongs.Find(song => song.id == id);

    private static void Hide(Character? singer) => singer.OrNone()?.Object.SetActive(false);
}
