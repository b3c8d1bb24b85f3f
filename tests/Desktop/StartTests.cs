/*
 * Checks how the program is started: which command lines StartOptions accepts, what the program
 * says and saves when it has no screen, and whether the play script finds files from the player's
 * folder. The tests of the program run it as a process of its own through StartWithoutScreen,
 * which expects exit code 2 and returns the error output. Folders made for a test are deleted even
 * when it fails.
 */
using System.Diagnostics;
using Quadrille.Desktop;
using Quadrille.Tests.Content;

namespace Quadrille.Tests.Desktop;

public class StartTests
{
    /// <summary>
    /// Some options need a partner: a difficulty needs a song, and --bot a mode or a stage. Others
    /// exclude each other, such as a scene and a song. The last line ends in a space, so Split
    /// yields an empty folder name after --data.
    /// </summary>
    [Theory]
    [InlineData("--song quillop --difficulty hard", true)]
    [InlineData("--song quillop --difficulty 77", false)]
    [InlineData("--difficulty hard", false)]
    [InlineData("--mode food --bot", true)]
    [InlineData("--mode 77", false)]
    [InlineData("--bot", false)]
    [InlineData("--stage moth --bot", true)]
    [InlineData("--stage moth --difficulty hard", false)]
    [InlineData("--song quillop --music a.ogg", false)]
    [InlineData("--scene Home --song quillop", false)]
    [InlineData("--scene Home --data saved --console", true)]
    [InlineData("--data saved", true)]
    [InlineData("--data ", false)]
    public void WhatMakesNoSenseIsRefused(string line, bool isRight) =>
        Assert.Equal(isRight, StartOptions.TryParse(line.Split(' '), out _, out _));

    [Fact]
    public void WhoeverNamesAModeThatIsNotThereIsToldWhichAre()
    {
        StartOptions.TryParse(["--mode", "bounce"], out _, out var problem);
        Assert.Contains(nameof(GameMode.BounderFreePlay), problem);
    }

    /// <summary>
    /// /dev/null is no folder, so nothing can be created beneath it, whatever rights the user has.
    /// </summary>
    [Fact, Trait("Category", "Window")]
    public void AHomeFolderThatCannotBeMadeIsTold() =>
        Assert.Contains("The folder of the saved game can't be written.", StartWithoutScreen("/dev/null/data"));

    /// <summary>What is kept before the first scene was there for it, however quickly it is built.</summary>
    [Fact, Trait("Category", "Window")]
    public void TheFirstSceneBeginsWithTheRemoteValues()
    {
        var folder = Directory.CreateTempSubdirectory("quadrille-start-");
        try
        {
            // The file must lie there before the program starts. Its value is then sought in
            // store.json, which is read only after the program has ended.
            File.WriteAllText(Path.Combine(folder.FullName, "remote.json"), """{ "TUTOSID": "escapement" }""");
            StartWithoutScreen(folder.FullName, "--data", folder.FullName);
            Assert.Contains("escapement", File.ReadAllText(Path.Combine(folder.FullName, "store.json")));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    [Fact]
    public void APlayerNamesFilesFromWhereTheyStand()
    {
        // On Windows the program is started itself.
        if (OperatingSystem.IsWindows())
            return;
        var folder = Directory.CreateTempSubdirectory("quadrille-start-");
        try
        {
            var (game, player) = (folder.CreateSubdirectory("game"), folder.CreateSubdirectory("player"));
            // Builds the folders of a finished game around a copy of the real play script. The dll
            // may be empty because a false dotnet gets it.
            Directory.CreateDirectory(Path.Combine(game.FullName, "src/Desktop/bin/Release/net10.0"));
            File.WriteAllText(Path.Combine(game.FullName, "src/Desktop/bin/Release/net10.0/Quadrille.dll"), "");
            File.Copy(Path.Combine(ContentFolder.Path, "../play"), Path.Combine(game.FullName, "play"));
            File.WriteAllText(Path.Combine(player.FullName, "song.ogg"), "la la");
            // In place of the game somebody opens the file that it was given.
            var dotnet = Path.Combine(folder.FullName, "dotnet");
            // The third argument is the song when dotnet is given the dll, then --music, then the
            // file. If its path were taken from the game's folder, cat would find nothing and the
            // output would be empty.
            File.WriteAllText(dotnet, "#!/bin/sh\ncat \"$3\"\n");
            // Without the right to execute, the shell would pass over this file.
            File.SetUnixFileMode(dotnet, UnixFileMode.UserRead | UnixFileMode.UserExecute);
            var start = new ProcessStartInfo("bash", ["../game/play", "--music", "song.ogg"]) { WorkingDirectory = player.FullName, RedirectStandardOutput = true };
            // The folder goes in front, so that the false dotnet is found before the real one.
            start.Environment["PATH"] = $"{folder.FullName}:{Environment.GetEnvironmentVariable("PATH")}";
            using var playing = Process.Start(start)!;
            Assert.Equal("la la", playing.StandardOutput.ReadToEnd());
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>Without a screen the program ends by itself once it has made the game.</summary>
    /// <returns>What it complains about.</returns>
    private static string StartWithoutScreen(string home, params string[] way)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Quadrille.dll"), .. way]) { RedirectStandardError = true };
        // Saved data goes into the test's folder rather than that of whoever runs the tests.
        start.Environment["XDG_DATA_HOME"] = home;
        // Both variables must go, or the program could open a window on the screen of whoever runs
        // the tests.
        start.Environment.Remove("DISPLAY");
        start.Environment.Remove("WAYLAND_DISPLAY");
        using var game = Process.Start(start)!;
        // Read to the end before waiting: a program that fills the pipe would otherwise wait for a
        // reader while the test waits for it.
        var said = game.StandardError.ReadToEnd();
        game.WaitForExit();
        Assert.Equal(2, game.ExitCode);
        return said;
    }
}
