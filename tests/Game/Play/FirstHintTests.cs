/*
 * Plays one song through a shared GameDriver and checks where the hint stands and when it stops
 * appearing. The local Play function starts a run, demands that the hint is there and touches the
 * player's own notes until the wanted count is reached. A run of three hits leaves the hint in
 * place for the next run, while one of four takes it away.
 */
namespace Quadrille.Tests.Game.Play;

public sealed class FirstHintTests : IDisposable
{
    private readonly GameDriver game = new();

    public void Dispose() => game.Dispose();

    /// <summary>The keys' names go down with the lanes.</summary>
    [Fact]
    public void InAHighWindowTheWordsStayBelowTheKeys()
    {
        game.World.Screen.Resize(540, 1260);
        game.Play("quillop", GameMode.FreePlayNoteUp);
        Assert.InRange(game.World.Find<KeyCaps>()!.Transform.Y - game.World.Find<FirstHint>()!.Transform.Y, 0.5f, 1);
    }

    /// <summary>One lucky hit teaches nobody.</summary>
    [Theory]
    [InlineData(GameMode.FreePlayNoteUp)]
    [InlineData(GameMode.FreePlayShottingGame)]
    public void WhatIsNewInAModeIsSaidUntilThePlayerCanDoIt(GameMode mode)
    {
        GameController.notDie = true;
        Play(hitsInARow: 3);
        Play(hitsInARow: 4);
        game.Play("quillop", mode);
        Assert.Null(game.World.Find<FirstHint>());

        void Play(int hitsInARow)
        {
            var play = game.Play("quillop", mode);
            Assert.NotNull(game.World.Find<FirstHint>());
            var hits = 0;
            play.onTouchBox += note => hits += note is { isOpponent: false } ? 1 : 0;
            game.RunUntil(() =>
            {
                foreach (var note in game.World.FindAll<BoxBase>())
                {
                    // The count is tested again for every note, as several may be near the line in
                    // one frame and the run ends only on the exact number.
                    if (hits < hitsInARow && note is { isOpponent: false, isTouched: false, isShowNote: true } && MathF.Abs(note.WayLeft) < 0.2f)
                        play.TouchBox(note, 0, play.GetPressPoint(note.lane, isUpper: false));
                }
                return hits == hitsInARow;
            });
        }
    }
}
