/*
 * Sends events straight to a running play of one song and looks at what they change on the stage.
 * The constructor starts the play with a bot and then gathers log lines above the Info level.
 * Happen builds an event and hands it to the controller at once, without waiting for a moment in
 * the chart. ChangesNothing wraps it between two looks at the stage, for events whose values are
 * wrong.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>What a song asks of its stage.</summary>
public sealed class SongEventTests : IDisposable
{
    private readonly GameDriver game = new();
    private readonly List<string> warnings = [];

    public SongEventTests()
    {
        game.Play("faster-said-the-crow", isBot: true);
        // The play is already running when this subscribes, so warnings from loading it are not
        // gathered and each test begins with an empty list.
        game.World.Log.Written += (level, text) =>
        {
            if (level != LogLevel.Info)
                warnings.Add(text);
        };
    }

    private static GameController Play => GameController.THIS!;

    public void Dispose() => game.Dispose();

    /// <summary>Charts are written by hand: a slip in one must not spoil the song.</summary>
    [Fact]
    public void WrongValuesCostALineInTheLogAndNothingElse()
    {
        // The last value of a row is a piece of the expected warning. Numbers that parse are not
        // enough: NaN, Infinity, a negative time and a speed factor of 0 are refused too. The log
        // writes an event's name with spaces, as in "Add Camera Zoom", and then its values.
        foreach (var (type, first, second, told) in new[]
        {
            (NoteEventTriggerType.Add_Camera_Zoom, "near", "0", "\"Add Camera Zoom / near / 0\" of \"faster-said-the-crow\""),
            (NoteEventTriggerType.Add_Camera_Zoom, "NaN", "0", "two numbers"),
            (NoteEventTriggerType.Add_Map_Zoom, "0.1", "", "two numbers"),
            (NoteEventTriggerType.Add_Map_Zoom, "0.1", "-1", "two numbers"),
            (NoteEventTriggerType.Play_Animation, "", "gf", "no clip"),
            (NoteEventTriggerType.Play_Animation, "Hop", "", "\"player\" has no clip \"Hop\""),
            (NoteEventTriggerType.Play_Animation, "Hey", "99", "\"99\""),
            (NoteEventTriggerType.Change_Character, "dad", "nobody", "nobody"),
            (NoteEventTriggerType.Change_Character, "girl", "marlow", "\"girl\""),
            (NoteEventTriggerType.Change_Character, "99", "marlow", "\"99\""),
            (NoteEventTriggerType.Screen_Shake, "hard", "", "\"Screen Shake / hard\""),
            (NoteEventTriggerType.Screen_Shake, "0.4,0.1", "NaN,Infinity", "seconds and a strength"),
            (NoteEventTriggerType.Change_Scroll_Speed, "0", "1", "factor above 0"),
            (NoteEventTriggerType.Change_Scroll_Speed, "-2", "", "factor above 0"),
            (NoteEventTriggerType.Change_Scroll_Speed, "fast", "", "\"Change Scroll Speed / fast\""),
            (NoteEventTriggerType.Change_Scroll_Speed, "1.5", "soon", "seconds"),
        })
        {
            ChangesNothing(type, first, second);
            // Exactly one line may be written for each event, so silence fails as well as a second
            // warning. The list is cleared afterwards, or the next row would count this one.
            Assert.Contains(told, Assert.Single(warnings));
            warnings.Clear();
        }
    }

    /// <summary>
    /// Here both values are wrong at once, or the event is None. Only the stage is checked, not the
    /// log.
    /// </summary>
    [Fact]
    public void WhatNamesNothingDoesNothing()
    {
        ChangesNothing(NoteEventTriggerType.Play_Animation, "no such clip", "99");
        ChangesNothing(NoteEventTriggerType.Change_Character, "99", "marlow");
        ChangesNothing(NoteEventTriggerType.Screen_Shake, "long,strong", "NaN,Infinity");
        ChangesNothing(NoteEventTriggerType.Change_Scroll_Speed, "fast", "soon");
        ChangesNothing(NoteEventTriggerType.None, "", "");
    }

    [Fact]
    public void AnotherSingerTakesOverAndTheFirstComesBack()
    {
        var corvo = Play.mapData!.opPlayer!;
        // The name is found in spite of its capital and the spaces around it.
        Happen(NoteEventTriggerType.Change_Character, "dad", " Marlow ");
        var marlow = Play.mapData.opPlayer!;
        Assert.Equal("marlow", marlow.Object.Name);
        Assert.True(marlow.Object.IsActive);
        Assert.False(corvo.Object.IsActive);
        // "opponent" stands for the singer the stage began with. The very same character must
        // return, fully opaque, and not a new copy of it.
        Happen(NoteEventTriggerType.Change_Character, "dad", "opponent");
        Assert.Same(corvo, Play.mapData.opPlayer);
        Assert.Equal(1, corvo.GetAlpha());
        Assert.False(marlow.Object.IsActive);
        Faults.None(warnings);
    }

    [Fact]
    public void WordsAreSungInTheirColour()
    {
        var line = game.World.Find<TextAnimation>()!;
        // The first colour is written in quotes, which must not reach the tag. An empty or
        // unreadable colour leaves the words plain instead of dropping them, and so does a place
        // that doesn't exist.
        foreach (var (color, expected) in new[] { ("\"FF8A3D\"", "<color=#FF8A3D>One moment!</color>"), ("", "One moment!"), ("orange!", "One moment!") })
        {
            Happen(NoteEventTriggerType.Lyric, "no such place", "One moment!", color);
            game.Run(2);
            Assert.Equal(expected, line.textUI.Content);
        }
        // The words still stand after 0.5 s and are gone after 3.5 s.
        Happen(NoteEventTriggerType.Lyric, "", "Faster!");
        game.Run(0.5);
        Assert.Equal("Faster!", line.textUI.Content);
        game.Run(3);
        Assert.Equal("", line.textUI.Content);
    }

    private void ChangesNothing(NoteEventTriggerType type, string first, string second)
    {
        // The half second between the two looks gives a change that builds up over frames the time
        // to show. Type and first value are put on both sides only so that a failure names its
        // row.
        var before = Look();
        Happen(type, first, second);
        game.Run(0.5);
        Assert.Equal((type, first, before), (type, first, Look()));
    }

    /// <summary>
    /// A tuple compares by value, so two looks are equal only if each figure is exactly the same.
    /// An effect that touches something else on the stage needs a figure of its own here to be
    /// noticed.
    /// </summary>
    private static (float Speed, float Scale, float CameraX, string Opponent, string Player, bool IsPlaying) Look() =>
        (Play.boxSpeed, Play.mapData!.Transform.LocalScale.X, Play.mainCamera.Transform.X, Play.mapData.opPlayer!.Object.Name, Play.mapData.myPlayer!.Object.Name, Play.isPlaying());

    private static void Happen(NoteEventTriggerType type, string first, string second, string third = "") => Play.HandleEvent(new NoteEventItem
    {
        triggerType = type,
        noteTag = type.ToString(),
        mappingEventData1 = first,
        mappingEventData2 = second,
        mappingEventData3 = third,
    });
}
