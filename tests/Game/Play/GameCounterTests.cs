/*
 * Follows a counter through one setting and three additions, and checks the text shown together
 * with the triggers fired by the ranges.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

public sealed class GameCounterTests
{
    [Fact]
    public void ACountIsShownAndFiresTheFirstRangeThatHoldsIt()
    {
        using var world = new World(new WorldOptions { FaultsThrow = true });
        var canvas = Canvas.Make("canvas");
        var (low, high) = (canvas.Child("low").Add<CountedTrigger>(), canvas.Child("high").Add<CountedTrigger>());
        var counter = canvas.Add<GameCounter>(made =>
        {
            made.counterText = canvas.Child("text").Add<Text>();
            (made.prefixCounterText, made.afterFixCounterText, made.offsetCountDisplay) = ("Moths: ", "!", 1);
            made.listEvents = [new() { countMin = 0, countMax = 5, trigger = low }, new() { countMin = 3, countMax = 10, trigger = high }, new() { countMin = 20, countMax = 30 }];
        });

        // Setting a count shows it with the offset, 4 + 1 = 5, but fires nothing, though both
        // ranges hold 4.
        counter.SetCount(4);
        Assert.Equal(("Moths: 5!", 0, 0), (counter.counterText!.Content, low.Fired, high.Fired));
        // Adding 0 leaves 4, and only the first matching range fires. Then 6.5 fires the second,
        // and 26.5 falls into a range without a trigger, which must do no harm.
        counter.Count(0);
        counter.Count(2.5f);
        counter.Count(20);
        Assert.Equal(("Moths: 27.5!", 1, 1), (counter.counterText.Content, low.Fired, high.Fired));
    }

    private sealed class CountedTrigger : DoTrigger
    {
        public int Fired { get; private set; }

        public override void Trigger() => Fired++;
    }
}
