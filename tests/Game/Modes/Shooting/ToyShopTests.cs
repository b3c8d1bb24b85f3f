/*
 * Buys, tries and uses toys in the shop and in the picker of the shooting mode's song list. Each
 * test has a temporary folder that the game keeps its progress in; Reopen closes the game and
 * opens another on the same folder, which shows what lasts and what was only lent. OpenShop and
 * OpenPicker press their buttons in that list, where Open leaves the game.
 */
using Quadrille.Engine;
using Quadrille.Game.Modes.Shooting;

namespace Quadrille.Tests.Game.Modes.Shooting;

public sealed class ToyShopTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("quadrille-test-").FullName;
    private GameDriver game;

    public ToyShopTests() => game = Open();

    /// <summary>
    /// Half a second longer than the break itself, so that what it pays for has been handed over.
    /// </summary>
    private double Break => ((LocalAds)game.World.Services.Ads).BreakSeconds + 0.5;

    public void Dispose()
    {
        // The game is closed before the folder it works in is deleted.
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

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
        // Only a price can fail: with 149 coins for a toy of 150 the coins stay as they were. A
        // break or a toy already owned leaves the coins alone and still succeeds.
        var isPaid = offer != WareOffer.Price || left < coins;
        // A toy that has been taken has no offer left, as it is now the one in use; a failed
        // purchase keeps its offer.
        Assert.Equal((isPaid ? WareOffer.None : offer, left), (shop.GetOffer(ware), PlayerProgressPrefs.GetCoins()));
        Assert.Equal(isPaid ? id : "gun-1", PlayerProgressPrefs.currentGunId);
        Faults.None(game.Errors);
    }

    [Fact]
    public void TryLendsAToyForOneBreakUntilTheGameIsClosed()
    {
        var picker = OpenPicker();
        // The picker opens on the toy in use, which needs no button.
        Assert.Equal((false, "In your hands."), (picker.btnSelectGun.IsActive, picker.guideText.Content));
        // What the shop gives for a break isn't lent for one.
        picker.PrevGun();
        Assert.Equal((false, "Jumping Jester", "SHOP gives it for a short break, for good."), (picker.btnSelectGun.IsActive, picker.nameText.Content, picker.guideText.Content));
        picker.PrevGun();
        Assert.Equal(("TRY", "After a short break it is yours until you close the game."), (picker.selectText.Content, picker.guideText.Content));
        picker.SelectGun();
        // The break was taken for this one.
        picker.NextGun();
        game.Run(Break);
        // The loan goes to the toy shown when the break began, though the picker has moved on
        // since.
        Assert.Equal("gun-4", PlayerProgressPrefs.currentGunId);

        // The player's own toys cost nothing here either, and the lent one comes back for nothing.
        foreach (var (name, id) in new[] { ("Splash Whale", "gun-2"), ("Confetti Horn", "gun-4") })
        {
            // Steps on until the name comes up, which relies on the picker going round from the
            // last toy to the first.
            while (picker.nameText.Content != name)
                picker.NextGun();
            Assert.Equal("USE", picker.selectText.Content);
            picker.SelectGun();
            Assert.Equal(id, GunsConfig.Load().Current.gunID);
        }
        picker.Hide();
        var shop = OpenShop();
        // Lending doesn't make a toy the player's own, so the fourth ware still has its price.
        Assert.Equal((WareOffer.Use, WareOffer.Price), (shop.GetOffer(shop.Wares[0]), shop.GetOffer(shop.Wares[3])));

        Reopen();
        // The loan ends with the game, and the last toy used that the player owns comes back.
        Assert.Equal("gun-2", GunsConfig.Load().Current.gunID);
        // Earlier versions kept what they had lent.
        PlayerProgressPrefs.SetCurrentGunId("gun-4");
        Reopen();
        Assert.Equal("gun-2", GunsConfig.Load().Current.gunID);
        Faults.None(game.Errors);
    }

    [Fact]
    public void WhoOwnsAllToysHasNoneToTry()
    {
        Assert.True(game.Shows("TRY"));
        foreach (var toy in GunsConfig.Load().listGuns)
            GunsConfig.Own(toy.gunID);
        // Opened anew, the list decides about its TRY button with all toys owned.
        Reopen();
        Assert.False(game.Shows("TRY"));
    }

    [Fact]
    public void AnEmptyShopOffersNothing()
    {
        var shop = OpenShop();
        // An empty config leaves no ware to stand on, so the press below has nothing to act on and
        // must do no harm.
        shop.Open(new GunsConfig());
        game.Run(1);
        shop.OnPress();
        Assert.Equal((0, null), (shop.Wares.Count, shop.Current));
        Assert.False(game.Shows("USE") || game.Shows("FREE") || game.Shows("EVENT"));
        Faults.None(game.Errors);
    }

    private GameDriver Open()
    {
        var opened = new GameDriver(folder);
        opened.GoTo(SceneController.SCENE_LEVEL_SELECT_SHOTTING_GAME);
        opened.Run(0.5);
        return opened;
    }

    private void Reopen()
    {
        // The old game is closed first, as both use the same folder.
        game.Dispose();
        game = Open();
    }

    private SelectGunController OpenPicker()
    {
        game.Press("TRY");
        return game.World.Find<SelectGunController>()!;
    }

    private WeaponSelect OpenShop()
    {
        game.Press("SHOP");
        game.Run(0.5);
        return game.World.Find<WeaponSelect>()!;
    }
}
