using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Meta.Events;

/// <summary>The screen of one event: its singers in front of their moon, and the road that climbs up to them.</summary>
public sealed class EventScene(EventPlan plan) : MenuScene
{
    /// <summary>How far the picture reaches down from the upper edge.</summary>
    private const float PictureHeight = 474;

    public override IEnumerable<string> Needs =>
        [.. base.Needs, "pictures/weeks", "pictures/discs", Bulbs.Pictures, .. plan.Singers.Select(static id => $"characters/{id}/sheet")];

    protected override void Fill(SceneObject page)
    {
        // The scene brings its own event along.
        LevelController.ins!.eventSongData = plan.MakeSongs(LevelController.ins.songData.listSong);
        AddPicture(page);
        var controller = new SceneObject("event").Add<EventController>();
        AddHeader(page, plan.Name.ToUpperInvariant(), controller.OnBtnQuitClick);
        controller.scrollbar = PaperControls.Scroll(page, LayoutDirection.Vertical, EventPaper.Gap, 40);
        controller.scrollbar.Rect.Fill(0, 0, 0, PictureHeight);
        controller.tListHolder = controller.scrollbar.ContentRect.Object;
        controller.tListHolder.Need<LayoutGroup>().Padding = new Border(0, 50, 0, 270);
        var ledge = page.Child("ledge");
        ledge.Rect.Stretch(new(0, 1), Vector2.One, -40, -PictureHeight - 18, -40, PictureHeight - 18);
        Paper.AddBox(ledge, PaperColors.Violet, 6);
        var next = Paper.Pill(page, "NEXT", PillKind.Onward, controller.OnBtnNextClick);
        next.Rect.Place(new(0.5f, 0), new(0, 96), new(460, 160));
        controller.gRewardReceive = EventPaper.AddPanel(page);
    }

    private void AddPicture(SceneObject page)
    {
        var window = page.Child("picture");
        window.Rect.Stretch(new(0, 1), Vector2.One, bottom: -PictureHeight);
        window.Add<ClipArea>();
        var moon = window.Child("moon");
        moon.Rect.Place(new(0.5f), new(0, -90), new(560));
        moon.Add<Image>(picture => picture.Sprite = page.World.Content.GetSprite($"pictures/weeks#{plan.Picture}"));
        for (var i = 0; i < plan.Singers.Length; i++)
            AddSinger(window, plan.Singers[i], (i + 0.5f) / plan.Singers.Length);
    }

    private static void AddSinger(SceneObject window, string id, float place)
    {
        var spot = window.Child("spot");
        spot.Rect.Place(new(place, 1), new(0, -180), Vector2.Zero);
        spot.Transform.LocalScale = new(0.62f);
        spot.Child(id).Add<MenuSinger>(figure => figure.Sheet = $"characters/{id}/sheet");
    }
}
