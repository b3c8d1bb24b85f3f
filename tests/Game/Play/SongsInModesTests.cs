/*
 * Runs songs with a bot, or with nobody playing, and watches the stage while they go. Several
 * tests do their checking inside the condition given to RunUntil, so that it is repeated during
 * the run and not only made at the end. SeesLanes and SeesHeads judge one moment of the picture,
 * and IsBefore tells which of two renderers is drawn in front.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>What songs bring onto their stages, in every way to play them.</summary>
public sealed class SongsInModesTests : IDisposable
{
    /// <summary>
    /// Whole songs are played here, so the frames are long, at 20 to a second, to keep their number
    /// down.
    /// </summary>
    private readonly GameDriver game = new() { FrameSeconds = 1 / 20.0 };

    private static GameController Play => GameController.THIS!;

    public void Dispose() => game.Dispose();

    /// <summary>Whatever happens in a song: each side keeps its markers and its line, and the singers' heads stay in the picture and below a line above them.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay, 540, 960)]
    [InlineData(GameMode.FreePlayNoteUp, 540, 960)]
    [InlineData(GameMode.FreePlayLandscape, 960, 540)]
    [InlineData(GameMode.TwoDuelist, 540, 960)]
    public void NoSongTakesLanesOrHeadsOutOfSight(GameMode mode, int width, int height)
    {
        game.World.Screen.Resize(width, height);
        // The ids are copied into a list first, so the loop doesn't walk the controller's own
        // collection while plays are started.
        foreach (var song in LevelController.ins!.allSongs.Select(static song => song.id!).ToList())
        {
            game.Play(song, mode, isBot: true);
            // The condition asserts while the song is playing and ends the run when it stops. A
            // failure names the song and the second in which it happened.
            game.RunUntil(
                () =>
                {
                    if (Play.isPlaying())
                        Assert.True(SeesLanes() && SeesHeads(), $"{song} at {Play.ChartTime} s");
                    return !Play.isPlaying();
                },
                limit: 150);
        }
    }

    /// <summary>In the widest pictures nobody can come from beside them.</summary>
    [Theory]
    [InlineData("escapement", "kite", 36, GameMode.FreePlayLandscape, 1260, 540)]
    [InlineData("escapement", "kite", 36, GameMode.BounderFreePlay, 720, 960)]
    [InlineData("seven-teeth", "crow", 41, GameMode.FreePlayLandscape, 1260, 540)]
    [InlineData("seven-teeth", "drummer", 46, GameMode.BounderFreePlay, 720, 960)]
    public void NoGuestIsThereOrGoneAllAtOnce(string song, string name, int start, GameMode mode, int width, int height)
    {
        game.World.Screen.Resize(width, height);
        game.Play(GameDriver.Choose(song, mode) with { StartTime = start, IsBotPlay = true });
        var guest = Play.mapData!.Object.Find(name + "/singer")!.Need<Character>();
        var heights = new List<float>();
        game.RunUntil(
            () =>
            {
                // Heights are gathered only while the guest is active. The run ends when it has
                // been seen and is gone again, not while it has yet to come.
                if (guest.Object.IsActive)
                    heights.Add(guest.GetTopPosition().Y - guest.GetBottomPosition().Y);
                return heights.Count > 0 && !guest.Object.IsActive;
            },
            limit: 40);
        // The first and the last height may be at most half of the greatest: a guest that reaches
        // 4 must begin and end at 2 or less, so one that pops up at full size fails.
        Assert.All([heights[0], heights[^1]], height => Assert.InRange(height, 0, heights.Max() / 2));
    }

    [Fact]
    public void AChosenCompanionStaysAndHidesNobody()
    {
        // The choice is stored before the play begins, and the second play below uses it too.
        game.World.Store.SetString("GF-InUseCharacter", "gf-teacup");
        game.Play(GameDriver.Choose("moth-to-a-lamp") with { StartTime = 45, IsBotPlay = true });
        var companion = Play.mapData!.Object.Find("companion")!;
        game.RunUntil(static () => Play.ChartTime > 60);
        // The companion must not only be visible but still be the stage's own girlFriendPlayer,
        // the same object as at the start.
        Assert.Equal((true, companion), (companion.IsActive, Play.mapData.girlFriendPlayer!.Object));

        game.Play(GameDriver.Choose("seven-teeth") with { StartTime = 45, IsBotPlay = true });
        game.RunUntil(static () => Play.ChartTime > 50);
        var drummer = Play.mapData.Object.Find("drummer/singer/body")!.Need<SpriteRenderer>();
        // The second play has a stage of its own, so the companion is looked up anew. Each of its
        // parts must lie behind the drummer.
        Assert.All(Play.mapData.Object.Find("companion")!.CollectInChildren<Renderer>(), part => Assert.True(IsBefore(drummer, part)));
    }

    /// <summary>From 54 to 61 s "Hush, Hush, Hum" whispers.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay)]
    [InlineData(GameMode.FreePlayNoteUp)]
    [InlineData(GameMode.BounderFreePlay)]
    public void WhatASongForgivesCostsNothing(GameMode mode)
    {
        // Neither a bot nor a singer plays, so the notes are missed.
        game.Play(GameDriver.Choose("hush-hush-hum", mode) with { StartTime = 50 });
        game.RunUntil(static () => Play.ScoreTime > 54);
        var misses = Play.card.missCount;
        // Health is set to a known 5 inside the whispered stretch. More than five further misses
        // must be counted by 60.8 s, just before it ends, while health stays at 5.
        Play.healthBar.SetPlayerHealth(5);
        game.RunUntil(static () => Play.ScoreTime > 60.8);
        Assert.True(Play.card.missCount > misses + 5);
        Assert.Equal(5, Play.healthBar.currentHealth);
    }

    private bool SeesLanes()
    {
        var grounds = game.World.FindAll<LaneGround>();
        var shade = grounds[0].Object.Children[0].Need<SpriteRenderer>();
        // The line must lie exactly at the touch area of its own half, which the sign of its
        // height selects. Touch and target markers must all be active and in front of the shade.
        return grounds.TrueForAll(static ground => ground.line is { IsDestroyed: false, IsActive: true } line && line.Transform.Y == Play.GetPerfectArea(line.Transform.Y > 0).Y)
            && Play.listTouchEffect.Concat(Play.listNoteTargetEffect).All(marker => marker.Object.IsActive && IsBefore(marker.Object.Need<SpriteRenderer>(), shade));
    }

    private bool SeesHeads()
    {
        // If the line lies in the upper half, heads must stay below it. Otherwise the upper edge
        // of the picture is the limit.
        var line = Play.GetPerfectArea(Play.isNoteDownToUp).Y;
        var top = line > 0 ? line : Play.mainCamera.ScreenToWorld(game.World.Screen.Size).Y;
        return Play.mapData!.myPlayer!.GetTopPosition().Y < top && Play.mapData.opPlayer!.GetTopPosition().Y < top;
    }

    /// <summary>
    /// The sorting layer decides first and the order only within a layer: layer 2 with order 0 is
    /// before layer 1 with order 9. Equals are not before each other.
    /// </summary>
    private static bool IsBefore(Renderer one, Renderer other) => (one.SortingLayer, one.Order).CompareTo((other.SortingLayer, other.Order)) > 0;
}
