using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.OwnMusic;

/// <summary>Fetches a sound file, looks through it, and makes it the music of one free play. The notes stay those of the song.</summary>
public sealed class RhythmDataConverter : SceneController
{
    private const float FadeSeconds = 0.5f;

    /// <summary>A beginning counts when it stands out from this much of the music around it.</summary>
    private const float AnalysisSeconds = 5;
    private const float LongestDownloadSeconds = 120;
    private const int LargestDownload = 64 << 20;

    /// <summary>By then everybody has sung some notes of every song.</summary>
    private const int ShortestSeconds = 10;

    /// <summary>A file on this computer, or the address of one on a server.</summary>
    public string source = "";
    public Text report = null!;
    public SceneObject singersButton = null!;

    private readonly BreakOffer breakOffer = new();
    private AudioClip? audioClip;
    private bool hasFailedToLoad;

    /// <param name="url">A file on this computer or an address on a server.</param>
    /// <param name="onComplete">Gets the sound, or none when it can't be had.</param>
    public IEnumerator FetchAudio(string url, Action<AudioClip?>? onComplete)
    {
        var (log, name) = (World.Log, Path.GetFileName(url));
        Func<Stream> open = () => Files.LengthOf(url) > 0 ? File.OpenRead(url) : throw new InvalidDataException("it is empty, or no file but a pipe");
        if (IsOnline(url))
        {
            using var exchange = World.Services.Web.Send(new WebRequest(url) { LimitBytes = LargestDownload, LimitSeconds = LongestDownloadSeconds });
            yield return Wait.Until(() => exchange.IsDone);
            if (!exchange.IsSuccess)
            {
                log.Error($"File load error.\n{exchange.Fault ?? $"The server refused: {exchange.Status}"}");
                hasFailedToLoad = true;
                onComplete?.Invoke(null);
                yield break;
            }
            open = () => new MemoryStream(exchange.Data);
        }
        var opening = World.Content.ReadAhead(() => AudioClip.Open(name, open, log));
        yield return Wait.Until(() => opening.IsCompleted);
        onComplete?.Invoke(opening.Result);
    }

    public void AnalyzeClip(AudioClip clip)
    {
        audioClip = clip;
        StartRoutine(AnalyzeThenSelectCharacters(clip));
    }

    public void SelectCharacters() => SingerSheet.Open(onNext: EnterGame);

    public void OnBackButtonClicked() => LoadScene(SCENE_MODE_SELECT);

    protected override void OnStart()
    {
        base.OnStart();
        SceneLoading.Instance.EndLoading();
        StartRoutine(FetchAudio(source, OnFetched));
    }

    private static bool IsOnline(string url) => Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https";

    private void OnFetched(AudioClip? clip)
    {
        if (clip?.Length >= ShortestSeconds)
            AnalyzeClip(clip);
        else if (clip != null)
            report.Content = $"This is too short. A play needs {ShortestSeconds} seconds.";
        else
            report.Content = hasFailedToLoad ? "Nothing came from that address."
                : IsOnline(source) || File.Exists(source) ? "Only Ogg Vorbis, MP3 and WAV files will do."
                : $"There is no file {Path.GetFileName(source)}.";
    }

    private IEnumerator AnalyzeThenSelectCharacters(AudioClip clip)
    {
        AlphaLoading.Instance.StartLoading(FadeSeconds);
        var analysis = World.Content.ReadAhead(() => OnsetFinder.Find(clip, AnalysisSeconds));
        yield return Wait.Until(() => analysis.IsCompleted);
        World.Log.Info($"Onset count {analysis.Result.Count}");
        report.SetText($"{(int)clip.Length / 60}:{(int)clip.Length % 60:00} · {analysis.Result.Count} notes and strokes");
        AlphaLoading.Instance.EndLoading(FadeSeconds);
        singersButton.SetActive(true);
        AudioManager2.Instance.PlaySFX("confirmMenu");
        SelectCharacters();
        World.Services.Analytics.SendDesign("DataConvert:end-load-data");
    }

    /// <summary>The song whose stage the player has chosen is sung, or else any. Once it is there, the play is paid for with a break.</summary>
    private void EnterGame()
    {
        var level = LevelController.ins!;
        level.gameMode = GameMode.FreePlay;
        var song = level.GetSong(RepositoryHub.Instance.PlayerInfoRepository.MapInUse) ?? level.SetRandomSong();
        this.FetchSong(song, () => breakOffer.Make(() => StartPlay(song)));
    }

    private void StartPlay(Song song)
    {
        this.EnterGame(new PlayChoice(song) { Difficulty = LevelController.ins!.ChosenDifficulty, Music = audioClip });
        World.Services.Analytics.SendDesign("DataConvert:start-game");
    }
}
