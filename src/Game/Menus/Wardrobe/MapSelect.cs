/*
 * Offers the places of songs for the next one, and shows them in the booth. Init needs the coming
 * song, because the default ware stands for that song's own place. The default is previewed at
 * once; another place waits until PreviewMap notes it in previewed, which both OnSelected and
 * LoadPreview check.
 */
using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>The shelf of places in which the next song can be sung. It begins with the song's own one.</summary>
public sealed class MapSelect : CharacterSelect
{
    /// <summary>Asks for a look at a place that is not shown by itself.</summary>
    public SceneObject buttonPreview = null!;

    private Song song = null!;
    private Ware? previewed;

    public void Init(Song next)
    {
        song = next;
        Kind = Wearable.Place;
        Fill(LevelController.ins!.songData.listSongOffline
            .Where(static song => song.isSelectBackground)
            .Select(static song => new Ware(song.id, GameContent.PlaceIcon(song) ?? song.opCharacterIcon)
            {
                Name = song.songName ?? "",
                Label = song.singer ?? "",
                Description = GameContent.PlaceLine(song),
            })
            .Prepend(new Ware(DefaultId, GameContent.PlaceIcon(next)) { Name = "The song's own", Label = "Every song", Description = "Every song in the place it was written for." }));
    }

    public void PreviewMap()
    {
        // Noted before ShowAgain, since the preview is loaded only for the ware that equals it.
        // Just one is remembered: after a look at A and then at B, A has to be asked for again.
        previewed = Current;
        ShowAgain();
    }

    protected override string GetGuideLine(WareOffer offer) =>
        offer == WareOffer.None && Current?.Id == DefaultId ? "In use for all songs" : base.GetGuideLine(offer);

    protected override void OnSelected(Ware ware) => buttonPreview.SetActive(ware.Id != DefaultId && ware != previewed);

    protected override IEnumerator LoadPreview(Ware ware, SceneObject holder)
    {
        if (ware.Id != DefaultId && ware != previewed)
            yield break;
        var shown = ware.Id == DefaultId ? song : LevelController.ins!.songData.listSong.Find(other => other.id == ware.Id)!;
        var pack = AssetDeliveryDownload.Instance!.CheckAndDownloadMap(shown);
        // The download is stepped by hand and its waits are passed on, so the content is read only
        // after it has ended.
        while (pack.MoveNext())
            yield return pack.Current;
        var files = World.Content.LoadAhead([GameContent.PlacePath(shown)]);
        while (!files.IsDone)
            yield return null;
        // If no place can be made, the booth is left empty.
        if (GameContent.MakePlace(shown) is not { } place)
            yield break;
        place.Object.SetParent(holder, keepWorldPlace: false);
        place.Transform.LocalPosition = Vector3.Zero;
        // Only the place is to be seen, so the singers it brings are switched off.
        foreach (var singer in new[] { place.myPlayer, place.opPlayer, place.girlFriendPlayer })
            singer.OrNone()?.Object.SetActive(false);
    }
}
