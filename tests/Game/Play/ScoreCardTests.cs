/*
 * Counts 101 cards of 100 notes, perfect hits first and misses after them, and expects both
 * percentages to equal the hits exactly: 29 hits must give 29, not a rounded-down 28.
 */
namespace Quadrille.Tests.Game.Play;

public sealed class ScoreCardTests
{
    [Fact]
    public void OfAHundredNotesEachHitIsOnePercent()
    {
        for (var hits = 0; hits <= 100; hits++)
        {
            var card = new ScoreCard();
            for (var note = 0; note < 100; note++)
            {
                if (note < hits)
                    card.Count(TouchRating.PERFECT);
                else
                    card.CountMiss();
                card.CountPassedNote();
            }
            Assert.Equal((hits, hits), (card.Accuracy, card.PerfectPercent));
        }
    }
}
