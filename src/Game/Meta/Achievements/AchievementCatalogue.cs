/*
 * Builds the achievements the player can earn, each as an object with an id, texts, the rules in
 * filters that judge it, and sometimes rewards. AchievementCollection calls the parameterless Make
 * once and keeps the result, then asks the uncollected ones to judge each activity. Counting rules
 * move on as they are asked, so these objects carry state and are no mere table. The same rules
 * also steer a press in the list: AchievementDestination searches them for a week, a song or a
 * mode to lead to. Names such as Times and Seen come from the static import; the helpers at the
 * end make the rewards.
 */
using static Quadrille.Game.Meta.Filters.Rules;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>Everything that can be earned, from the first evening to mastery. A row adds one; its badge is a picture of the same name.</summary>
internal static class AchievementCatalogue
{
    /// <summary>Any finished song: the rule of those who only count.</summary>
    private static GameModeFilter AnySong => NotIn(GameMode.CharacterTest);

    /// <summary>
    /// Each call makes new objects with counts of their own, so a caller must keep the list rather
    /// than ask again. Row order is the order on screen within the earned and within the locked
    /// group. Bounds called Above and Below leave out their own number: “150 PERFECT” is
    /// PerfectsAbove(149), and “no COOL” is CoolsBelow(1). The rule of “past-bedtime” is put
    /// together at run time, one On rule for each day of the week, joined by Any.
    /// </summary>
    public static IReadOnlyList<BaseAchievement> Make() =>
    [
        // The first evening
        new GeneralAchievement
        {
            // The id is more than a label: AchievementNews stores it until the announcement has
            // been seen and looks the achievement up by it at the next start. With another id, an
            // announcement that still waits would find nothing and be dropped. Two rows with one
            // id would also be marked as new, and as seen, together.
            id = "lights-on", title = "Lights On", content = "Finish a song after “First Lantern”.",
            filters = [AnySong],
            rewards = [Notes("carved-wood", "Carved Wood")],
        },
        new LostGameAchievement { id = "paper-mends", title = "Paper Mends", content = "Lose a song. It happens to the best of us." },
        new GeneralAchievement
        {
            id = "five-lamps", title = "Five Lamps Lit", content = "Finish 5 songs after “First Lantern”.",
            filters = [Times(5, AnySong)],
            rewards = [Companion("gf-puppet", "Pim")],
        },
        new GeneralAchievement
        {
            id = "hat-off", title = "Hat Off!", content = "Sing ~singer~'s story week to its end.", usedSongOrWeekSprite = true,
            filters = [ClearedWeek("ringmaster")],
            rewards = [Stage("quillop", "A new stage")],
        },
        new GeneralAchievement
        {
            id = "pop", title = "Nobody Saw That", content = "Burst a balloon on the stage.",
            filters = [Seen("balloon")],
        },
        new GeneralAchievement
        {
            id = "just-one-more", title = "Just One More", content = "Finish 7 songs in one sitting, “First Lantern” aside.",
            filters = [TimesInOneGo(7, AnySong)],
        },

        // Singing well
        new GeneralAchievement
        {
            id = "quiet-as-a-moth", title = "Quiet as a Moth", content = "Sing “~songName~” without a miss.", usedSongOrWeekSprite = true,
            filters = [Song("hush-hush-hum"), NoMiss],
        },
        new GeneralAchievement
        {
            id = "glass-voice", title = "Glass Voice", content = "Finish a hard song with more than 95 % accuracy.",
            filters = [DifficultyModeFilter.Hard, AccuracyAbove(95)],
        },
        new GeneralAchievement
        {
            id = "nothing-but-stars", title = "Nothing but Stars", content = "150 PERFECT in one song.",
            filters = [PerfectsAbove(149)],
        },
        new GeneralAchievement
        {
            id = "steady-hand", title = "Steady Hand", content = "No miss, no COOL, and fewer than 10 GOOD.",
            filters = [All(NoMiss, CoolsBelow(1), GoodsBelow(10))],
        },
        new GeneralAchievement
        {
            id = "front-row", title = "Front Row", content = "Sing a hard song among the top 10 % of players, with more than 90 % accuracy.",
            filters = [DifficultyModeFilter.Hard, Among(10), AccuracyAbove(90)],
        },

        // Old friends
        new GeneralAchievement
        {
            id = "beak-to-beak", title = "Beak to Beak", content = "Finish songs of ~singer~'s week 10 times, “First Lantern” aside.", usedSongOrWeekSprite = true,
            filters = [Times(10, Week("ringmaster"))],
        },
        new GeneralAchievement
        {
            id = "moth-season", title = "Moth Season", content = "Sing ~singer~'s story week to its end.", usedSongOrWeekSprite = true,
            filters = [ClearedWeek("moth")],
            rewards = [Opponent("op-moth", "Lumen")],
        },
        new GeneralAchievement
        {
            id = "clockwork-habit", title = "Clockwork Habit", content = "Finish songs of ~singer~'s week 5 times.", usedSongOrWeekSprite = true,
            filters = [Times(5, Week("clockwork"))],
        },
        new GeneralAchievement
        {
            id = "last-lamp", title = "You Turn It Off", content = "Finish “~songName~”. Somebody has to go home last.",
            filters = [Song("last-lamp-out")],
        },

        // Odd ways to spend an evening
        new GeneralAchievement
        {
            id = "sunday-best", title = "Sunday Best", content = "Sing 3 songs on a Sunday, “First Lantern” aside.",
            filters = [Times(3, On(DayOfWeek.Sunday))],
        },
        new GeneralAchievement
        {
            id = "three-is-company", title = "Three Is Company", content = "Finish a song and never touch one of the lanes.",
            filters = [Lanes(3)],
        },
        new GeneralAchievement
        {
            id = "upside-down", title = "Upside Down", content = "Finish a song whose notes rise, “First Lantern” aside.",
            filters = [NotesRise],
        },
        new GeneralAchievement
        {
            id = "spelling-bee", title = "Spelling Bee", content = "Spell a word while the crow runs away.",
            filters = [Seen("word")],
        },
        new LostGameAchievement
        {
            id = "so-close", title = "So Close", content = "Lose a song with more than 80 % accuracy. Ouch.",
            filters = [AccuracyAbove(80)],
        },
        new HiddenAchievement
        {
            id = "past-bedtime", title = "Past Bedtime", content = "A song between midnight and four. We won't tell.",
            filters = [Any([.. Enum.GetValues<DayOfWeek>().Select(static day => On(day, toHour: 3))])],
        },
        new HiddenAchievement
        {
            id = "slow-fuse", title = "Slow Fuse", content = "Finish a song with fewer than 300 points. A nap counts.",
            filters = [Either(All(ScoreBelow(300), DifficultyModeFilter.Normal), All(ScoreBelow(300), DifficultyModeFilter.Hard))],
        },

        // Mastery
        new GeneralAchievement
        {
            id = "not-a-feather", title = "Not a Feather Lost", content = "~singer~'s whole story week without a single miss.", usedSongOrWeekSprite = true,
            filters = [ClearedWeek("ringmaster", missesBelow: 1)],
            rewards = [Stage("escapement", "A new stage")],
        },
        new GeneralAchievement
        {
            id = "midnight-on-time", title = "Midnight, on Time", content = "“~songName~” on hard, with a score above 15,000.", usedSongOrWeekSprite = true,
            filters = [Song("one-minute-to-midnight"), DifficultyModeFilter.Hard, ScoreAbove(15000)],
        },
        new GeneralAchievement
        {
            id = "one-in-a-hundred", title = "One in a Hundred", content = "A hard song with more than 98 % accuracy, among the top 1 %. The others talk about you.",
            filters = [DifficultyModeFilter.Hard, AtTheTop, AccuracyAbove(98)],
        },
    ];

