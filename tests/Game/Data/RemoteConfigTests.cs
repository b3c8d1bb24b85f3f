/*
 * Checks how RemoteConfig brings texts from a remote source into the static fields of
 * GameConstants, where a field's name is its key. The constructor puts a SetValues in place of the
 * source; a test fills it, sets IsReady and then either calls LoadNewConfig itself or lets a
 * RemoteConfig component notice the arrival during World.Step. The texts are also kept in
 * world.Store, from which the next start reads them before the source is ready.
 */
using System.Reflection;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Data;

public sealed class RemoteConfigTests : IDisposable
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });
    private readonly SetValues remote = new();

    public RemoteConfigTests() => world.Services.RemoteValues = remote;

    public void Dispose() => world.Dispose();

    /// <summary>
    /// German writes a comma for decimals and a dot between thousands, so "7.5" read by the current
    /// culture would not give seven and a half. The blanks around the whole number must be ignored
    /// too.
    /// </summary>
    [Fact, Culture("de-DE")]
    public void EveryKeyLandsInItsFieldInEveryLanguage()
    {
        var fields = typeof(GameConstants).GetFields(BindingFlags.Public | BindingFlags.Static);
        foreach (var field in fields)
        {
            remote.Values[field.Name] = field.GetValue(null) switch
            {
                GameConstant<int> => " 7 ",
                GameConstant<float> => "7.5",
                GameConstant<string> => "seven",
                GameConstant<Color> => "#07070780",
                _ => "",
            };
        }
        remote.IsReady = true;
        RemoteConfig.LoadNewConfig();
        // Nearest moves the sent value into the limits of its field, so a constant that does not
        // allow 7 passes if it holds its closest limit. In the colour, hex 07 is 7 and hex 80 is
        // 128, each out of 255.
        var landed = fields.Count(field => field.GetValue(null) switch
        {
            GameConstant<int> whole => whole == whole.Nearest(7),
            GameConstant<float> number => number == number.Nearest(7.5f),
            GameConstant<string> text => text == "seven",
            GameConstant<Color> color => color == new Color(7 / 255f, 7 / 255f, 7 / 255f, 128 / 255f),
            _ => false,
        });
        // The number of fields that took their value. A new constant of one of these four kinds
        // raises it and needs a new number here.
        Assert.Equal(111, landed);
    }

    /// <summary>
    /// Empty text, a word, a decimal comma, a number beyond the range of a float and NaN are all
    /// refused, and the fields keep their defaults.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("fast")]
    [InlineData("7,5")]
    [InlineData("1e99")]
    [InlineData("NaN")]
    public void WhatIsNoValueChangesNothing(string text)
    {
        remote.IsReady = true;
        foreach (var key in new[] { "DBSPEED", "NUMREVIVAL", "maColor" })
            remote.Values[key] = text;
        RemoteConfig.LoadNewConfig();
        Assert.Equal((6.25f, 2, GameConstants.maColor.Initial), (GameConstants.DBSPEED.Value, GameConstants.NUMREVIVAL.Value, GameConstants.maColor.Value));
        // The text is stored as it came even though the field refused it.
        Assert.Equal(text, world.Store.GetString("DBSPEED"));
    }

    /// <summary>
    /// DGDMODE gets the text itself and the others get it with two zeros, so "9" sends 9 and 900
    /// and "-9" sends -9 and -900. Each result is the upper or lower limit of its field.
    /// </summary>
    [Theory]
    [InlineData("9", 2, 30, 100, 0)]
    [InlineData("-9", 0, 1, 1, -4.5f)]
    public void AValueThatWouldEndAPlayStopsAtItsLimit(string text, int difficulty, float speed, int holdUnits, float line)
    {
        remote.IsReady = true;
        foreach (var key in new[] { "DGDMODE", "DBSPEED", "MAXHLNC", "LINEPOSY" })
            remote.Values[key] = key == "DGDMODE" ? text : text + "00";
        RemoteConfig.LoadNewConfig();
        Assert.Equal((difficulty, speed, holdUnits, line), (GameConstants.DGDMODE.Value, GameConstants.DBSPEED.Value, GameConstants.MAXHLNC.Value, GameConstants.LINEPOSY.Value));
    }

    [Fact]
    public void AValueThatIsTakenBackIsGoneAtTheSecondStart()
    {
        remote.IsReady = true;
        (remote.Values["POLICYURL"], remote.Values["MAXHEL"]) = ("https://example.org", "40");
        RemoteConfig.LoadNewConfig();
        remote.Values.Clear();
        RemoteConfig.LoadNewConfig();
        // A key that no longer comes overwrites its stored text with an empty one, so the old
        // value cannot return at a later start.
        Assert.Equal(("", ""), (world.Store.GetString("POLICYURL"), world.Store.GetString("MAXHEL")));
    }

    [Fact]
    public void ValuesAreReadAtTheStartAndOnceMoreWhenTheyArrive()
    {
        world.Store.SetString("MAXHEL", "40");
        var config = new SceneObject("remote").Add<RemoteConfig>();
        var loads = 0;
        config.onRemoteConfigLoad += () => loads++;
        // Adding the component has already read the stored 40, but isLoad stays false until the
        // source is ready.
        Assert.Equal((40, false), (GameConstants.MAXHEL.Value, config.isLoad));

        remote.Values["MAXHEL"] = "50";
        remote.IsReady = true;
        // Several steps pass to show that the arrival is handled once, not in each frame.
        for (var i = 0; i < 3; i++)
            world.Step(0.02);
        Assert.Equal((50, true, 1), (GameConstants.MAXHEL.Value, config.isLoad, loads));
        Assert.Equal("50", world.Store.GetString("MAXHEL"));

        var second = new SceneObject("second").Add<RemoteConfig>();
        world.Step(0.02);
        // A second component removes itself within a step, and ins stays with the first.
        Assert.False(second.IsAlive());
        Assert.Same(config, RemoteConfig.ins);
    }

    [Fact]
    public void AFeatureHasItsOwnKey()
    {
        remote.IsReady = true;
        remote.Values["OLSBT"] = "0";
        Assert.Equal(0, RemoteConfig.GetRemoteInt(RemoteFeature.LUCKY_STAR_BOOST_ITEM, 1));
        Assert.Equal(1, RemoteConfig.GetRemoteInt(RemoteFeature.FOOD_MODE, 1));
    }

    [Fact]
    public void OfSeveralVariantsTheSwitchShowsOneAndALaterValueAnother()
    {
        new SceneObject("remote").Add<RemoteConfig>();
        // Variant n is shown when the constant is n. CUSTOMMOS starts at 2, so the third is the
        // first to be seen.
        var variants = Enumerable.Range(0, 3).Select(static value => new SceneObject($"variant {value}").Add<ObjectEnableController>(variant =>
        {
            variant.feature = RemoteFeature.CUSTOM_MAP_OR_SONG;
            variant.objectEnableConfigValues = [value];
            variant.defaultVariableName = nameof(GameConstants.CUSTOMMOS);
        }).Object).ToList();
        world.Step(0.02);
        Assert.Equal([false, false, true], variants.Select(static variant => variant.IsActive));

        remote.Values["CUSTOMMOS"] = "1";
        remote.IsReady = true;
        world.Step(0.02);
        // The second variant was inactive when the value came, so the change has to reach objects
        // that are switched off.
        Assert.Equal([false, true, false], variants.Select(static variant => variant.IsActive));
    }
}
