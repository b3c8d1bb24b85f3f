using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>Plays a song, notes when its beat detector reports a beat, and saves the times under the song's id.</summary>
internal sealed class GenerateDataController : Component
{
    private readonly List<float> listNotes = [];

    public string songID = "";
    public string songName = "";
    public string singer = "";
    public AudioSource audioSource = null!;
    public AudioProcessor audioProcessor = null!;

    /// <summary>The song to which the beats belong, also when another is chosen meanwhile; empty before the first recording.</summary>
    public string recordedID { get; private set; } = "";

    /// <summary>Raised with each beat that is noted.</summary>
    public event Action? Recorded;

    /// <summary>A recording runs, and its clock with it.</summary>
    public bool isPlaying { get; private set; }

    /// <summary>Seconds since the recording began.</summary>
    public float currentTime { get; private set; }

    public IReadOnlyList<float> Beats => listNotes;

    public void StartGenerateData()
    {
        World.Log.Info($"StartGenerateData :: songID :: {songID} -- songName :: {songName} -- singer :: {singer}");
        // A second start begins the song anew, as it does the clock.
        audioSource.Stop();
        audioSource.Play();
        currentTime = 0;
        isPlaying = true;
        recordedID = songID;
        listNotes.Clear();
    }

    public void FinishGenerateData()
    {
        World.Log.Info("FinishGenerateData");
        audioSource.Stop();
        isPlaying = false;
        World.Log.Info($"numNote :: {listNotes.Count}");
        if (recordedID.Length > 0)
            DataFileStore.Instance.Save(listNotes, recordedID);
    }

    protected override void OnStart() => audioProcessor.onBeat += RecordBeat;

    protected override void OnStep()
    {
        if (isPlaying)
            currentTime += Clock.Delta;
    }

    protected override void OnDestroy() => audioProcessor.onBeat -= RecordBeat;

    private void RecordBeat()
    {
        World.Log.Info(string.Create(CultureInfo.InvariantCulture, $"Beat!!! --- currentTime :: {currentTime}"));
        listNotes.Add(currentTime);
        Recorded?.Invoke();
    }
}
