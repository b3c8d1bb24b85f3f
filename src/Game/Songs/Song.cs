using Quadrille.Engine;

namespace Quadrille.Game.Songs;

/// <summary>The record of one playable song. Lists share the records; a play works on a copy.</summary>
public sealed class Song
{
    /// <summary>Id of the first song, which teaches the game.</summary>
    public const string TutorialId = "tutorial";

    public string? songName;
    public string? singer;
    public string id = "";

    /// <summary>Base name of charts and audio when it differs from the id.</summary>
    public string? fileId;

    public float speedMultipleEasy = 1;
    public float speedMultiple = 1;
    public float speedMultipleHard = 1;

    /// <summary>The voices are a track of their own.</summary>
    public bool hasVocal = true;

    /// <summary>Story week; renumbered from 0 when the song lists are prepared.</summary>
    public int week = 1;
    public string weekId = "";
    public Sprite? myCharacterIcon;
    public Sprite? opCharacterIcon;

    /// <summary>The chart's sides are exchanged.</summary>
    public bool isDataSwap;
    public bool isSelectBackground = true;
    public bool isIncludeInBuild = true;
    public bool isFastFollow;
    public bool isInstallTime;
    public bool isMappingNote;
    public bool hasNoteUpMode = true;
    public bool isFreePlayOnly;

    /// <summary>Beginning of the play range in seconds.</summary>
    public float startTime;

    /// <summary>End of the play range in seconds; 0 for the end of the music.</summary>
    public float endTime;
    public bool isConvertData;

    /// <summary>Coins for a won play; −1 for the mode's own value.</summary>
    public int numCoinBonusEasy = -1;
    public int numCoinBonusNormal = -1;
    public int numCoinBonusHard = -1;
    public SongUnlockType unlockType = SongUnlockType.BY_ADS;

    /// <summary>Price in coins; −1 for the common price.</summary>
    public int numCoinUnlock = -1;
    public bool unlock;
    public bool IsOnline;
    public bool hasSongData = true;
    public int costAds;
    public string? songNameUnicode;
    public string? singerUnicode;

    /// <summary>Place within the week.</summary>
    public int order;

    private int? writtenWeek;

    /// <summary>The week as the record was written, before any renumbering.</summary>
    public int authoredWeek => writtenWeek ??= week;

    public Song()
    {
    }

    public Song(string id, string fileId, string songName, string singer, bool unlock, bool isOnline, bool hasSongData, bool hasVocal)
    {
        this.id = id;
        this.fileId = fileId;
        this.songName = songName;
        this.singer = singer;
        this.unlock = unlock;
        IsOnline = isOnline;
        this.hasSongData = hasSongData;
        this.hasVocal = hasVocal;
        PrepareUnicodeNames();
    }

    /// <summary>A copy for one play. Rewards and unlock rules are always read from the shared record and stay behind.</summary>
    public Song(Song other)
    {
        songName = other.songName;
        singer = other.singer;
        id = other.id;
        fileId = other.fileId;
        speedMultipleEasy = other.speedMultipleEasy;
        speedMultiple = other.speedMultiple;
        speedMultipleHard = other.speedMultipleHard;
        hasVocal = other.hasVocal;
        week = other.week;
        weekId = other.weekId;
        myCharacterIcon = other.myCharacterIcon;
        opCharacterIcon = other.opCharacterIcon;
        isDataSwap = other.isDataSwap;
        isSelectBackground = other.isSelectBackground;
        isIncludeInBuild = other.isIncludeInBuild;
        isFastFollow = other.isFastFollow;
        isInstallTime = other.isInstallTime;
        isMappingNote = other.isMappingNote;
        hasNoteUpMode = other.hasNoteUpMode;
        isFreePlayOnly = other.isFreePlayOnly;
        startTime = other.startTime;
        endTime = other.endTime;
    }

    public string GetFileId() => string.IsNullOrEmpty(fileId) ? id : fileId;

    public string GetInstFileName() => hasVocal ? GetFileId() + "_Inst" : GetFileId();

    public string GetVoicesFileName() => hasVocal ? GetFileId() + "_Voices" : GetFileId();

    /// <summary>Name under which this song's stage is looked up first at the difficulty of the current play.</summary>
    public string GetDifficultyKey() => id + LevelController.ins?.gameDifficultyText;

    public float GetSpeedMultiple(GameDifficulty difficulty) => difficulty switch
    {
        GameDifficulty.hard => speedMultipleHard,
        GameDifficulty.easy => speedMultipleEasy,
        _ => speedMultiple,
    };

    public int GetCoinBonus(GameDifficulty difficulty) => difficulty switch
    {
        GameDifficulty.hard => numCoinBonusHard,
        GameDifficulty.easy => numCoinBonusEasy,
        _ => numCoinBonusNormal,
    };

    public int GetCoinPrice() => numCoinUnlock == -1 ? GameConstants.NCOINUES : numCoinUnlock;

    /// <summary>Prepares the names that the search compares with.</summary>
    public void PrepareUnicodeNames()
    {
        singerUnicode = ScoreFormat.RemoveDiacritics(singer ?? "");
        songNameUnicode = ScoreFormat.RemoveDiacritics(songName ?? "");
    }

    public void ToLogString() => World.Current.Log.Info(
        $"id :: {id} - fileID :: {fileId} - songName :: {songName} - singer :: {singer} - unlock :: {unlock} - isOnline :: {IsOnline} - hasSongData :: {hasSongData}");
}
