using Quadrille.Engine;

namespace Quadrille.Game.Songs.Progress;

/// <summary>The story weeks: which there are, which are open, and what follows which.</summary>
public sealed partial class LevelController
{
    /// <summary>One entry a week, in ascending order.</summary>
    public List<WeekInfo> weeksInfo = [];

    /// <summary>The week graph, at the same positions as <see cref="weeksInfo"/>.</summary>
    public List<WeekRelationship> listWeekRelationships = [];

    public List<Song> GetWeekSong(int week) => listSong.FindAll(song => song.week == week);

    public List<Song> GetWeekSong(int week, GameMode mode) =>
        listSong.FindAll(song => song.week == week && (song.hasVocal || !mode.Record.NeedsVoice));

    public List<Song> GetWeekSong(string weekId) => listSong.FindAll(song => song.weekId == weekId);

    /// <summary>The highest week that has songs here.</summary>
    public int GetMaxWeekLocal() => MaxWeekOf(listSong);

    /// <summary>The highest week that a player can reach; announced ones are only looked at.</summary>
    public int GetMaxWeek() => GetMaxWeekLocal();

    /// <summary>Weeks that are announced and not there yet.</summary>
    public List<BannerData> GetWeeksToCome() => HouseBanners.Instance.GetWeeksToCome(weeksInfo.Select(static info => info.weekName));

    /// <summary>Which announcement stands for the current week, from 1.</summary>
    public int GetWeekBannerIndex() => currentWeek - GetMaxWeekLocal();

    public List<WeekInfo> GetWeekInfos() => InfosOf(listSong);

    /// <summary>Names of all weeks but the highest.</summary>
    public List<string> GetListWeekName() =>
        [.. GetWeekInfos().Where(info => info.week < GetMaxWeekLocal()).Select(static info => info.weekName)];

    /// <summary>Builds the table of weeks, which is the same in every mode.</summary>
    public void PrepareListWeeksInfo()
    {
        weeksInfo = InfosOf(allSongs);
        listWeekRelationships = [];
        for (var i = 0; i < weeksInfo.Count; i++)
        {
            var authored = songData.weeksRelationships?.Find(relationship => relationship.weekId == weeksInfo[i].weekId);
            var relationship = authored ?? ChainLink(i);
            relationship.nextWeeksId = SortByWeek(relationship.nextWeeksId);
            relationship.nextWeeksIdCanUnlock = [.. relationship.nextWeeksIdCanUnlock.Where(IsKnownWeek)];
            listWeekRelationships.Add(relationship);
        }
    }

    /// <summary>The week that opens another when it is cleared; none for the first.</summary>
    public WeekInfo? FindOpener(string weekId) => weeksInfo.Find(info => GetNextWeeksIdCanUnlock(info.week).Contains(weekId));

    public string GetWeekIdByWeek(int week) => Need(weeksInfo.Find(info => info.week == week), $"week {week}").weekId;

    public int GetWeekByWeekId(string weekId) => Need(weeksInfo.Find(info => info.weekId == weekId), $"week \"{weekId}\"").week;

    public bool IsWeekUnlocked(GameMode mode, int week) =>
        FindWeek(week) is { } info && PlayerProgressPrefs.IsWeekUnlocked(mode, info.weekId);

    public bool IsWeekCompleted(GameMode mode, int week) =>
        FindWeek(week) is { } info && PlayerProgressPrefs.IsWeekCompleted(mode, info.weekId);

    public void SetWeekUnlockStatus(GameMode mode, int week, int status)
    {
        if (FindWeek(week) is { } info)
            PlayerProgressPrefs.SetWeekUnlocked(mode, info.weekId, status);
    }

    public void SetWeekCompleteStatus(GameMode mode, int week, int status)
    {
        if (FindWeek(week) is { } info)
            PlayerProgressPrefs.SetWeekCompleted(mode, info.weekId, status);
    }

    public int GetMaxWeekUnlocked(GameMode mode) =>
        WeeksOf(mode).FindLast(info => PlayerProgressPrefs.IsWeekUnlocked(mode, info.weekId))?.week ?? 0;

    public static void SetCurrentWeekUnlock(int week) => StoreUnlock(RepositoryHub.Instance.PlayerInfoRepository, week);

    public static int GetCurrentWeekUnlock() => ins!.gameMode == GameMode.StoryModeNoteUp
        ? RepositoryHub.Instance.PlayerInfoRepository.NoteUpWeekUnlock
        : RepositoryHub.Instance.PlayerInfoRepository.StoryWeekUnlock;

