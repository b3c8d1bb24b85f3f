/*
 * Shows a note skin in the booth of its shelf. PaintLanes draws the background once into the room,
 * apart from any preview, so that skins can change over it. Show then copies the markers of a
 * theme and adds its notes, keeping both in fields for SetColor. Thus Show has to run before a
 * tint has any effect.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>A note skin on four short lanes: its markers, a note in each, and one that is held.</summary>
public sealed class NotePreview : Component
{
    /// <summary>Height of the notes over the line.</summary>
    private const float NoteHeight = 1.5f;
    private const float HeldLength = 1.6f;
    private const int HeldLane = 1;

    /// <summary>
    /// Middles of the lanes, 1.6 apart. The strips are 1.57 wide, which leaves a gap of 0.03.
    /// </summary>
    private static readonly float[] Lanes = [-2.4f, -0.8f, 0.8f, 2.4f];

    private readonly List<SpriteRenderer> notes = [];
    private TapAreaController? markers;

    /// <summary>Paints the lanes once for all skins.</summary>
    public static void PaintLanes(SceneObject room)
    {
        for (var lane = 0; lane < Lanes.Length; lane++)
        {
            // The upper strip reaches from 0 to 3.8 and the lower one from -2 to 0, so they meet
            // at the line.
            Add(room, Sprite.Square, new(Lanes[lane], 1.9f), -10, new(1.57f, 3.8f)).Color = PaperColors.Lanes[lane].WithAlpha(0.2f);
            Add(room, Sprite.Square, new(Lanes[lane], -1), -10, new(1.57f, 2)).Color = PaperColors.DeepNight.WithAlpha(0.6f);
        }
        Add(room, Sprite.Square, Vector2.Zero, -9, new(6.4f, 0.04f)).Color = PaperColors.Paper.WithAlpha(0.4f);
    }

    public void Show(NoteThemeData theme)
    {
        // A copy, so that tinting the markers and switching them on leaves the theme's own model
        // alone.
        var area = theme.tapArea!.Copy(Object);
        area.SetActive(true);
        markers = area.Get<TapAreaController>();
        var (tapped, held) = (theme.shortNote!.Need<BoxBase>(), theme.longNote!.Need<BoxBase>());
        // The held body is optional and lies at order 80, behind the notes at 84.
        if (held.lineSpriteList.ElementAtOrDefault(HeldLane) is { } body)
            notes.Add(AddNote(body, HeldLane, 80, new(body.Size.X, HeldLength)));
        // Needs a sprite for each of the four lanes; a shorter list throws.
        for (var lane = 0; lane < Lanes.Length; lane++)
            notes.Add(AddNote(tapped.iconSpriteList[lane], lane, 84, null));
    }

    /// <summary>Tints what the play would tint, and leaves each picture its own alpha.</summary>
    public void SetColor(Color color)
    {
        foreach (var note in notes)
            note.Color = color.WithAlpha(note.Alpha);
        markers?.SetColor(color);
    }

    private static SpriteRenderer Add(SceneObject parent, Sprite sprite, Vector2 place, int order, Vector2? size)
    {
        var holder = new SceneObject("part", parent) { Transform = { LocalPosition = new Vector3(place, 0) } };
        return holder.Add<SpriteRenderer>(picture => (picture.Sprite, picture.Order, picture.DrawSize) = (sprite, order, size));
    }

    private SpriteRenderer AddNote(Sprite sprite, int lane, int order, Vector2? size)
    {
        var note = Add(Object, sprite, new(Lanes[lane], NoteHeight), order, size);
        // A body with a given size already has its final length, so only its width is scaled; a
        // plain note is scaled both ways.
        note.Transform.LocalScale = new Vector3(GameConstants.DBSIZE, size == null ? GameConstants.DBSIZE : 1, 1);
        return note;
    }
}
