/*
 * Tests the parts that a stage brings along for what the play reads from them, and sets a part to
 * null, with a complaint in the log, when it falls short. DropUnusable passes the stage's fields
 * by reference through Test, so that afterwards a part that isn't null has passed its test.
 * StageLoader calls it before it shows the stage and fills in the default popup. IsWhole and
 * HasLaneMarkers only answer, and change nothing.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Takes off a stage what a play can't use. Each part costs its author a line in the log, and the play's own serves instead.</summary>
internal static class StageCheck
{
    public static void DropUnusable(MapData stage)
    {
        Test(ref stage.tapArea, HasLaneMarkers, "marker for each lane");
        Test(ref stage.perfectArea, HasLaneMarkers, "marker for each lane");
        TestNote(ref stage.shortNote);
        TestNote(ref stage.longNote);
        Test(ref stage.tapEffect, IsSplash, "TouchEffect");
        Test(ref stage.healthBarCustom, IsHealthBar, "HealthBar with all its parts");
        Test(ref stage.timeBarCustom, IsTimeBar, "MusicTimeBar with all its parts");
        foreach (var special in stage.noteMappingData?.listNotePrefab ?? [])
        {
            TestNote(ref special.prefab);
            TestNote(ref special.prefabLong);
        }
        // The field holds a component but Test takes objects, so a local stands in and a failure
        // has to be carried back by hand.
        var popup = stage.textScoreBonusEffect?.Object;
        Test(ref popup, IsRatingPopup, "TextScoreBonusEffect with all its parts and ten digits");
        if (popup == null)
            stage.textScoreBonusEffect = null;
    }

    /// <summary>A note skin that lacks something is not worn at all.</summary>
    public static bool IsWhole(NoteThemeData skin) =>
        skin.tapArea is { } area && HasLaneMarkers(area) && HasAllNotes(skin.shortNote) && HasAllNotes(skin.longNote);

    /// <summary>What stays hidden when the area is shown doesn't count: in a whole note skin that is all of it.</summary>
    public static bool HasLaneMarkers(SceneObject area) =>
        area.CollectInChildren<ImageAnimate>(includeInactive: true).Count(marker => ShowsWith(marker.Object, area)) >= GameController.LaneCount;

    /// <summary>
    /// The note comes first: once it is dropped, its touch effect isn't looked at. A bad effect
    /// alone leaves the note in use without it.
    /// </summary>
    private static void TestNote(ref SceneObject? model)
    {
        Test(ref model, IsNote, "BoxBase with an icon");
        if (model?.Get<BoxBase>() is { } note)
            Test(ref note.touchEffPrefab, IsSplash, "TouchEffect");
    }

    /// <summary>
    /// Climbs from the part to the whole and fails at the first object switched off. The whole's
    /// own switch isn't asked, so an area that is still hidden can pass. The part must lie under
    /// the whole, or the climb runs out of parents.
    /// </summary>
    private static bool ShowsWith(SceneObject part, SceneObject whole) => part == whole || (part.ActiveSelf && ShowsWith(part.Parent!, whole));

    private static bool IsSplash(SceneObject model) => model.Get<TouchEffect>() != null;

    private static bool IsNote(SceneObject model) => model.Get<BoxBase>() is { icon: not null };

    /// <summary>
    /// Stricter than IsNote: a skin also needs a picture for each lane, and a missing list fails
    /// like a short one.
    /// </summary>
    private static bool HasAllNotes(SceneObject? model) =>
        model?.Get<BoxBase>() is { icon: not null, iconSpriteList.Length: >= GameController.LaneCount };

    private static bool IsHealthBar(SceneObject model) =>
        model.Get<HealthBar>() is { fillImage: not null, iconSlider: not null, myIcon: not null, opIcon: not null, txtHealth: not null };

    private static bool IsTimeBar(SceneObject model) => model.Get<MusicTimeBar>() is { sliderTime: not null, txtTimeLeft: not null };

    /// <summary>
    /// Without a container the main text is enough. With one, four ratings and ten number pictures
    /// are needed too.
    /// </summary>
    private static bool IsRatingPopup(SceneObject model) =>
        model.Get<TextScoreBonusEffect>() is { mainText: not null } popup && (popup.container == null || HasWordsAndDigits(popup));

    private static bool HasWordsAndDigits(TextScoreBonusEffect popup) =>
        popup is { ratingContainer: not null, comboContainer: not null, ratings.Length: >= 4, numSpritesSource.Length: >= 10 };

    /// <summary>
    /// An absent part passes without complaint, since a stage need not bring it.
    /// </summary>
    private static void Test(ref SceneObject? part, Predicate<SceneObject> isUsable, string need)
    {
        if (part == null || isUsable(part))
            return;
        // Must come before the part is cleared, as it reads the part's world and name.
        part.World.Content.Complain($"The stage can't use \"{part.Name}\": it has no {need}.");
        part = null;
    }
}