    /// <summary>Opens all weeks up to one, in both story modes.</summary>
    public static void UnlockWeek(int week)
    {
        SetCurrentWeekUnlock(week);
        foreach (var info in ins!.weeksInfo.Where(info => info.week <= week))
            UnlockInStory(info.weekId);
    }

    /// <summary>The first week of a story is always open, and so is all that follows a cleared one: it may have come since.</summary>
    public void UnlockFirstWeek()
    {
        foreach (var story in new[] { GameMode.StoryMode, GameMode.StoryModeNoteUp })
        {
            var weeks = WeeksOf(story);
            var cleared = weeks.Where(info => PlayerProgressPrefs.IsWeekCompleted(story, info.weekId));
            foreach (var weekId in weeks.Take(1).Select(static info => info.weekId).Concat(cleared.SelectMany(info => WeeksOpenedBy(info.week, story))))
                PlayerProgressPrefs.SetWeekUnlocked(story, weekId, 1);
        }
    }

    /// <summary>Opens what finishing a week opens.</summary>
    public static void CheckAndUnlockNextWeek(int currentWeek)
    {
        foreach (var weekId in GetNextWeeksIdCanUnlock(currentWeek))
            PlayerProgressPrefs.SetWeekUnlocked(ins!.gameMode, weekId, 1);
    }

    public static List<int> GetNextWeeks(int currentWeek) =>
        Weeks(currentWeek, static relationship => relationship.nextWeeksId);

    public static int GetNextWeek(int currentWeek) => GetNextWeeks(currentWeek) is [var first, ..] ? first : currentWeek;

    public static List<int> GetNextWeeksCanUnlock(int currentWeek) =>
        Weeks(currentWeek, static relationship => relationship.nextWeeksIdCanUnlock);

    public static int GetNextWeekCanUnlock(int currentWeek) =>
        GetNextWeeksCanUnlock(currentWeek) is [var first, ..] ? first : currentWeek;

    public static List<string> GetNextWeeksId(int currentWeek) =>
        ins!.WeekIds(currentWeek, ins.gameMode, static relationship => relationship.nextWeeksId);

    public static string GetNextWeekId(int currentWeek) => GetNextWeeksId(currentWeek).FirstOrDefault("");

    public static List<string> GetNextWeeksIdCanUnlock(int currentWeek) => ins!.WeeksOpenedBy(currentWeek, ins.gameMode);

    public static string GetNextWeekIdCanUnlock(int currentWeek) => GetNextWeeksIdCanUnlock(currentWeek).FirstOrDefault("");

    /// <summary>In a story: the current song is the last of its week.</summary>
    public bool IsClearWeek() => IsStoryMode() && GetNextSong()?.week != GetCurrentSong().week;

    /// <summary>In a story: the week of the current song has been sung to its end. Only an encore can follow in it.</summary>
    public bool IsWeekWon => IsStoryMode() && clearedWeek?.WeekId == GetCurrentSong().weekId;

    /// <inheritdoc cref="ClearedWeek.IsLeft"/>
    public bool IsWeekLeft => IsWeekWon && clearedWeek!.IsLeft;

    /// <summary>Whoever leaves now gives up songs that were won in a week, or a trial that was paid for.</summary>
    public bool IsWeekAtStake
    {
        get
        {
            var song = GetCurrentSong();
            if (!(IsStoryMode() || gameMode == GameMode.EventMode) || IsWeekWon)
                return false;
            var songs = GetWeekSong(song.week);
            return isTryWeek || (isSongWon ? song != songs[^1] : song != songs[0]);
        }
    }

    /// <summary>Starts the score of the week anew. Its coins are paid when its last song ends.</summary>
    public void ClearWeek()
    {
        weekScore = 0;
        scoreWeek = NoWeek;
    }

    public int GetCoinBonusWhenClearWeek()
    {
        if (GameConstants.ICOINSE == 0)
            return 0;
        return SongsOf(gameMode).FindAll(song => song.week == GetCurrentSong().week).Sum(song =>
            song.GetCoinBonus(gameDifficultMode) is var bonus && bonus == -1 ? GameConstants.NCOINBESWC : bonus);
    }

    public static void ChangeWeek(int week)
    {
        if (ins!.GetWeekSong(week).FirstOrDefault()?.id is { } id)
            ChangeLevelId(id);
    }

    /// <summary>Only an encore, which a stage has added to the list, may still follow in the week.</summary>
    private bool IsLastOfWeek(Song song) => !song.isFreePlayOnly
        && listSong.Skip(listSong.IndexOf(song) + 1).TakeWhile(next => next.week == song.week).All(static next => next.isFreePlayOnly);

