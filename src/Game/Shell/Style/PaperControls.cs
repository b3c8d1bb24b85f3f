/*
 * Builds input widgets from child objects, boxes and texts, then hands these parts to the
 * component that runs them. Each method makes its own holder under the given parent and returns
 * the component on it, except that the page of text starts as a plain field and is changed
 * afterwards. Boxes mostly come from Paper, so ink and rim match the other widgets. Sizes are
 * starting values, while the parts inside hang on the holder's edges and follow when it is
 * resized.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Style;

/// <summary>What sets a value or moves what is seen, in the style of <see cref="Paper"/>.</summary>
public static class PaperControls
{
    /// <summary>A switch for a setting.</summary>
    public static Toggle Switch(SceneObject parent)
    {
        var holder = parent.Child("switch");
        holder.Rect.Size = new Vector2(168, 100);
        var box = Paper.AddBox(holder, PaperColors.Violet, Paper.ThinInk);
        // Both knobs stay in place at opposite ends. Switching only swaps which one is painted and
        // which one is clear, so nothing has to move.
        var off = AddKnob(holder, 0);
        var on = AddKnob(holder, 1);
        return holder.Add<Toggle>(toggle =>
        {
            toggle.Paint(box, PaperColors.Violet, PaperColors.Teal);
            toggle.Paint(off, PaperColors.Paper, Color.Clear);
            toggle.Paint(on, Color.Clear, PaperColors.Paper);
        });
    }

    /// <summary>A value between two ends.</summary>
    public static Slider Slider(SceneObject parent)
    {
        var holder = parent.Child("slider");
        holder.Rect.Size = new Vector2(600, 100);
        var track = holder.Child("track");
        // Both anchors lie at half height, and the negative insets open a band of 25 to each side:
        // a track 50 high whatever the holder's height.
        track.Rect.Stretch(new Vector2(0, 0.5f), new Vector2(1, 0.5f), 0, -25, 0, -25);
        Paper.AddBox(track, PaperColors.Panel, Paper.ThinInk);
        var way = holder.Child("way");
        // Fill and handle share this inner stretch, 40 short of the holder at both ends: 520 wide
        // in a holder of 600.
        way.Rect.Fill(40, 0, 40, 0);
        var fill = way.Child("fill");
        // Reaches 25 past the inner stretch at both ends, so 15 of the track still shows beyond
        // it; 40 off above and below leaves a bar 20 high.
        fill.Rect.Stretch(Vector2.Zero, Vector2.One, -25, 40, -25, 40);
        fill.Add<RoundBox>(box => box.Color = PaperColors.Teal);
        var handle = way.Child("handle");
        handle.Rect.Place(new Vector2(0, 0.5f), Vector2.Zero, new Vector2(84));
        Paper.AddBox(handle, PaperColors.Amber, Paper.ThinInk);
        return holder.Add<Slider>(slider => (slider.Fill, slider.Handle) = (fill.Rect, handle.Rect));
    }

    /// <summary>A field to write in, with a sign before it.</summary>
    public static TextField Field(SceneObject parent, string placeholder, string? icon = "search")
    {
        var holder = parent.Child("field");
        holder.Rect.Size = new Vector2(1026, 110);
        holder.Add<RoundBox>(box =>
        {
            box.Color = PaperColors.Panel;
            box.Outline = new Outline(PaperColors.Ink, 4);
            box.OuterOutline = new Outline(PaperColors.Violet, Paper.Rim);
        });
        if (icon != null)
            Paper.Icon(holder, icon, 66, PaperColors.Paper).Rect.Place(new Vector2(0, 0.5f), new Vector2(72, 0), new Vector2(66));
        var window = holder.Child("window");
        // The sign is centred at 72 and 66 wide, so it ends at 105 and the text begins 13 behind
        // it. Without a sign both sides keep 46.
        window.Rect.Fill(icon == null ? 46 : 118, 0, 46, 0);
        // Hint and label are children of this window, so text longer than the field is cut at its
        // edges and doesn't run over the sign.
        window.Add<ClipArea>();
        var hint = Paper.Text(window, placeholder, 40, PaperColors.Paper.WithAlpha(0.55f), TextAlign.Left);
        hint.Rect.Fill();
        var label = Paper.Text(window, "", 40, align: TextAlign.Left);
        label.Rect.Fill();
        return holder.Add<TextField>(field => (field.Label, field.Placeholder, field.CaretColor) = (label, hint.Object, PaperColors.Amber));
    }

    /// <summary>A field for more than a line: what is written is broken where it ends, and moves up.</summary>
    public static TextField Page(SceneObject parent, string placeholder, Vector2 size)
    {
        var field = Field(parent, placeholder, icon: null);
        field.Rect.Size = size;
        field.Object.Need<RoundBox>().Radius = 56;
        // The label's parent is the window that clips the text. This line relies on the label
        // being its direct child; another object between them would get the insets instead.
        field.Label!.Object.Parent!.Rect.Fill(46, 30, 46, 30);
        field.Label.Wrap = true;
        // Hint and label need the same corner, or the text would jump when writing begins.
        field.Label.Align = field.Placeholder!.Need<Text>().Align = TextAlign.TopLeft;
        return field;
    }

    /// <summary>One of several values, with an arrow to each side.</summary>
    public static Selector Selector(SceneObject parent, params ReadOnlySpan<string> options)
    {
        var holder = parent.Child("selector");
        holder.Rect.Size = new Vector2(358, 88);
        Paper.AddBox(holder, PaperColors.Lilac, 5);
        var label = Paper.Text(holder, "", 40, PaperColors.Ink);
        label.FitBox = true;
        // The arrow signs are centred 46 from the edges and 46 wide, so they end at 69 and the
        // words keep clear of them.
        label.Rect.Fill(76, 0, 76, 0);
        var selector = holder.Add<Selector>();
        selector.Label = label;
        selector.Previous = AddArrow(holder, "left", 0, selector.GoBack);
        selector.Next = AddArrow(holder, "right", 1, selector.GoOn);
        // Comes after the label is set, because setting the options also writes the first value
        // into it; without a label that text would be lost until the next change.
        selector.SetOptions(options);
        return selector;
    }

    /// <summary>A row or column of any length that scrolls. Add to its <see cref="ScrollView.ContentRect"/>.</summary>
    /// <param name="margin">Free space before the first and behind the last part.</param>
    public static ScrollView Scroll(SceneObject parent, LayoutDirection direction, float spacing, float margin = 0)
    {
        var holder = parent.Child("scroll");
        var isRow = direction == LayoutDirection.Horizontal;
        var content = holder.Child("content");
        // Held at the top left corner, the content grows to the right as a row and downward as a
        // column, so its beginning stays put when parts are added.
        content.Rect.Pivot = new Vector2(0, 1);
        // A row takes the holder's height and a column its width; the other direction is left to
        // the layout group, which fits it to the parts.
        content.Rect.Stretch(isRow ? Vector2.Zero : new Vector2(0, 1), isRow ? new Vector2(0, 1) : Vector2.One);
        content.Add<LayoutGroup>(group =>
        {
            (group.Direction, group.Spacing, group.Align) = (direction, spacing, isRow ? TextAlign.Left : TextAlign.Top);
            (group.FitWidth, group.FitHeight) = (isRow, !isRow);
            // The margin goes only along the scrolling direction: 40 on a row gives 40 left and
            // right, and nothing above or below.
            group.Padding = isRow ? new Border(margin, 0, margin, 0) : new Border(0, margin, 0, margin);
        });
        return holder.Add<ScrollView>(scroll => (scroll.ContentRect, scroll.Horizontal, scroll.Vertical) = (content.Rect, isRow, !isRow));
    }

    /// <summary>A long list that makes only the rows that are seen.</summary>
    public static RecyclingList List(SceneObject parent, float spacing = 12)
    {
        var holder = parent.Child("list");
        var content = holder.Child("content");
        content.Rect.Pivot = new Vector2(0.5f, 1);
        content.Rect.Stretch(new Vector2(0, 1), Vector2.One);
        return holder.Add<RecyclingList>(list => (list.ContentRect, list.Spacing) = (content.Rect, spacing));
    }

    /// <summary>
    /// Side is 0 for the left end and 1 for the right. The offset turns with it, 50 or -50, so both
    /// knobs sit equally far inside.
    /// </summary>
    private static RoundBox AddKnob(SceneObject holder, float side)
    {
        var knob = holder.Child("knob");
        knob.Rect.Place(new Vector2(side, 0.5f), new Vector2(50 - 100 * side, 0), new Vector2(56));
        return knob.Add<RoundBox>();
    }

    /// <summary>
    /// The listener is added straight to OnClick, which suits a component's own method such as the
    /// selector's, and is copied along with the widget.
    /// </summary>
    private static Button AddArrow(SceneObject holder, string icon, float side, Action onClick)
    {
        var arrow = holder.Child(icon);
        arrow.Rect.Place(new Vector2(side, 0.5f), new Vector2(46 - 92 * side, 0), new Vector2(100));
        Paper.Icon(arrow, icon, 46, PaperColors.Ink);
        return arrow.Add<Button>(button => button.OnClick.Add(onClick));
    }
}
