/*
 * Lets the player pick the note direction of one song and guards the rising one with a break. Init
 * must come first, as it sets the song that the other methods work on. A choice then goes through
 * Choose, which shows it and calls onValueChanged, while Init uses Show alone and so reports
 * nothing.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>The choice between falling and rising notes. Rising ones open for good after one break for each song.</summary>
public sealed class SelectGameNoteDirection : Component
{
    public NoteDirection noteDirection = NoteDirection.UP_TO_DOWN;
    public Widget tabNoteDown = null!;
    public Widget tabNoteUp = null!;
    public SceneObject iconNoteUpLock = null!;

    /// <summary>Called when the player has chosen.</summary>
    public Action? onValueChanged;

    private Song song = null!;
    [NotCopied] private readonly BreakOffer breakOffer = new();

    /// <summary>Shows what a song offers, and the choice that was made for it.</summary>
    public void Init(Song shown, NoteDirection chosen)
    {
        song = shown;
        Object.SetActive(shown.hasNoteUpMode);
        // A stored choice of rising notes counts only while they are open for this song; otherwise
        // falling notes are shown.
        var isOpen = shown.hasNoteUpMode && shown.IsNoteUpUnlocked();
        iconNoteUpLock.SetActive(!isOpen);
        Show(isOpen ? chosen : NoteDirection.UP_TO_DOWN);
    }

    public void SelectGameNoteDown() => Choose(NoteDirection.UP_TO_DOWN);

    public void SelectGameNoteUp()
    {
        if (song.IsNoteUpUnlocked())
            Choose(NoteDirection.DOWN_TO_UP);
        else
            OfferBreak(song);
    }

    /// <summary>
    /// With rising notes still locked this offers the break, and the direction stays as it is until
    /// the reward comes.
    /// </summary>
    public void SwapGameNote()
    {
        if (noteDirection == NoteDirection.UP_TO_DOWN)
            SelectGameNoteUp();
        else
            SelectGameNoteDown();
    }

    private static Color ColorOf(bool isChosen) => isChosen ? PaperColors.Teal : PaperColors.Lilac;

    /// <summary>
    /// The song is passed along because Init may have set another one by the time the break ends.
    /// </summary>
    private void OfferBreak(Song wanted) => breakOffer.Make(() => OnRewarded(wanted));

    private void OnRewarded(Song wanted)
    {
        wanted.SetNoteUpUnlocked();
        World.Services.Analytics.SendDesign("SelectGameNoteDirection:Unlock:" + wanted.id);
        // The song that was paid for stays unlocked, but the display and the choice now belong to
        // another song and are left alone.
        if (song != wanted)
            return;
        iconNoteUpLock.SetActive(false);
        Choose(NoteDirection.DOWN_TO_UP);
    }

    private void Choose(NoteDirection direction)
    {
        Show(direction);
        onValueChanged?.Invoke();
    }

    private void Show(NoteDirection direction)
    {
        noteDirection = direction;
        tabNoteDown.Color = ColorOf(direction == NoteDirection.UP_TO_DOWN);
        tabNoteUp.Color = ColorOf(direction == NoteDirection.DOWN_TO_UP);
    }
}
