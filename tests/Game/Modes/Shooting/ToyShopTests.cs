using Quadrille.Engine;
using Quadrille.Game.Modes.Shooting;

namespace Quadrille.Tests.Game.Modes.Shooting;

public sealed class ToyShopTests : IDisposable
{
    private readonly GameDriver game = new();

    public ToyShopTests()
    {
        game.GoTo(SceneController.SCENE_LEVEL_SELECT_SHOTTING_GAME);
        game.Run(0.5);
    }

    private double Break => ((LocalAds)game.World.Services.Ads).BreakSeconds + 0.5;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("gun-2", WareOffer.Use, 0, 0)]
    [InlineData("gun-3", WareOffer.Price, 150, 0)]
    [InlineData("gun-3", WareOffer.Price, 149, 149)]
    [InlineData("gun-5", WareOffer.Break, 10, 10)]
    public void WhatIsPaidForIsWhatTheNextPlayIsShotWith(string id, WareOffer offer, int coins, int left)
    {
        PlayerProgressPrefs.SetCoins(coins);
        var shop = OpenShop();
        var ware = shop.Wares.Single(ware => ware.Id == id);
        shop.OnCellClick(ware);
        game.Run(1);
        Assert.Equal(offer, shop.GetOffer(ware));
        shop.OnPress();
        game.Run(Break);
        var isPaid = offer != WareOffer.Price || left < coins;
        Assert.Equal((isPaid ? WareOffer.None : offer, left), (shop.GetOffer(ware), PlayerProgressPrefs.GetCoins()));
        Assert.Equal(isPaid ? id : "gun-1", PlayerProgressPrefs.currentGunId);
        Faults.None(game.Errors);
    }

    [Fact]
    public void ThePickerLendsAnyToyForABreakAndTheShopGivesTheOwnOneBack()
    {
        game.Press("TRY");
        var picker = game.World.Find<SelectGunController>()!;
        Assert.Equal((false, "You are selected this gun!"), (picker.btnSelectGun.IsActive, picker.guideText.Content));
        picker.PrevGun();
        Assert.Equal((true, "Jumping Jester", "Watch an ads to try this gun!"), (picker.btnSelectGun.IsActive, picker.nameText.Content, picker.guideText.Content));
        picker.PrevGun();
        picker.SelectGun();
        // The break was taken for this one.
        picker.NextGun();
        game.Run(Break);
        Assert.Equal("gun-4", PlayerProgressPrefs.currentGunId);

        // The player's own toys cost nothing here either.
        picker.PrevGun();
        picker.PrevGun();
        picker.PrevGun();
        Assert.Equal(("Splash Whale", "USE"), (picker.nameText.Content, picker.selectText.Content));
        picker.SelectGun();
        Assert.Equal("gun-2", PlayerProgressPrefs.currentGunId);
        picker.Hide();

        var shop = OpenShop();
        Assert.Equal((WareOffer.Use, WareOffer.Price), (shop.GetOffer(shop.Wares[0]), shop.GetOffer(shop.Wares[3])));
        shop.OnCellClick(shop.Wares[0]);
        shop.OnPress();
        Assert.Equal("gun-1", PlayerProgressPrefs.currentGunId);
        Faults.None(game.Errors);
    }

    [Fact]
    public void AnEmptyShopOffersNothing()
    {
        var shop = OpenShop();
        shop.Open(new GunsConfig());
        game.Run(1);
        shop.OnPress();
        Assert.Equal((0, null), (shop.Wares.Count, shop.Current));
        Assert.False(game.Shows("USE") || game.Shows("FREE") || game.Shows("EVENT"));
        Faults.None(game.Errors);
    }

    private WeaponSelect OpenShop()
    {
        game.Press("SHOP");
        game.Run(0.5);
        return game.World.Find<WeaponSelect>()!;
    }
}
