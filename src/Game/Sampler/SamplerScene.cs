/*
 * Puts the first sampler screen together from two layers: the exhibits in the world, and a canvas
 * page with lane lamps, sound controls and links to other scenes. Build only places things;
 * afterwards LaneLamps and FingerRings poll the input, SoundDesk answers the pills and the slider,
 * and a link loads its scene by name.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>Every feature of the engine side by side: the place to look when something draws wrongly.</summary>
/// <remarks>Above, what stands in the world, one exhibit a field; below, keys, fingers and sounds, and the way to the other samplers.</remarks>
public sealed class SamplerScene : Scene
{
    /// <summary>
    /// SamplerExhibits has the same two paths of its own, so a change here must be made there too,
    /// or Needs no longer names what it uses.
    /// </summary>
    private const string Singer = "characters/default-bf/";
    private const string Notes = "notes/default-note/sheet#";

    public override IEnumerable<string> Needs => [Singer + "character", "notes/default-note/sheet", "pictures/icons"];

    public override void Build()
    {
        new SceneObject("camera").Add<Camera>(camera => camera.Background = PaperColors.DeepNight);
        SamplerExhibits.Build();
        var page = Paper.Page(Canvas.Make("controls"));
        Paper.Title(page, "SAMPLER", 64).Rect.Place(new(0.5f, 1), new(0, -70), new(700, 100));
        // Meant for the empty field "on a canvas", which stands at (0.75, -0.76) in the world.
        // That is about 169 canvas units to one world unit on both axes, so these numbers must
        // follow if the grid moves.
        DepthExhibits.AddToyOnCanvas(page, new(127, -128));
        AddLanes(page);
        AddSounds(page);
        AddLinks(page);
        page.Add<FingerRings>();
    }

    private static void AddLanes(SceneObject page)
    {
        var report = Paper.Text(page, "Press D F J K, touch the screen, type, turn the wheel", 34);
        report.Rect.Place(new(0.5f, 0), new(0, 350), new(1020, 60));
        page.Add<LaneLamps>(lamps =>
        {
            // The lists grow together, so one index means one lane in all of them, in the order of
            // the keys in LaneLamps.
            lamps.Report = report;
            for (var lane = 0; lane < 4; lane++)
            {
                var marker = page.Child($"lane {lane}");
                // The markers stand at x = -390, -130, 130 and 390. Their size can be zero because
                // LaneLamps fits them to their sprite in each step.
                marker.Rect.Place(new(0.5f, 0), new((lane - 1.5f) * 260, 500), Vector2.Zero);
                marker.Transform.UniformScale = 0.8f;
                lamps.Lamps.Add(marker.Add<Image>());
                lamps.Dark.Add(page.World.Content.GetSprite($"{Notes}marker{lane}"));
                lamps.Lit.Add(page.World.Content.GetSprite($"{Notes}pressed{lane}"));
            }
        });
    }

    private static void AddSounds(SceneObject page)
    {
        var desk = page.Add<SoundDesk>();
        var row = AddRow(page, 250);
        Paper.SmallPill(row, "Music", PillKind.Again, "play", desk.ToggleMusic);
        Paper.SmallPill(row, "Effect", PillKind.Again, "sound", desk.PlayEffect);
        Paper.Text(row, "Speed", 36).SetsRect = true;
        var speed = PaperControls.Slider(row);
        speed.Rect.Size = new(380, 100);
        (speed.Min, speed.Max, speed.Value) = (0.5f, 2, 1);
        // Joined after the starting value is set, so setting it to 1 does not call the desk.
        speed.Changed += desk.SetSpeed;
    }

    private static void AddLinks(SceneObject page)
    {
        var row = PaperControls.Scroll(page, LayoutDirection.Horizontal, spacing: 20, margin: 25);
        row.Rect.Stretch(Vector2.Zero, new(1, 0), 0, 20, 0, -180);
        // Each pass of the loop has its own scene variable, so a pill loads the scene it names and
        // not the last one.
        foreach (var scene in (string[])["Widgets", "Motion", "Singers", "Bounce", "Toys", "Assets", "BeatRecorder"])
            Paper.SmallPill(row.ContentRect.Object, scene, PillKind.Onward, onClick: () => World.Current.Scenes.Load(scene));
    }

    private static SceneObject AddRow(SceneObject page, float height)
    {
        var row = page.Child("row");
        row.Rect.Place(new(0.5f, 0), new(0, height), new(1030, 130));
        row.Add<LayoutGroup>(group => (group.Spacing, group.Align) = (20, TextAlign.Center));
        return row;
    }
}
