using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>How a song is to be played, as its row or its options say.</summary>
public sealed record PlayChoice
{
    public GameMode Mode { get; init; }

    public GameDifficulty Difficulty { get; init; } = GameDifficulty.normal;

    /// <summary>The player sings the other side.</summary>
    public bool IsSwapped { get; init; }

    public bool IsBotPlay { get; init; }

    /// <summary>Seconds; 0 for the song's own start.</summary>
    public int StartTime { get; init; }

    /// <summary>Seconds; 0 for the song's own end.</summary>
    public int EndTime { get; init; }

    public bool IsCustom { get; init; }

    /// <summary>Leaves the screen for the play. Once it is being left, further starts do nothing.</summary>
    public void Start(Song song)
    {
        if (SceneController.ins is not { isSwitchingScene: false } screen)
            return;
        var level = LevelController.ins!;
        level.isSwapCharacter = IsSwapped;
        (level.isBotPlay, level.isCustomSong) = (IsBotPlay, IsCustom);
        (level.startTimeCustom, level.endTimeCustom) = (StartTime, EndTime);
        screen.EnterGame(song, Mode, Difficulty, isTryWeek: false);
        World.Current.Services.Analytics.SendDesign($"{Mode.Record.ReportName}:PlaySong:{song.id}");
    }
}
