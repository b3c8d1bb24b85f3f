/*
 * AddTo registers each command with a console, which later calls it with the text typed after the
 * name. Commands that want a number go through Whole, which parses the text first; the others take
 * it as it is or ignore it. They write straight to the repositories, the progress prefs, the clock
 * or the running level.
 */
using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Commands;

/// <summary>The cheat sheet of whoever works on the game: commands that change what is kept, or how the play goes.</summary>
public static class DebugList
{
    private const string TimeForm = "dd/MM/yyyy HH:mm:ss";

    private static LevelController Level => LevelController.ins!;

    /// <summary>Puts all commands into a console.</summary>
    public static void AddTo(DebugConsole console)
    {
        Add("kc", "Never die", "NUMBER", Whole(NotDie));
        Add("uw", "Unlock Story Mode", "WEEK", Whole(UnlockStoryModeWeek));
        Add("un", "Unlock Note Up Mode", "WEEK", Whole(UnlockNoteUpModeWeek));
        Add("sc", "Swap Character", "", static _ => SwapCharacter());
        Add("uac", "Unlock all Challenge", "", static _ => UnlockAllChallenge());
        Add("dct", "Debug Change Time", TimeForm, DebugChangeTime);
        Add("drt", "Debug Reset Time", "", static _ => DebugResetTime());
        Add("dsc", "Debug Set Player Coin", "COINS", Whole(DebugSetPlayerCoin));
        Add("dgpp", "Debug Get Stored Value", "KEY", DebugGetStoredValueInfo);

        // The calls above name the description before the argument, while ConsoleCommand wants the
        // argument first; both are strings, so the compiler wouldn't notice a swap.
        void Add(string name, string description, string argument, Action<string> run) => console.AddCommand(new(name, argument, description, run));
    }

    /// <param name="value">Below 0 lets players die again.</param>
    public static void NotDie(int value) => GameController.notDie = value >= 0;

    public static void UnlockStoryModeWeek(int week)
    {
        // The repository gets the number as typed, even below 0, while UnlockWeeks then marks only
        // the weeks in range.
        RepositoryHub.Instance.PlayerInfoRepository.SetStoryWeekUnlock(week);
        UnlockWeeks(GameMode.StoryMode, week);
    }

    public static void UnlockNoteUpModeWeek(int week)
    {
        RepositoryHub.Instance.PlayerInfoRepository.SetNoteUpWeekUnlock(week);
        UnlockWeeks(GameMode.StoryModeNoteUp, week);
    }

    /// <summary>Changes the side that the player sings, in a running play at once.</summary>
    public static void SwapCharacter()
    {
        // The choice is changed for the level, and the map of a running play as well. Without a
        // play the second step does nothing.
        Level.Choice = Level.Choice with { IsSwapped = !Level.isSwapCharacter };
        GameController.THIS?.mapData.OrNone()?.SwapCharacter();
    }

    public static void UnlockAllChallenge() => RepositoryHub.Instance.ChallengeRepository.SetUnlockAll();

    /// <summary>
    /// Text in another form throws a FormatException, which the console prints with the usage. The
    /// console splits a line only at its first blank, so the one between day and hour arrives here
    /// intact.
    /// </summary>
    public static void DebugChangeTime(string text) =>
        GameClock.SetTimeOffset(DateTime.ParseExact(text, TimeForm, CultureInfo.InvariantCulture));

    public static void DebugResetTime() => GameClock.ResetTimeOffset();

    public static void DebugSetPlayerCoin(int coins) => PlayerProgressPrefs.SetCoins(coins);

    public static void DebugGetStoredValueInfo(string key)
    {
        // The same key is read as each of three types, since the caller needn't know which was
        // stored. The answers go to the log, which the console shows.
        var (store, log) = (World.Current.Store, World.Current.Log);
        log.Info($"(int){key}={store.GetInt(key)}");
        log.Info(string.Create(CultureInfo.InvariantCulture, $"(float){key}={store.GetFloat(key)}"));
        log.Info($"(string){key}={store.GetString(key)}");
    }

    private static void UnlockWeeks(GameMode mode, int last)
    {
        // With 2, the weeks 0, 1 and 2 are marked as completed and unlocked; below 0, none is.
        // Weeks after the last are not locked again.
        foreach (var info in Level.weeksInfo.Where(info => info.week >= 0 && info.week <= last))
        {
            PlayerProgressPrefs.SetWeekCompleted(mode, info.weekId, 1);
            PlayerProgressPrefs.SetWeekUnlocked(mode, info.weekId, 1);
        }
    }

    /// <summary>
    /// Only the sign is allowed beside the digits: "-1" passes, which NotDie needs, while "", "1.5"
    /// or a number too big for an int throws. DebugConsole.Run catches that and prints the usage
    /// with this message.
    /// </summary>
    private static Action<string> Whole(Action<int> run) => text =>
        run(int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException("a whole number is missing."));
}