    /// <summary>Keeps all that a finished week brings, at once: whoever closes the game now has it.</summary>
    private void FinishWeek(Song last)
    {
        var coins = GetCoinBonusWhenClearWeek();
        List<string> opened = isTryWeek
            ? []
            : GetNextWeeksIdCanUnlock(last.week).FindAll(weekId => !PlayerProgressPrefs.IsWeekUnlocked(gameMode, weekId));
        clearedWeek = new ClearedWeek(last.weekId, coins, opened);
        World.Store.Together(() =>
        {
            PlayerProgressPrefs.AddCoins(coins);
            if (isTryWeek)
                return;
            PlayerProgressPrefs.SetWeekCompleted(gameMode, last.weekId, 1);
            CheckAndUnlockNextWeek(last.week);
        });
    }

    private Song? FindFirstSongAfter(int week) => GetNextWeeksIdCanUnlock(week)
        .Where(weekId => PlayerProgressPrefs.IsWeekUnlocked(gameMode, weekId))
        .Select(weekId => GetWeekSong(weekId).FirstOrDefault())
        .FirstOrDefault(static first => first != null);

    private static void StoreUnlock(IPlayerInfoRepository store, int week)
    {
        if (ins!.gameMode == GameMode.StoryModeNoteUp)
            store.SetNoteUpWeekUnlock(week);
        else
            store.SetStoryWeekUnlock(week);
    }

    private static void UnlockInStory(string weekId)
    {
        PlayerProgressPrefs.SetWeekUnlocked(GameMode.StoryMode, weekId, 1);
        PlayerProgressPrefs.SetWeekUnlocked(GameMode.StoryModeNoteUp, weekId, 1);
    }

    private List<string> WeeksOpenedBy(int week, GameMode story) => WeekIds(week, story, static relationship => relationship.nextWeeksIdCanUnlock);

    /// <summary>What stands behind a week. One of which the story sings nothing gives way to the next.</summary>
    private List<string> WeekIds(int week, GameMode story, Func<WeekRelationship, string[]> choose)
    {
        var sung = WeeksOf(story);
        return [.. listWeekRelationships.Where((_, place) => weeksInfo[place].week == week).SelectMany(choose)
            .Select(id => sung.Find(info => info.week >= GetWeekByWeekId(id))?.weekId).OfType<string>().Distinct()];
    }

    private static List<int> Weeks(int currentWeek, Func<WeekRelationship, string[]> choose) =>
        ins!.WeekIds(currentWeek, ins.gameMode, choose).ConvertAll(ins.GetWeekByWeekId);

    private static int MaxWeekOf(List<Song> songs) => songs.Count == 0 ? 0 : Math.Min(songs[^1].week, GameConstants.MAXWSIGAME);

    /// <summary>Those of which a story sings something.</summary>
    private List<WeekInfo> WeeksOf(GameMode story) => InfosOf(SongsOf(story));

    private static List<WeekInfo> InfosOf(List<Song> songs)
    {
        var infos = new List<WeekInfo>();
        for (var week = 0; week <= MaxWeekOf(songs); week++)
        {
            if (songs.Find(song => song.week == week) is { } first)
            {
                infos.Add(new WeekInfo
                {
                    week = first.week,
                    weekId = first.weekId,
                    weekName = first.singer ?? "",
                    iconOP = first.opCharacterIcon,
                });
            }
        }
        return infos;
    }

    private static WeekInfo Need(WeekInfo? info, string what) =>
        info ?? throw new InvalidOperationException($"There is no {what}: ask only for weeks of the list.");

    private WeekInfo? FindWeek(int week) => weeksInfo.Find(info => info.week == week);

    private WeekRelationship ChainLink(int index)
    {
        string[] next = index + 1 < weeksInfo.Count ? [weeksInfo[index + 1].weekId] : [];
        string[] previous = index > 0 ? [weeksInfo[index - 1].weekId] : [];
        return new WeekRelationship
        {
            weekId = weeksInfo[index].weekId,
            nextWeeksId = next,
            previousWeeksId = previous,
            nextWeeksIdCanUnlock = [.. next],
        };
    }

    private string[] SortByWeek(string[] weekIds)
    {
        var known = weekIds.Where(IsKnownWeek).ToList();
        return [.. weeksInfo.Where(info => known.Contains(info.weekId)).Select(static info => info.weekId)];
    }

    private bool IsKnownWeek(string weekId)
    {
        if (weeksInfo.Exists(info => info.weekId == weekId))
            return true;
        World.Log.Once(LogLevel.Warning, $"The song database lets the unknown week \"{weekId}\" follow another; it is left out.");
        return false;
    }
}
