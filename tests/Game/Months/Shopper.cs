/*
 * Goes through the singers, the stalls with their songs, the notes and the stages, and pays for
 * what it can there. LookAtEverything opens each screen before it looks for the shelf in the
 * world, and that order must stay. Each purchase is told to the diary before the button is
 * pressed, which is how a thing paid for twice comes to light. The diary outlasts the evening, so
 * names must stay the same from one evening to the next.
 */
using Quadrille.Engine;
using Quadrille.Game.Modes.Shooting;
using Quadrille.Game.Modes.SingerTest;

namespace Quadrille.Tests.Game.Months;

/// <summary>Goes from list to list and from shelf to shelf, and pays whatever is asked, in breaks or in coins while there are some.</summary>
internal sealed class Shopper(GameDriver game, Diary diary)
{
    public void LookAtEverything()
    {
        SingerSheet.Open();
        var singers = game.World.Find<CharacterResourceCollectionController>()!;
        foreach (var role in Enumerable.Range(0, CharacterResourceCollectionController.RoleNames.Count()))
        {
            singers.ShowRole(role);
            BuyFrom(singers);
        }
        // LookAtSongs takes ListScene as not null and relies on this filter for it.
        foreach (var mode in ModeTable.All.Where(static stall => !stall.IsLocked).Select(static stall => stall.Mode).Where(static mode => mode.Record.ListScene != null && mode != GameMode.Challenge))
            LookAtSongs(mode);
        NoteSheet.Open();
        BuyFrom(game.World.Find<ListNoteSelect>()!);
        MapSheet.Open(LevelController.ins!.allSongs[1]);
        BuyFrom(game.World.Find<MapSelect>()!, static place => $"The stage of “{place.Name}”");
    }

    private void LookAtSongs(GameMode mode)
    {
        game.GoTo(mode.Record.ListScene!);
        game.Run(0.5);
        if (mode == GameMode.FreePlayShottingGame)
        {
            game.Press("SHOP");
            game.Run(0.5);
            BuyFrom(game.World.Find<WeaponSelect>()!);
        }
        foreach (var singer in game.World.FindAll<CharacterItemUI>().FindAll(static singer => singer.iconLock.IsActive))
        {
            // Who can be tested isn't one's own at the fair, but the other way round.
            if (diary.Owns(singer.data.name))
                diary.Complain($"{singer.data.name} is hers and can't be tested.");
            // “A test of” somebody is another name than hers, so a test and a later purchase don't
            // count as paid for twice, but two tests of her do.
            TakeBreak($"a test of {singer.data.name}", singer.UnlockCharacter);
        }
        if (ListSongController.ins is not { } list)
            return;
        for (var i = 0; i < list.listSongs.Count; i++)
        {
            list.scroller.JumpTo(i);
            game.Run(0.1);
            LookAt(list.scroller.FindRow(i)!.Get<SongUI>());
        }
    }

    private void LookAt(SongUI? row)
    {
        if (row?.song is not { } song)
            return;
        if (row.unlockByCoinObject.IsActive && PlayerProgressPrefs.GetCoins() >= song.GetCoinPrice())
        {
            diary.Pay($"the song “{song.songName}”", $"{song.GetCoinPrice()} coins");
            row.OnClickUnlockByCoin();
            game.Run(1);
        }
        if (row.swapCharacterSelect.gLockChar2.IsActive)
            TakeBreak($"the other side of “{song.songName}”", row.swapCharacterSelect.SelectChar2);
        if (row.selectGameNoteDirection is { iconNoteUpLock.IsActive: true } directions)
            TakeBreak($"rising notes in “{song.songName}”", directions.SelectGameNoteUp);
        if (row.unlockGroup.IsActive)
            LookAtOptions(row, song);
    }

    /// <summary>They offer what the row does, which has been paid for.</summary>
    private void LookAtOptions(SongUI row, Song song)
    {
        row.OnClickCustomSongOptionPopup();
        if (SongOptionPopup.ins is not { } options)
            return;
        // Asks for the second side and, where the song has them, for rising notes. Both were dealt
        // with at the row before, so a break still asked for here is a fault.
        options.OnSelectCharacter2();
        options.noteUp?.IsOn = song.hasNoteUpMode;
        if (options.buttonPlayByAds.IsActive)
            diary.Complain($"The options of “{song.songName}” cost a break for what she has.");
        options.Hide();
    }

    private void BuyFrom(WareSelect shelf, Func<Ware, string>? nameOf = null)
    {
        // A copy, so that a purchase may change the shelf's wares without breaking the loop.
        foreach (var ware in shelf.Wares.ToList())
        {
            shelf.OnCellClick(ware);
            var name = nameOf?.Invoke(ware) ?? ware.Name;
            switch (shelf.GetOffer(ware))
            {
                case WareOffer.Break:
                    TakeBreak(name, shelf.OnPress);
                    break;
                // Too few coins lead to the default branch: with 300 in hand and a price of 500
                // the ware is left, and the check below is skipped.
                case WareOffer.Price when PlayerProgressPrefs.GetCoins() >= ware.Coin:
                    diary.Pay(name, $"{ware.Coin} coins");
                    shelf.OnPress();
                    break;
                default:
                    continue;
            }
            if (!shelf.IsUnlocked(ware))
                diary.Complain($"{name} was paid for and isn't there.");
        }
    }

    private void TakeBreak(string thing, Action press)
    {
        // After the press the game runs through the whole break and half a second more, so a break
        // of 5 seconds takes 5.5. The length is read from LocalAds, and the cast fails with
        // another service.
        diary.Pay(thing, "a break");
        press();
        game.Run(((LocalAds)game.World.Services.Ads).BreakSeconds + 0.5);
    }
}
