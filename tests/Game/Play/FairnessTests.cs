
/*
 * Checks that the frame rate changes neither a result nor the path of the notes. One test hands a
 * scripted player to FrameRateLaw and looks at the result it returns. The other steps the world
 * itself at a fixed rate and compares each untouched note's way to the line with the way computed
 * from the song's clock.
 */
namespace Quadrille.Tests.Game.Play;

/// <summary>What a player does counts the same on every computer.</summary>
public sealed class FairnessTests
{
    [Fact]
    [Trait("Category", "Slow")]
    public void TheSameFingersGiveTheSameResultAtEveryFrameRate()
    {
        var result = FrameRateLaw.Check(static game =>
        {
            var play = game.Play(FrameRateLaw.Song, difficulty: GameDifficulty.hard);
            return (play, new ScriptedPlayer(game.World, play, forget: (20, 44)));
        });
        // The forgetful stretch must lead to a revival, so that this part of a play is compared as
        // well.
        Assert.Contains("revived", result);
    }

    [Theory]
    [InlineData(30, GameMode.FreePlay)]
    [InlineData(144, GameMode.FreePlay)]
    [InlineData(30, GameMode.FreePlayNoteUp)]
    [InlineData(144, GameMode.FreePlayLandscape)]
    public void NotesMeetTheLineWhenTheyAreDueWhateverTheWindowDoes(int framesPerSecond, GameMode mode)
    {
        using var game = new GameDriver();
        var play = game.Play("quillop", mode);
        var notes = new List<BoxBase>();
        var seen = 0;
        for (var frame = 0; frame < 20 * framesPerSecond && play.isPlaying(); frame++)
        {
            // The window changes its shape after 8 of the 20 seconds, in the middle of the play.
            if (frame == 8 * framesPerSecond)
                game.World.Screen.Resize(400, 933);
            game.World.Step(1.0 / framesPerSecond);
            notes.Clear();
            game.World.FindAll(notes);
            foreach (var note in notes.Where(static note => note is { isTouched: false, isPassedBottom: false }))
            {
                seen++;
                var due = note.noteStartTime + GameConstants.DTPMUSIC + GameConstants.DTCDEF;
                var expected = (due - play.musicController.GetChartTime()) * play.boxSpeed;
                // A note due in 0.5 seconds at a speed of 6 has 3 units left. One frame's way is
                // allowed either side, which is 0.2 units at 30 frames a second.
                Assert.InRange(note.WayLeft - expected, -play.boxSpeed / framesPerSecond, play.boxSpeed / framesPerSecond);
            }
        }
        // This counts notes per frame, not different notes, and keeps the test from passing when
        // hardly any were seen.
        Assert.True(seen > 1000);
    }
}
