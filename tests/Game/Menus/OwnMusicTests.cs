using System.Diagnostics;
using Quadrille.Fairground;
using Quadrille.Game;
using Quadrille.Tests.Engine.Sound;

namespace Quadrille.Tests.Game.Menus;

public sealed class OwnMusicTests : IDisposable
{
    private readonly string file = Path.Combine(Directory.CreateTempSubdirectory("quadrille-music-").FullName, "strokes.wav");
    private readonly GameDriver game = new();

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
    }

    [Fact]
    public void ASoundFileIsTheMusicOfOnePlay()
    {
        File.WriteAllBytes(file, OnsetFinderTests.MakeStrokes(seconds: 40, gap: 0.5, hum: 0));
        GameSetup.StartOwnMusic(file);
        game.RunUntil(() => game.Shows("PLAY"));
        game.Press("PLAY");
        Assert.Equal("strokes.wav", PlayedClip());

        var first = GameController.THIS!;
        first.StartLoadNextLevel();
        first.ReplayLevel();
        game.RunUntil(() => GameController.THIS != first);
        Assert.Equal("strokes.wav", PlayedClip());

        GameController.THIS!.GoToHome();
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT);
        LevelController.ins!.StartGame(GameDriver.Choose("quillop"));
        game.GoTo(SceneController.SCENE_GAME);
        Assert.NotEqual("strokes.wav", PlayedClip());
        Faults.None(game.Errors);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("no sound")]
    public void WhatCannotBePlayedIsTold(string? content)
    {
        if (content != null)
            File.WriteAllText(file, content);
        GameSetup.StartOwnMusic(file);
        game.Run(2);
        Assert.False(game.Shows("SINGERS"));
        Assert.Single(game.Errors);
        game.World.Find<RhythmDataConverter>()!.OnBackButtonClicked();
        game.RunUntil(() => game.Scene == SceneController.SCENE_MODE_SELECT);
    }

    [Fact]
    public void AServerCanHaveTheFile()
    {
        using var server = new FairServer { Spoils = static _ => OnsetFinderTests.MakeStrokes(seconds: 10, gap: 0.5, hum: 0) };
        GameSetup.StartOwnMusic(server.Address + "/check");
        for (var watch = Stopwatch.StartNew(); !game.Shows("SINGERS"); game.Run(1 / 60.0))
            Assert.True(watch.Elapsed.TotalSeconds < 20, "The file never came.");
        Assert.StartsWith("0:10 · 19 ", game.World.Find<RhythmDataConverter>()!.report.Content, StringComparison.Ordinal);
    }

    private string PlayedClip()
    {
        game.RunUntil(() => GameController.THIS is { gameState: GameState.PLAYING });
        return GameController.THIS!.musicController.musicPlayer.GetMusicSource().Clip!.Name;
    }
}
