/*
 * Feeds a recycling list with rows that are made on demand. OnCreate builds one template for open
 * songs and one for locked songs, then names this component as the list's source. From there the
 * list asks for the count, the sizes and the views, and RowView takes a row of the fitting
 * template and writes the song's name into it.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>A thousand made-up songs, to see how a long list moves.</summary>
internal sealed class SongRows : Component, IListSource
{
    private SceneObject open = null!;
    private SceneObject locked = null!;

    public RecyclingList List { get; set; } = null!;

    public int Count => 1000;

    /// <summary>
    /// The size and the template in RowView hang on the same test, so a row gets the height meant
    /// for its card.
    /// </summary>
    public float RowSize(int index) => IsLocked(index) ? 298 : 336;

    public SceneObject RowView(int index, RecyclingList list)
    {
        // A row may have shown another song before, so whatever differs between songs of one kind
        // must be set here each time.
        var row = list.TakeRow(IsLocked(index) ? locked : open);
        row.Find("card/name")!.Need<Text>().SetText($"{index + 1}. Song");
        return row;
    }

    /// <summary>
    /// List must be set by the time this runs.
    /// </summary>
    protected override void OnCreate()
    {
        List.Rect.Fill();
        open = World.Scenes.BuildTemplate(() => BuildRow(CardKind.Light, card =>
        {
            Paper.Text(card, "Best 12,480", 36, PaperColors.Mauve, TextAlign.Left).Rect.Place(new(0, 1), new(550, -180), new(600, 50));
            Paper.Icon(card, "star", 80).Rect.Place(new(1, 1), new(-266, -118), new(80));
            Paper.RoundButton(card, "play", kind: PillKind.Onward).Rect.Place(new(1, 1), new(-132, -118), new(168, 140));
            Paper.Seam(card).Rect.Place(new(0.5f, 0), new(0, 114), new(928, 6));
            PaperControls.Selector(card, "easy", "normal", "hard").Object.Rect.Place(Vector2.Zero, new(419, 68), new(358, 88));
            Paper.Icon(card, "settings", 80, PaperColors.Ink).Rect.Place(new(1, 0), new(-118, 68), new(80));
        }));
        locked = World.Scenes.BuildTemplate(() => BuildRow(CardKind.Locked, card =>
        {
            Paper.SmallPill(card, "×3", PillKind.Again, "cupSign").Rect.Place(new(1, 0), new(-339, 94), new(190, 124));
            Paper.SmallPill(card, "100", PillKind.Earned, "coin").Rect.Place(new(1, 0), new(-138, 94), new(188, 124));
        }));
        // Comes last, because RowView needs both templates as soon as the list asks for a row.
        List.Source = this;
    }

    /// <summary>
    /// Indexes 3, 7, 11 and so on are locked, which are shown as songs 4, 8 and 12.
    /// </summary>
    private static bool IsLocked(int index) => index % 4 == 3;

    private static SceneObject BuildRow(CardKind kind, Action<SceneObject> fill)
    {
        var row = new SceneObject("row", isWidget: true);
        var card = Paper.Card(row, kind).Object;
        card.Rect.Fill(22, 0, 22, 0);
        var name = Paper.Text(card, "", 54, PaperColors.Ink, TextAlign.Left);
        // RowView finds the text by this name, so the two must change together.
        name.Object.Name = "name";
        name.Rect.Place(new(0, 1), new(480, -82), new(460, 70));
        Paper.Text(card, "Corvo", 38, PaperColors.Mauve, TextAlign.Left).Rect.Place(new(0, 1), new(480, -134), new(460, 50));
        fill(card);
        return row;
    }
}
