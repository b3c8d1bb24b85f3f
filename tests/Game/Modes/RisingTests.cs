/*
 * Checks play with rising notes: the view must change singers as it does for falling notes, and a
 * click on the line must reach the note, not a balloon behind it. Watch records the changes of
 * view in a bot's play for the first test; the second runs until a note and the balloon overlap,
 * then taps there.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Modes;

public sealed class RisingTests
{
    /// <summary>It looks ahead to the next singer, whichever way the notes go.</summary>
    [Fact]
    public void TheViewGoesToASingerWhenItDoesForFallingNotes()
    {
        var (falling, rising) = (Watch(GameMode.FreePlay), Watch(GameMode.FreePlayNoteUp));
        Assert.Equal(falling.Select(static view => view.Singer), rising.Select(static view => view.Singer));
        // Zip would drop surplus entries, but the comparison of the singers has already shown
        // equal lengths.
        Assert.All(falling.Zip(rising), static pair => Assert.Equal(pair.First.Time, pair.Second.Time, 0.2f));
    }

    /// <summary>The first balloon of "Quillop" rises past the line, where notes are clicked.</summary>
    [Fact]
    public void AClickOnTheLineHitsTheNoteAndNotTheBalloonBehindIt()
    {
        using var game = new GameDriver();
        // Nobody plays before the one tap, so missed notes must not end the game.
        GameController.notDie = true;
        var play = game.Play("quillop", GameMode.FreePlayNoteUp);
        var balloon = play.mapData!.Object.Find("balloon1/flight/skin")!;
        var notes = new List<BoxBase>();
        BoxBase? due = null;
        var place = Vector2.Zero;
        // The condition also gathers the result. Find stops at the first match, so place belongs
        // to the note in due.
        game.RunUntil(
            () =>
            {
                notes.Clear();
                game.World.FindAll(notes);
                due = notes.Find(note => note is { isOpponent: false, isTouched: false, WayLeft: > -0.1f and < 0.1f } && IsBefore(note));
                return due != null;
            },
            limit: 40);
        game.Tap(play.mainCamera.WorldToScreen(place));
        Assert.Equal((true, true), (due!.isTouched, balloon.IsActive));

        // Picks a point on the line, half a unit from the note's centre towards the balloon, and
        // accepts it only if the balloon is there and covers it.
        bool IsBefore(BoxBase note)
        {
            var area = balloon.Need<BoxCollider>();
            place = new(note.Transform.X + 0.5f * MathF.Sign(area.Bounds.Center.X - note.Transform.X), play.GetPerfectArea(isDownToUp: true).Y);
            return balloon.IsActive && area.Contains(place);
        }
    }

    /// <summary>
    /// Only changes are listed, as last begins with the singer already in view. Watching ends once
    /// the chart has passed 60.
    /// </summary>
    private static List<(float Time, string Singer)> Watch(GameMode mode)
    {
        using var game = new GameDriver();
        var play = game.Play("quillop", mode, isBot: true);
        var views = new List<(float, string)>();
        var last = play.focusCharacter;
        game.RunUntil(
            () =>
            {
                if (play.focusCharacter != last)
                    views.Add((play.ChartTime, play.focusCharacter!.Object.Name));
                last = play.focusCharacter;
                return play.ChartTime > 60;
            },
            limit: 70);
        return views;
    }
}
