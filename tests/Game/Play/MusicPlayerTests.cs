/*
 * Loads and plays music from three sources, a stage's clips, files and a clip handed over
 * directly, and checks when and how often the player answers. The constructor counts completions
 * and errors, and each test steps the world of TestContent by hand, so nothing moves on between
 * checks. Loading comes first in each test, then playing, pausing or seeking.
 */
using Quadrille.Engine;
using Quadrille.Tests.Engine.Content;
using Quadrille.Tests.Engine.Sound;

namespace Quadrille.Tests.Game.Play;

public sealed class MusicPlayerTests : IDisposable
{
    /// <summary>
    /// Initializers run from top to bottom, so this world is made before the player's SceneObject.
    /// </summary>
    private readonly TestContent files = new();
    private readonly MusicPlayer player = new SceneObject("player").Add<MusicPlayer>();
    private readonly AudioClip music = SoundRoom.Tone(100, 12);
    private readonly AudioClip voices = SoundRoom.Tone(200, 12);
    private int completed;
    private int failed;

    public MusicPlayerTests()
    {
        player.onLoadMusicCompleted += () => completed++;
        player.onLoadMusicError += () => failed++;
    }

    public void Dispose() => files.Dispose();

    [Fact]
    public void TheStagesClipsAreReadyAfterAFixedStep()
    {
        var stage = new SceneObject("stage").Add<MapData>(map => (map.musicInst, map.musicVoice) = (music, voices));
        player.LoadSongAudio(new Song { id = "dawn" }, stage);
        // After 0.01 seconds there must be no answer yet, and after 0.02 there must be one.
        files.World.Step(0.01);
        Assert.Equal(0, completed);
        files.World.Step(0.01);
        Assert.Equal((1, 12f), (completed, player.GetLength()));

        player.Play(leadIn: 1);
        files.World.Step(0.25);
        Assert.Equal((0f, 0.75), (player.GetTime(), player.TimeUntilStart));
        // The lead-in has 0.75 seconds left, so this step reaches 0.25. One second at double speed
        // adds 2, and the pause holds it at 2.25.
        files.World.Step(1);
        player.ChangePlaybackSpeed(2);
        files.World.Step(1);
        player.Pause();
        files.World.Step(1);
        Assert.Equal(2.25, player.PreciseTime, 0.000001);
        // The speed survives the pause and the seek: 5 + 2 * 1 = 7.
        player.ChangeTime(5);
        player.Play();
        files.World.Step(1);
        Assert.Equal(7, player.PreciseTime, 0.000001);
        player.Dispose();
        Assert.True(player.IsPlaying);
    }

    /// <summary>
    /// The instrumental alone is enough even if the song claims vocals, while vocals alone are a
    /// failure. The row with "-" writes a plain dawn.mp3 without a suffix, and an empty one writes
    /// no file.
    /// </summary>
    [Theory]
    [InlineData("_Inst _Voices", true, 1, 0)]
    [InlineData("_Inst", true, 1, 0)]
    [InlineData("_Voices", true, 0, 1)]
    [InlineData("", true, 0, 1)]
    [InlineData("", false, 0, 1)]
    [InlineData("-", false, 1, 0)]
    public void FilesAnswerOnceWhateverIsMissing(string present, bool hasVocal, int completions, int failures)
    {
        var tone = File.ReadAllBytes(AudioClipTests.PathOf("tone.mp3"));
        foreach (var part in present.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            files.World.Files.WriteWhole($"MusicData/dawn{part.Trim('-')}.mp3", tone);
        player.LoadSongAudio(new Song { id = "dawn", hasVocal = hasVocal }, mapData: null);
        Assert.Equal(0, completed + failed);
        // Runs on for five steps, so that a second answer or a late one of the other kind would be
        // counted.
        for (var i = 0; i < 5; i++)
            files.World.Step(0.01);
        Assert.Equal((completions, failures), (completed, failed));
        player.Dispose();
        Assert.Equal(0, player.GetLength());
    }

    [Fact]
    public void AClipOfThePlayersOwnAnswersAtOnceAndLeavesTheSongsRecordAlone()
    {
        var song = new Song { id = "dawn", hasVocal = true };
        player.LoadSongAudio(song, music);
        // No step has been run, so the answer must come within the call itself.
        Assert.Equal(1, completed);
        Assert.True(song.hasVocal);
        player.Play();
        files.World.Step(1);
        Assert.Equal(1, player.GetTime(), 0.0001f);
    }
}
