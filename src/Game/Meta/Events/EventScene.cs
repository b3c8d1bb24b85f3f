using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Meta.Events;

/// <summary>The screen of one event: its singers in front of their moon, and the road that climbs up to them.</summary>
public sealed class EventScene(EventPlan plan) : MenuScene
{
    private const string Pictures = "pictures/events";

    /// <summary>How far the picture reaches down from the upper edge.</summary>
    private const float PictureHeight = 474;

    /// <summary>Below the road, for the way on.</summary>
    private const float NextHeight = 196;

    /// <summary>Tall singers stand behind the ledge, small ones on it.</summary>
    private const float HighestHead = -180;
    private const float Scale = 0.62f;

    public override IEnumerable<string> Needs =>
        [.. base.Needs, Pictures, "pictures/discs", Bulbs.Pictures, .. plan.Singers.Select(static id => $"characters/{id}/sheet")];

    protected override void Fill(SceneObject page)
    {
        // The scene brings its own event along.
        LevelController.ins!.eventSongData = plan.MakeSongs(LevelController.ins.songData.listSong);
        AddStage(page);
        var controller = new SceneObject("event").Add<EventController>();
        AddHeader(page, plan.Name.ToUpperInvariant(), controller.OnBtnQuitClick);
        controller.scrollbar = PaperControls.Scroll(page, LayoutDirection.Vertical, EventPaper.Gap, 40);
        controller.scrollbar.Rect.Fill(0, NextHeight, 0, PictureHeight);
        controller.tListHolder = controller.scrollbar.ContentRect.Object;
        controller.tListHolder.Need<LayoutGroup>().Padding = new Border(0, 50, 0, 40);
        var next = Paper.Pill(page, "NEXT", PillKind.Onward, controller.OnBtnNextClick);
        next.Rect.Place(new(0.5f, 0), new(0, 96), new(460, 160));
        controller.txtNext = next.Object.GetInChildren<Text>(includeInactive: true)!;
        RewardSystem.Build();
    }

    /// <summary>A picture between two posts, which only wide windows show, and a ledge, under which the road begins.</summary>
    private void AddStage(SceneObject page)
    {
        var window = page.Child("picture");
        window.Rect.Stretch(new(0, 1), Vector2.One, bottom: -PictureHeight);
        window.Add<ClipArea>();
        var picture = window.Child("sky");
        picture.Rect.Place(new(0.5f, 1), new(0, -380), new(1080, 760));
        picture.Add<Image>(image => image.Sprite = page.World.Content.GetSprite($"{Pictures}#{plan.Id}"));
        for (var i = 0; i < plan.Singers.Length; i++)
            AddSinger(window, plan.Singers[i], (i + 0.5f) / plan.Singers.Length);
        for (var side = 0; side < 2; side++)
            AddBeam(page, new(side, 1), new(side * 40 - 20, -PictureHeight / 2 + 30), new(36, PictureHeight + 60));
        AddBeam(page, new(0.5f, 1), new(0, -PictureHeight), new(1160, 36));
    }

    private static void AddBeam(SceneObject page, Vector2 corner, Vector2 middle, Vector2 size)
    {
        var beam = page.Child("beam");
        beam.Rect.Place(corner, middle, size);
        Paper.AddBox(beam, PaperColors.Violet, 6);
    }

    private static void AddSinger(SceneObject window, string id, float place)
    {
        var pose = window.World.Content.GetSprite($"characters/{id}/sheet#idle0");
        var head = MathF.Min(HighestHead, Scale * pose.Max.Y * pose.PixelsPerUnit - PictureHeight);
        var spot = window.Child("spot");
        spot.Rect.Place(new(place, 1), new(0, head), Vector2.Zero);
        spot.Transform.LocalScale = new(Scale);
        spot.Child(id).Add<MenuSinger>(figure => figure.Singer = id);
    }
}
