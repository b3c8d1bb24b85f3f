/*
 * Checks the helpers for text, numbers, comparisons, random choices and child objects. Most are
 * plain functions, tested by tables of inputs and expected results that also fix the odd cases,
 * such as unknown enum values. Destroying children is different, because it takes effect only when
 * the world steps.
 */
using System.ComponentModel;
using System.Globalization;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Shell;

public class UtilityTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true, Seed = 5 });

    private enum Fruit
    {
        [Description("a round one")] Apple,
        Pear,
    }

    /// <summary>
    /// Empty units above the seconds are left out, so 3605 s, an hour and 5 s, reads 1:05, and so
    /// does 86405 s, a day and 5 s. Minutes and seconds have two digits in the short form, days and
    /// hours only as many as they need.
    /// </summary>
    [Theory]
    [InlineData(0, "00", "0sec")]
    [InlineData(65, "01:05", "1m 5sec")]
    [InlineData(600, "10:00", "10m 0sec")]
    [InlineData(3605, "1:05", "1h 5sec")]
    [InlineData(3661, "1:01:01", "1h 1m 1sec")]
    [InlineData(86399, "23:59:59", "23h 59m 59sec")]
    [InlineData(86405, "1:05", "1d 5sec")]
    [InlineData(90061, "1:1:01:01", "1d 1h 1m 1sec")]
    public void DurationsReadShortAndWithUnits(int seconds, string shortText, string unitText)
    {
        Assert.Equal(shortText, CommonUtil.FormatDuration(seconds));
        Assert.Equal(unitText, CommonUtil.FormatDurationUnits(seconds));
    }

    [Fact]
    public void NumbersReadAlikeInEveryCountry()
    {
        // Turkish swaps the signs for thousands and decimals and pairs i with a dotted capital.
        // Helpers that followed the current culture would give 1.000 and would not find NIGHT_I.
        CultureInfo.CurrentCulture = new CultureInfo("tr-TR");
        double[] numbers = [0, 0.4, 999, 1000, 1234567, 2499.5, -12000];
        Assert.Equal(["0", "0", "999", "1,000", "1,234,567", "2,500", "-12,000"], numbers.Select(ScoreFormat.FormatNumber));
        Assert.True(CommonUtil.ContainsIgnoreCase(["Song_A", "night_i"], "NIGHT_I"));
        Assert.Equal("01d - 02:03:04", GeneralUtils.FormatTimeSpan(new TimeSpan(1, 2, 3, 4)));
        Assert.Equal("""{"X":1.5,"Y":-2}""", GeneralUtils.ToJson(new Vector2(1.5f, -2)));
    }

    /// <summary>
    /// The marks of Vietnamese go, but ç and ñ stay, so simply stripping all combining marks would
    /// fail the second row. Đ has no Unicode decomposition and needs a replacement of its own.
    /// </summary>
    [Theory]
    [InlineData("Phở bò ĐÊM Ướt", "Pho bo DEM Uot")]
    [InlineData("ça, ñ 1!", "ça, ñ 1!")]
    public void AccentsThatASearchLeavesOutAreTakenAway(string text, string plain) =>
        Assert.Equal(plain, ScoreFormat.RemoveDiacritics(text));

    /// <summary>
    /// One line break at the end passes and two don't, which is how $ behaves in a .NET regular
    /// expression. A last part of one letter is enough, but a dot at the start, two dots in a row
    /// and a hyphen leading the domain are refused.
    /// </summary>
    [Theory]
    [InlineData("first.last+tag@mail.example.org", true)]
    [InlineData("FIRST@EXAMPLE.ORG", true)]
    [InlineData("a@b.c", true)]
    [InlineData("a@b.c\n", true)]
    [InlineData("a@b.c\n\n", false)]
    [InlineData("a@b", false)]
    [InlineData("a..b@c.de", false)]
    [InlineData(".a@c.de", false)]
    [InlineData("a@-c.de", false)]
    [InlineData("a b@c.de", false)]
    [InlineData("a@c.de ", false)]
    public void EmailAddressesAreChecked(string text, bool isValid) => Assert.Equal(isValid, ScoreFormat.IsValidEmail(text));

    /// <summary>
    /// The last two digits go first: 111 ends in 11 and takes th, while 122 ends in 22 and takes
    /// nd.
    /// </summary>
    [Fact]
    public void OrdinalsFollowTheirLastDigits()
    {
        int[] numbers = [1, 2, 3, 4, 11, 12, 13, 21, 22, 23, 111, 122];
        Assert.Equal("1st 2nd 3rd 4th 11th 12th 13th 21st 22nd 23rd 111th 122nd", string.Join(' ', numbers.Select(GeneralUtils.ToOrdinal)));
        Assert.Equal("number 0 is invalid order", Assert.Throws<ArgumentException>(() => GeneralUtils.ToOrdinal(0)).Message);
    }

    [Fact]
    public void ComparisonsAnswerAndDescribeThemselves()
    {
        Assert.True(GeneralUtils.Compare(CompareMode.LESS_THAN, -3, 2));
        Assert.False(GeneralUtils.Compare(CompareMode.MORE_THAN, 5, 5));
        // An undefined mode is treated as equality, here and for the symbol below, where an empty
        // colour also leaves the tag out. NaN equals nothing, not even itself.
        Assert.True(GeneralUtils.Compare((CompareMode)7, 5, 5));
        Assert.False(GeneralUtils.Compare(CompareMode.EQUALS, float.NaN, float.NaN));
        Assert.Equal("<color=#FF0000><</color>", GeneralUtils.CompareSymbol(CompareMode.LESS_THAN, HexColors.RED));
        Assert.Equal("=", GeneralUtils.CompareSymbol((CompareMode)9, ""));
        // A value without a description and a number outside the enum both give an empty text.
        Assert.Equal(["a round one", "", ""], new[] { Fruit.Apple, Fruit.Pear, (Fruit)9 }.Select(fruit => GeneralUtils.GetDescription(fruit)));
    }

    [Fact]
    public void RandomChoicesLeaveTheirSourceAndRepeatWithTheirSeed()
    {
        int[] source = [1, 2, 3, 4, 5];
        var some = ListUtil.TakeRandom(source, 3);
        // This is 3 only if the chosen values all differ and all come from the source.
        Assert.Equal(3, some.Distinct().Intersect(source).Count());
        // Asking for 9 of 5 gives all five once and does not throw.
        Assert.Equal(5, ListUtil.TakeRandom(source, 9).Distinct().Count());
        Assert.Equal([1, 2, 3, 4, 5], source);
        // Two generators with the same seed must agree on the order too, since the lists are
        // compared item by item.
        Assert.Equal(ListUtil.TakeRandom(source, 5, new Random(3)), ListUtil.TakeRandom(source, 5, new Random(3)));
        Assert.Contains(ListUtil.PickRandom(source), source);
    }

    [Fact]
    public void ChildrenGoAtTheEndOfTheFrame()
    {
        var parent = new SceneObject("parent");
        parent.Child("camera").Add<Camera>();
        parent.Child("plain");
        // An inactive child is passed over by DestroyChildrenWith even though it has a camera;
        // DestroyChildren takes it as well.
        parent.Child("hidden", hidden => hidden.SetActive(false)).Add<Camera>();
        GeneralUtils.DestroyChildrenWith<Camera>(parent);
        // All three are still listed here, so code that runs in the same frame must expect
        // children already marked to go.
        Assert.Equal(3, parent.Children.Count);
        world.Step(0.01);
        Assert.Equal(["plain", "hidden"], parent.Children.Select(child => child.Name));
        GeneralUtils.DestroyChildren(parent);
        world.Step(0.01);
        Assert.Empty(parent.Children);
    }
}
