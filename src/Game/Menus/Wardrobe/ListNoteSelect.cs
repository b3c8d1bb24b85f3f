/*
 * Fills a shelf with the note skins and keeps a tint for each one but the default. OnSelected
 * swaps the description for the sliders and loads the stored tint, while LoadPreview builds the
 * notes in the booth. A slider change comes back through OnNoteColorChanged, which stores it under
 * the current ware's id and repaints the preview held in the shared field.
 */
using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>The shelf of note skins. All but the default one can be tinted.</summary>
public sealed class ListNoteSelect : CharacterSelect
{
    public ColorPicker colorPicker = null!;

    private NotePreview? preview;

    public void Init()
    {
        Kind = Wearable.Notes;
        Fill(GameContent.GetNoteSkins().listNotesThemeData.Select(static skin => new Ware(skin.id, skin.iconSprite)
        {
            Name = skin.name,
            Description = skin.line,
            CanUnlockByAds = skin.canUnlockByAds,
            EventId = skin.eventId,
        }));
    }

    protected override void OnCreate() => colorPicker.OnColorChanged += OnNoteColorChanged;

    protected override void OnSelected(Ware ware)
    {
        // Must come before SetDefaultColor: with no preview, OnNoteColorChanged returns early and
        // stores nothing if the picker reports the change.
        preview = null;
        var hasColor = ware.Id != DefaultId;
        colorPicker.Object.SetActive(hasColor);
        tDescription?.Object.SetActive(!hasColor);
        if (hasColor)
            colorPicker.SetDefaultColor(PlayerProgressPrefs.GetNoteColor(ware.Id));
    }

    protected override IEnumerator LoadPreview(Ware ware, SceneObject holder)
    {
        // A missing or incomplete theme leaves the booth without notes.
        if (GameContent.GetNoteTheme(ware.Id) is not { } theme || !StageCheck.IsWhole(theme))
            yield break;
        preview = holder.Child("notes").Add<NotePreview>();
        preview.Show(theme);
        if (ware.Id != DefaultId)
            preview.SetColor(PlayerProgressPrefs.GetNoteColor(ware.Id));
    }

    private void OnNoteColorChanged(Color color)
    {
        // While the sliders are being set for another skin, nothing is shown that they could belong to.
        if (Current is not { } ware || !preview.IsAlive())
            return;
        PlayerProgressPrefs.SetNoteColor(ware.Id, color);
        preview.SetColor(color);
    }
}
