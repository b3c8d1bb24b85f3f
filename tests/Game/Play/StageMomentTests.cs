namespace Quadrille.Tests.Game.Play;

/// <summary>What a song does on its stage follows the song, however the play goes.</summary>
public sealed class StageMomentTests : IDisposable
{
    private readonly GameDriver game = new();

    private static GameController Play => GameController.THIS!;

    public void Dispose() => game.Dispose();

    /// <summary>The kite girl of "Escapement" comes at 36.585 s, sings for 8.3 s and is gone after 10 s.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("pause")]
    [InlineData("another window")]
    [InlineData("second chance")]
    [InlineData("late start")]
    public void AGuestStaysForHerNotes(string meanwhile)
    {
        GameController.notDie = true;
        game.Play(GameDriver.Choose("escapement") with { StartTime = meanwhile == "late start" ? 40 : 30, IsBotPlay = true });
        game.RunUntil(static () => Play.ScoreTime > 40);
        switch (meanwhile)
        {
            case "pause":
                game.PressBack();
                game.Run(20);
                game.PressBack();
                break;
            case "another window":
                game.World.Screen.SetFocus(hasFocus: false, isHidden: false);
                game.Run(20);
                game.World.Screen.SetFocus(hasFocus: true, isHidden: false);
                break;
            case "second chance":
                Play.PauseGame();
                Play.Revival(halfHealth: false);
                break;
        }
        game.Run(0.1);
        game.RunUntil(Play.isPlaying);
        var kite = Play.mapData!.Object.Find("kite/singer")!;
        foreach (var (time, isThere, isSinging) in new[] { (44.8, true, true), (44.95, true, false), (46.5, true, false), (46.65, false, false) })
        {
            game.RunUntil(() => Play.ScoreTime > time);
            Assert.Equal((time, isThere, isSinging), (time, kite.IsActive, Play.mapData.myPlayer!.Object == kite));
        }
    }

    /// <summary>She takes half a second to unfold, and the way back begins before it.</summary>
    [Fact]
    public void AGuestWhoseUnfoldingALossCutsShortUnfoldsAnew()
    {
        GameController.notDie = true;
        game.Play(GameDriver.Choose("escapement") with { StartTime = 30, IsBotPlay = true });
        game.RunUntil(static () => Play.ScoreTime > 36.7);
        var kite = Play.mapData!.Object.Find("kite/singer")!;
        Assert.InRange(kite.Transform.LocalScale.Y, 0.1f, 0.8f);
        Play.PauseGame();
        Play.Revival(halfHealth: false);
        game.RunUntil(Play.isPlaying);
        game.Run(0.1);
        Assert.Equal(0, kite.Transform.LocalScale.Y, 0.01f);
        game.RunUntil(static () => Play.ScoreTime > 37.2);
        Assert.Equal(0.85f, kite.Transform.LocalScale.Y, 0.001f);
    }

    /// <summary>With the notes of its second, where the song is heard a little later than it is written.</summary>
    [Fact]
    public void ASongsEventsComeWithItsBars()
    {
        game.Play(GameDriver.Choose("escapement") with { IsBotPlay = true });
        foreach (var row in DataEventHandler.ins!.listNoteEventsDataV2.Where(static row => row.time is > 0 and < 20))
        {
            game.RunUntil(() => row.isTriggered);
            Assert.Equal(row.time + GameController.NoteTimeOffset, Play.musicController.GetCurrentTimePlay(), 1.5 * game.FrameSeconds);
        }
    }
}
