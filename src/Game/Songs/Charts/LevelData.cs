using Quadrille.Engine;

namespace Quadrille.Game.Songs.Charts;

/// <summary>The chart of one song at one difficulty, from whichever place has it.</summary>
public class LevelData : Component
{
    /// <summary>The notes, sorted by start time.</summary>
    [NotCopied] public readonly List<BoxBaseData> boxes = [];

    /// <summary>Notes that the music is too short for: they never come.</summary>
    [NotCopied] public readonly List<BoxBaseData> notesBehindEnd = [];

    /// <summary>Added to the base note speed, in units a second.</summary>
    public float offsetSpeed;

    /// <summary>Sound length of notes without one, in seconds.</summary>
    public int minLength;

    /// <summary>How many notes the play takes from the chart.</summary>
    public int numNote;
    public int bpm;
    public string songID = "";
    public float startTime;
    public float endTime;

    /// <summary>Head and sections of a section-notes chart.</summary>
    public LevelSong? level;

    /// <summary>There is nothing to play.</summary>
    public virtual bool IsEmpty => boxes.Count == 0;

    /// <summary>Loads a chart: the stage's own, else a file of the player's data folder, else the built-in one.</summary>
    /// <exception cref="FormatException">The text is no chart.</exception>
    public void Init(Song song, GameDifficulty difficulty, MapData? mapData)
    {
        songID = song.id;
        if (StageChart(mapData, difficulty) is { } text)
            Read(text);
        else if (!TryReadPlayersChart(song.GetFileId() + LevelController.GetDifficultyText(difficulty)))
            Read(BuiltInChart(song, difficulty));
    }

    /// <summary>Leaves out what lies behind the end of the music, and ends the notes that are held beyond it.</summary>
    public virtual void EndAt(float end)
    {
        notesBehindEnd.AddRange(boxes.Where(note => note.start_time >= end));
        boxes.RemoveAll(note => note.start_time >= end);
        foreach (var note in boxes)
            note.length = Math.Min(note.length, end - note.start_time);
        numNote = Math.Min(numNote, boxes.Count);
    }

    /// <summary>The beats of the song, in the seconds of the chart: a note may bring a new tempo.</summary>
    public TempoMap FindTempos()
    {
        var tempos = new TempoMap(bpm);
        foreach (var note in boxes)
        {
            if (note.bpm > 0)
                tempos.ChangeAt(note.start_time, note.bpm);
        }
        return tempos;
    }

    /// <summary>Reads a section-notes chart.</summary>
    public virtual LevelSong LoadV2(string chartText)
    {
        SectionNotesChart.Read(chartText, this);
        return level!;
    }

    /// <summary>Reads a short-key chart.</summary>
    protected virtual void LoadV1(string chartText) => ShortKeyChart.Read(chartText, this);

    /// <summary>Equal times keep the order of the chart, so that a play repeats exactly.</summary>
    internal void SortBoxes()
    {
        for (var i = 1; i < boxes.Count; i++)
        {
            if (boxes[i].start_time < boxes[i - 1].start_time)
            {
                var sorted = boxes.OrderBy(static note => note.start_time).ToList();
                boxes.Clear();
                boxes.AddRange(sorted);
                return;
            }
        }
    }

    private static string? StageChart(MapData? mapData, GameDifficulty difficulty) =>
        mapData.IsAlive() && (int)difficulty < mapData.noteDatas.Count ? mapData.noteDatas[(int)difficulty].Text : null;

    private void Read(string text)
    {
        boxes.Clear();
        notesBehindEnd.Clear();
        level = null;
        if (text.Contains("sectionNotes", StringComparison.Ordinal))
            LoadV2(text);
        else if (text.Length > 0)
            LoadV1(text);
    }

    /// <summary>An empty or unreadable file must not hide a good built-in chart.</summary>
    private bool TryReadPlayersChart(string chartName)
    {
        var file = chartName + ".json";
        if (World.Current.Files.ReadText(file) is not { Length: > 0 } text)
            return false;
        try
        {
            Read(text);
            return !IsEmpty;
        }
        catch (FormatException fault)
        {
            World.Current.Log.Warning($"\"{file}\" is no chart, the game's own is played: {fault.Message}");
            return false;
        }
    }

    private static string BuiltInChart(Song song, GameDifficulty difficulty)
    {
        var world = World.Current;
        if (GameContent.GetChart(song.id, difficulty) is { } chart)
            return chart;
        world.Log.Error($"Can not find Level {song.id}, {difficulty}");
        if (GameContent.GetChart(Song.TutorialId) is { } tutorial)
            return tutorial;
        world.Log.Error("Can not find Level " + Song.TutorialId);
        SceneController.ins?.LoadScene(SceneController.SCENE_HOME);
        return "";
    }
}
