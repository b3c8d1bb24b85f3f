/*
 * Checks two things that move on the stage: singers who swap places and the rating word that flies
 * up. The objects are put together by hand from bare scene parts, with just what the code under
 * test reads. The world is set to throw on faults, so an error inside a component fails the test.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Songs;

public sealed class StagePartTests : IDisposable
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });

    public void Dispose() => world.Dispose();

    /// <summary>Their feet are not in the middle of their pictures, and they turn round when they change places.</summary>
    [Fact]
    public void SingersWhoChangePlacesStandWhereTheOtherStood()
    {
        var (left, right) = (MakeSinger(-2, footX: 0.5f), MakeSinger(3, footX: -0.2f));
        MapData.SwapCharacter(left, right, keepRelativeScale: false);
        // The feet start at -2 + 0.5 = -1.5 and 3 - 0.2 = 2.8. Each singer must end with the feet
        // where the other's were, whatever the offset within the picture.
        Assert.Equal((2.8f, -1.5f), (Round(left), Round(right)));
        // A second swap must undo the first without drift.
        MapData.SwapCharacter(left, right, keepRelativeScale: false);
        Assert.Equal((-1.5f, 2.8f), (Round(left), Round(right)));
    }

    [Fact]
    public void ARatingThatIsCopiedInFlightBeginsWhereTheFirstOneBegan()
    {
        var popup = new SceneObject("popup");
        var word = popup.Child("word", static word => word.Transform.LocalY = 1).Add<SpriteRenderer>();
        var effect = popup.Add<TextScoreBonusEffect>(effect =>
        {
            effect.ratings = [word];
            effect.container = effect.ratingContainer = effect.comboContainer = popup.Child("container");
            effect.mainText = popup.Child("text").Add<TextRenderer>();
        });
        effect.PlayEffectByState(TouchRating.PERFECT, "", "", 0);
        for (var frame = 0; frame < 10; frame++)
            world.Step(0.02);
        // Ten steps make 0.2 seconds of flight. The word must really have left its start at 1, or
        // the check of the copy would prove nothing.
        Assert.True(word.Transform.LocalY > 1.1f);
        var copy = popup.Copy().Need<TextScoreBonusEffect>();
        copy.PlayEffectByState(TouchRating.PERFECT, "", "", 0);
        // The copy was made with the word in the air, yet its own play must start from 1 and not
        // from the copied height.
        Assert.Equal(1, copy.ratings[0].Transform.LocalY);
    }

    /// <summary>
    /// Rounded to three digits, since the swap leaves small errors in the floats.
    /// </summary>
    private static float Round(Character singer) => MathF.Round(singer.GetFootPosition().X, 3);

    private static Character MakeSinger(float x, float footX)
    {
        var singer = new SceneObject("singer") { Transform = { LocalPosition = new Vector3(x, 0, 0) } };
        singer.Child("picture").Add<SpriteRenderer>();
        var foot = singer.Child("foot", foot => foot.Transform.LocalX = footX);
        // The foot is handed over while the character is being added, so the component has it from
        // the start.
        return singer.Add<Character>(character => character.footTranform = foot);
    }
}
