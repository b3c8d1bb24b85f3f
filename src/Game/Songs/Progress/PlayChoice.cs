using Quadrille.Engine;

namespace Quadrille.Game.Songs.Progress;

/// <summary>All that a way into a play decides. What it leaves open is as usual, so nothing comes along from the play before.</summary>
/// <param name="Song">What is sung, or the first song of a series.</param>
public sealed record PlayChoice(Song Song)
{
    private readonly bool isSwapped;

    public GameMode Mode { get; init; }

    /// <summary>How a challenge is played.</summary>
    public GameMode ChallengeMode { get; init; }

    public GameDifficulty Difficulty { get; init; } = GameDifficulty.normal;

    /// <summary>The player sings the other side.</summary>
    public bool IsSwapped
    {
        get => isSwapped || Mode.Record.SingsOtherSide;
        init => isSwapped = value;
    }

    /// <summary>The game plays the notes itself; nothing is scored.</summary>
    public bool IsBotPlay { get; init; }

    /// <summary>Whole seconds; 0 for the song's own start.</summary>
    public int StartTime { get; init; }

    /// <summary>Whole seconds; 0 for the song's own end.</summary>
    public int EndTime { get; init; }

    /// <summary>A part of a song, or one that the game sings: it doesn't lead on to the next.</summary>
    public bool IsCustom => IsBotPlay || StartTime > 0 || EndTime > 0;

    /// <summary>A locked story week is tried out.</summary>
    public bool IsTryWeek { get; init; }

    /// <summary>The play into which the very first start leads: it teaches.</summary>
    public bool IsFirstPlay { get; init; }

    /// <summary>Heard instead of the song's own audio.</summary>
    public AudioClip? Music { get; init; }

    /// <summary>What the player has put in use for one song. It stays with that song however often it is begun anew.</summary>
    public SongGuests Guests { get; init; } = SongGuests.Chosen;

    /// <summary>What makes it easier, however often it is begun anew: a song until it is won, a story week to its end.</summary>
    public IReadOnlyList<BoostType> Boosts { get; init; } = [];

    /// <summary>The same play with another song. What served the one before stays behind, and notes rise and sides are exchanged only where the player has opened that.</summary>
    public PlayChoice For(Song next) => next == Song ? this : this with
    {
        Song = next,
        Mode = Mode.ListMode is var list && list != Mode && !next.IsNoteUpUnlocked() ? list : Mode,
        IsSwapped = IsSwapped && next.IsCharacter2Unlocked(Mode),
        Music = null,
        Guests = SongGuests.Chosen,
        Boosts = Mode.Record.Kind == ModeKind.Story && next.week == Song.week ? Boosts : [],
    };
}

/// <summary>Opponent, place and music that come for one song, by their ids.</summary>
public sealed record SongGuests(string Opponent, string Place, string Music)
{
    private static IPlayerInfoRepository Choices => RepositoryHub.Instance.PlayerInfoRepository;

    /// <summary>Those that the player has put in use and that no song has had yet.</summary>
    public static SongGuests Chosen => new(Choices.OpponentInUse, Choices.MapInUse, Choices.MusicInUse);
}
