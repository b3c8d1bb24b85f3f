/*
 * Tests the models that a stage brings along and clears the references to those that lack a needed
 * component. DropUnusable hands each field by reference to Test together with a predicate, and
 * Test complains and sets the field to null on failure. It has to run before a play uses these
 * fields, and whoever reads them afterwards must expect null.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Core.LanePlay;

/// <summary>Takes off a stage what a play can't use. Each part costs its author a line in the log, and the play's own serves instead.</summary>
internal static class StageCheck
{
    public static void DropUnusable(MapData stage)
    {
        Test(ref stage.tapArea, HasLaneMarkers, "marker for each lane");
        Test(ref stage.perfectArea, HasLaneMarkers, "marker for each lane");
        Test(ref stage.shortNote, IsNote, "BoxBase with an icon");
        Test(ref stage.longNote, IsNote, "BoxBase with an icon");
        Test(ref stage.tapEffect, static effect => effect.Get<TouchEffect>() != null, "TouchEffect");
        Test(ref stage.healthBarCustom, IsHealthBar, "HealthBar with all its parts");
        // A stage without a mapping or a list skips this; otherwise the entries of the mapping are
        // changed in place.
        foreach (var special in stage.noteMappingData?.listNotePrefab ?? [])
        {
            Test(ref special.prefab, IsNote, "BoxBase with an icon");
            Test(ref special.prefabLong, IsNote, "BoxBase with an icon");
        }
    }

    /// <summary>
    /// Only counts: inactive markers are included and more than one for each lane is fine.
    /// </summary>
    public static bool HasLaneMarkers(SceneObject area)
    {
        var markers = new List<ImageAnimate>();
        area.CollectInChildren(markers, includeInactive: true);
        return markers.Count >= GameController.LaneCount;
    }

    /// <summary>
    /// Also false when the model has no BoxBase at all.
    /// </summary>
    private static bool IsNote(SceneObject model) => model.Get<BoxBase>() is { icon: not null };

    private static bool IsHealthBar(SceneObject model) =>
        model.Get<HealthBar>() is { fillImage: not null, iconSlider: not null, myIcon: not null, opIcon: not null, txtHealth: not null };

    private static void Test(ref SceneObject? part, Predicate<SceneObject> isUsable, string need)
    {
        // An empty field is no mistake, so it passes without a complaint.
        if (part == null || isUsable(part))
            return;
        part.World.Content.Complain($"The stage can't use \"{part.Name}\": it has no {need}.");
        part = null;
    }
}
