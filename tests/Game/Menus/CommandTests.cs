/*
 * Types lines into the debug console and checks what they change: stored values, the progress of
 * the story, and a play that is running. Each test starts with a fresh game, and the constructor
 * adds the commands to the console before the first line is run.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Menus;

public sealed class CommandTests : IDisposable
{
    /// <summary>
    /// Fields are set from top to bottom, so the game exists before the console is built.
    /// </summary>
    private readonly GameDriver game = new();
    private readonly DebugConsole console = ConsolePaper.Build();

    public CommandTests() => DebugList.AddTo(console);

    private static Store Kept => new(World.Current.Store);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Weeks count from 0: "uw 1" completes weeks 0 and 1 but not 2. The spaces around "dsc" show
    /// that a line is trimmed and split generously.
    /// </summary>
    [Fact]
    public void CommandsChangeWhatIsKept()
    {
        console.Run("uw 1");
        console.Run("un 2000000000");
        console.Run("uac");
        console.Run(" dsc  250 ");
        Assert.Equal((1, 2000000000), (Kept["current-week-unlock"], Kept["current-week-unlock_note-up"]));
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(static week => LevelController.ins!.IsWeekCompleted(GameMode.StoryMode, week)));
        Assert.True(LevelController.ins!.IsWeekUnlocked(GameMode.StoryModeNoteUp, 2));
        Assert.Equal((1, 250), (Kept["UnlockAllChallengeKey"], Kept["PlayerCoin"]));

        console.Run("dct 24/12/2030 18:00:00");
        Assert.True(long.Parse(World.Current.Store.GetString("debug-offset-time"), null) != 0);
        console.Run("drt");
        // The fallback "?" tells a value that is kept but empty from one that is missing.
        Assert.Equal("", World.Current.Store.GetString("debug-offset-time", "?"));
        Faults.None(game.Errors);
    }

    [Fact]
    public void WhatCannotBeReadChangesNothingAndIsTold()
    {
        PlayerProgressPrefs.SetCoins(7);
        foreach (var line in new[] { "dsc", "dsc many", "dct tomorrow", "format c:", "" })
            console.Run(line);
        // A readable command after the bad ones shows that the console still works.
        console.Run("dgpp PlayerCoin");
        console.panel.SetActive(true);
        game.Run(0.1);
        Assert.Equal(7, PlayerProgressPrefs.GetCoins());
        Assert.Contains("dsc COINS: a whole number is missing.", console.view.Content, StringComparison.Ordinal);
        Assert.Contains("There is no command \"format\".", console.view.Content, StringComparison.Ordinal);
        Assert.Contains("(int)PlayerCoin=7", console.view.Content, StringComparison.Ordinal);
    }

    /// <summary>
    /// "sc" swaps the sides, so the former player is now the opponent. "kc 0" turns dying off and
    /// "kc -1" turns it on again, which also resets the static flag.
    /// </summary>
    [Fact]
    public void ARunningPlayFollows()
    {
        game.Play("quillop");
        var singer = GameController.THIS!.mapData!.myPlayer;
        console.Run("sc");
        Assert.Same(singer, GameController.THIS.mapData.opPlayer);
        console.Run("kc 0");
        Assert.True(GameController.notDie);
        console.Run("kc -1");
        Assert.False(GameController.notDie);
    }

    private readonly record struct Store(KeyValueStore Values)
    {
        public int this[string key] => Values.GetInt(key);
    }
}
