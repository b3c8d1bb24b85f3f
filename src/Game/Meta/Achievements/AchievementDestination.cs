namespace Quadrille.Game.Meta.Achievements;

/// <summary>Where an achievement can be earned: among the free songs, at a story week, or nowhere that a list can lead to.</summary>
internal readonly record struct AchievementDestination(GameMode Mode, string? SongName, int Week)
{
    /// <summary>Read off the rules, and off those that are counted.</summary>
    public static AchievementDestination Of(BaseAchievement achievement)
    {
        List<BaseAchievementFilter> rules = [.. achievement.Filters, .. achievement.Filters.OfType<BaseCountableFilter>().SelectMany(static counted => counted.targets)];
        var week = First<WeekFilter>()?.Week ?? 0;
        var mode = GameMode.FreePlay;
        if (First<StoryModeWeekFilter>() is { } cleared)
            (mode, week) = (GameMode.StoryMode, cleared.weekFilter.Week);
        if (First<GameModeFilter>() is { } asked)
            mode = asked.playedInMode ? asked.gameMode : GameMode.FreePlay;
        return new AchievementDestination(mode, First<SongFilter>()?.TargetSong?.songName, week);

        T? First<T>() where T : BaseAchievementFilter => rules.OfType<T>().FirstOrDefault();
    }

    public void Go(Action openFreePlay)
    {
        // Another finger may be on its way elsewhere: a search kept now would surprise a later visit.
        if (SceneController.ins is not { isSwitchingScene: false } screen)
            return;
        if (Mode == GameMode.StoryMode)
        {
            LevelController.ins!.currentWeek = Week;
            screen.OpenSubScreen(nameof(GameMode.StoryMode));
        }
        else if (Mode == GameMode.FreePlay)
        {
            if (SongName != null)
                SceneController.RememberSubScreen(SceneController.SCENE_LEVEL_SELECT, "search_" + SongName);
            openFreePlay();
        }
    }
}
