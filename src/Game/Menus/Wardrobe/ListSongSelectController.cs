/*
 * Lists the songs whose music can be borrowed, as rows of a recycling list instead of a row of
 * cells. Init makes the wares, and ShowWares then names this shelf as the source of the list,
 * which asks it for the count, height and view of rows. Rows are reused, so RowView fills them
 * anew.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>The shelf of music that the next song can be sung to. It begins with the song's own.</summary>
public sealed class ListSongSelectController : CharacterSelect, IListSource
{
    private const float RowHeight = 280;

    public RecyclingList scroller = null!;

    /// <summary>Model of the rows.</summary>
    public WareCell cellView = null!;

    public int Count => Wares.Count;

    public void Init()
    {
        Kind = Wearable.Music;
        var songs = LevelController.ins!.listSong;
        // The default entry is a copy of the first song under another id, so the list must hold at
        // least one song.
        Fill(songs.Prepend(new Song(songs[0]) { id = PlayerInfoStore.DefaultMusicId, songName = "The song's own" }).Select(static song => new Ware(song.id, song.opCharacterIcon)
        {
            Name = song.songName ?? "",
            Label = song.id == PlayerInfoStore.DefaultMusicId ? "Every song" : song.singer ?? "",
            Description = song.id == PlayerInfoStore.DefaultMusicId
                ? "Every song to its own music."
                : $"The next song is sung to the music of <color=#FF9800>{song.songName}</color>.",
        }));
    }

    public float RowSize(int index) => RowHeight;

    public SceneObject RowView(int index, RecyclingList list)
    {
        var row = list.TakeRow(cellView.Object);
        var cell = row.Need<WareCell>();
        // Set before Show, which ends in UpdateStatus and asks the shelf for the offer.
        cell.shelf = this;
        cell.Show(Wares[index]);
        return row;
    }

    protected override void ShowWares() => scroller.Source = this;

    protected override void UpdateState()
    {
        // Rows out of view need no update here, as RowView refreshes their state through Show.
        var (first, last) = scroller.VisibleRange;
        for (var i = first; i <= last; i++)
            scroller.FindRow(i)?.Need<WareCell>().UpdateStatus();
    }
}
