using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>The choice of the side to sing. The other side opens for good after one break.</summary>
public sealed class SwapCharacterSelect : Component
{
    public SideChoice char1 = null!;
    public SideChoice char2 = null!;
    public SceneObject gLockChar2 = null!;
    public Song song = null!;

    /// <summary>The player sings the opponent's side.</summary>
    public bool isSwapCharacter;

    /// <summary>Called when the player has chosen.</summary>
    public Action? onValueChanged;

    private GameMode gameMode;
    [NotCopied] private readonly BreakOffer breakOffer = new();

    /// <summary>Shows the two sides of a song and the choice that was made for it.</summary>
    public void Init(Song shown, GameMode mode, bool isOther)
    {
        (song, gameMode) = (shown, mode);
        var cast = SongCast.Of(shown);
        char1.Show(cast.First);
        char2.Show(cast.Second);
        Show(isOther);
        UpdateLockChar2();
    }

    public void SelectChar1() => Select(isOther: false);

    public void SelectChar2()
    {
        if (song.IsCharacter2Unlocked(gameMode))
            Select(isOther: true);
        else
            OfferBreak(song);
    }

    public void SwapCharacter()
    {
        if (isSwapCharacter)
            SelectChar1();
        else
            SelectChar2();
    }

    private void OfferBreak(Song wanted) =>
        breakOffer.Make(() => OnUnlockChar2Rewarded(wanted));

    private void OnUnlockChar2Rewarded(Song wanted)
    {
        wanted.SetCharacter2Unlocked();
        World.Services.Analytics.SendDesign("SwapCharacter:Unlock:" + wanted.id);
        // The row may show another song by now.
        if (song != wanted)
            return;
        UpdateLockChar2();
        SelectChar2();
    }

    private void UpdateLockChar2() => gLockChar2.SetActive(!song.IsCharacter2Unlocked(gameMode));

    private void Select(bool isOther)
    {
        Show(isOther);
        onValueChanged?.Invoke();
    }

    private void Show(bool isOther)
    {
        isSwapCharacter = isOther;
        char1.SetChosen(!isOther);
        char2.SetChosen(isOther);
    }
}