    /// <summary>
    /// The name ends up as the reward's description, which the ticket prints on its stub.
    /// “five-lamps” passes “gf-puppet” and “Pim”, so its stub can read “Reward:” with “Pim” on the
    /// line below.
    /// </summary>
    private static RewardData Companion(string id, string name) => Make(RewardType.UNLOCK_CHARACTER_GF, id, name);

    /// <summary>
    /// Differs from Companion only in the reward type, which decides what is unlocked, so an id
    /// handed to the wrong helper still compiles. “moth-season” unlocks “op-moth” this way and
    /// shows “Lumen”.
    /// </summary>
    private static RewardData Opponent(string id, string name) => Make(RewardType.UNLOCK_CHARACTER_OP, id, name);

    /// <summary>
    /// The id goes on unchanged and the name is only for reading: “carved-wood” is what gets
    /// unlocked, “Carved Wood” what the player sees on the ticket of “lights-on”.
    /// </summary>
    private static RewardData Notes(string id, string name) => Make(RewardType.UNLOCK_NOTE, id, name);

    /// <param name="id">Song that is sung there.</param>
    private static RewardData Stage(string id, string name) => Make(RewardType.UNLOCK_BACKGROUND, id, name);

    /// <summary>
    /// Shares its name with the list builder above and is told apart by its arguments. The id goes
    /// in twice, as the reward's own id and as specialRewardId, so here the two always agree. The
    /// description is plain text for the stub, and AchievementItemController prints it for every
    /// type used here, since it replaces only that of UNLOCK_MUSIC_SONG.
    /// </summary>
    private static RewardData Make(RewardType type, string id, string name) => new(id, type, 1) { specialRewardId = id, description = name };
}
