/*
 * Lets somebody choose a song, listen to it and save the beats that a GenerateDataController
 * finds. Build makes the recorder with its audio parts first, because the song list, the bars, the
 * report and the two buttons are set up around it. Choosing a song writes its names and clip into
 * the recorder; START and FINISH drive it, and its Recorded event keeps the report line up to
 * date.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>Records the beats of a song by ear, for whoever writes its chart: a file of times in the data folder.</summary>
public sealed class BeatRecorderScene : Scene
{
    private const float BarWidth = 64;
    private const float LoudestBar = 900;

    public override IEnumerable<string> Needs => ["pictures/icons"];

    public override void Build()
    {
        new SceneObject("camera").Add<Camera>(camera => camera.Background = PaperColors.DeepNight);
        var page = Paper.Page(Canvas.Make("recorder"));
        Paper.Title(page, "BEATS", 64).Rect.Place(new(0.5f, 1), new(0, -70), new(700, 100));
        var recorder = page.Add<GenerateDataController>(recorder =>
        {
            recorder.audioSource = page.Add<AudioSource>();
            recorder.audioProcessor = page.Add<AudioProcessor>();
        });
        // Comes after the recorder has its audioSource, since the first song's clip is put there
        // at once.
        AddSongs(page, recorder);
        AddBars(page);
        var report = AddReport(page, recorder);
        var row = page.Child("row");
        row.Rect.Place(new(0.5f, 0), new(0, 160), new(1000, 166));
        row.Add<LayoutGroup>(group => (group.Spacing, group.Align) = (40, TextAlign.Center));
        Paper.Pill(row, "START", PillKind.Onward, recorder.StartGenerateData).Rect.Size = new(440, 166);
        Paper.Pill(row, "FINISH", PillKind.Back, Finish).Rect.Size = new(440, 166);

        void Finish()
        {
            recorder.FinishGenerateData();
            // Asked only after the recorder has finished. An empty recordedID stands for no
            // recording, so the report asks for START instead of naming a file.
            report.Content = recorder.recordedID.Length == 0
                ? "Nothing is recorded yet: press START"
                : $"{recorder.Beats.Count} beats are saved in {recorder.recordedID}.dat";
        }
    }

    private static void AddSongs(SceneObject page, GenerateDataController recorder)
    {
        var songs = LevelController.ins!.allSongs;
        // The captions keep the order of allSongs, so the selector's index also finds the song in
        // Choose. A song without a name is listed by its id.
        var selector = PaperControls.Selector(page, [.. songs.Select(static song => song.songName ?? song.id)]);
        selector.Object.Rect.Place(new(0.5f, 1), new(0, -220), new(900, 100));
        selector.Changed += Choose;
        // Chooses the first song by hand, so that START has a clip even if nobody touches the
        // selector. This needs at least one song in the list.
        Choose(0);

        void Choose(int index)
        {
            var song = songs[index];
            (recorder.songID, recorder.songName, recorder.singer) = (song.id, song.songName ?? "", song.singer ?? "");
            recorder.audioSource.Clip = page.World.Content.GetClip($"songs/{song.id}/{song.GetInstFileName()}");
        }
    }

    /// <summary>What the detector hears, the lowest octave first.</summary>
    private static void AddBars(SceneObject page)
    {
        var bars = page.Child("bars");
        bars.Rect.Place(new(0.5f), new(0, -420), new(1000, 0));
        bars.Add<SpectrumEffects>(effects =>
        {
            (effects.width, effects.height) = (1, 8);
            effects.cubeList = new SceneObject[AudioProcessor.Bands];
            for (var i = 0; i < AudioProcessor.Bands; i++)
            {
                var bar = effects.cubeList[i] = bars.Child("bar");
                // The pivot on the lower edge keeps the foot of the bar in place, so a change of
                // its Y scale moves only the top.
                bar.Rect.Pivot = new(0.5f, 0);
                // Neighbours lie 80 apart, 64 for the bar and 16 for the gap; taking away half of
                // the last index centres the row.
                bar.Rect.Place(new(0.5f), new((i - (AudioProcessor.Bands - 1) / 2f) * (BarWidth + 16), 0), new(BarWidth, LoudestBar));
                // Starts flat. LoudestBar is the height at a Y scale of 1.
                bar.Transform.LocalScale = new Vector3(1, 0, 1);
                bar.Add<Image>(image => image.Color = PaperColors.Teal);
            }
        });
    }

    private static Text AddReport(SceneObject page, GenerateDataController recorder)
    {
        var report = Paper.Text(page, "Start, listen, finish: the beats go to the data folder", 40);
        report.Rect.Place(new(0.5f, 0), new(0, 330), new(1000, 60));
        // Count and time are read anew at each event, so the line tells the state at the latest
        // beat.
        recorder.Recorded += () => report.SetText($"{recorder.Beats.Count} beats, the last at {recorder.currentTime:0.00}");
        return report;
    }
}
