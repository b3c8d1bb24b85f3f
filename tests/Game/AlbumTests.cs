/*
 * Drives the whole game without a player and saves pictures of what it shows. With no album
 * folder, one picture of the first screen is taken and only its size is checked. Otherwise
 * LookAround opens each listed scene again and again, pressing one new button each time, and
 * LookAtPlay then goes through the play, pause, won and lost screens of each chosen mode. The set
 * of pressed names is shared by all scenes and is what brings LookAround to an end.
 */
using System.Globalization;
using Quadrille.Desktop;
using Quadrille.Engine;
using Quadrille.Game;
using Quadrille.Tests.Game.Evenings;
using Quadrille.Tests.Game.Menus;

namespace Quadrille.Tests.Game;

/// <summary>ALBUM=FOLDER in the environment has a picture of every screen taken, and of what each of its buttons opens; SIZE=540x1260 in a window of that size.</summary>
public sealed class AlbumTests : IDisposable
{
    private readonly string? album = Environment.GetEnvironmentVariable("ALBUM");
    private readonly GameDriver game = new(faultsThrow: false) { FrameSeconds = 1 / 30.0 };
    /// <summary>
    /// Holds both scene names and "scene button" names. Add gives false for a name already in it,
    /// so a scene or button is taken once.
    /// </summary>
    private readonly HashSet<string> pressed = [];
    private readonly Eye eye;

    public AlbumTests()
    {
        eye = new Eye(game.World);
        FitWindow();
        // The call above fits the window for the first screen; from here on each turn of the
        // screen fits it again, before later pictures are taken.
        game.World.Screen.Turned += FitWindow;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void EveryScreenCanBeSeen()
    {
        if (album == null)
        {
            game.GoTo(SceneTable.First);
            var picture = Path.GetTempFileName();
            eye.Save(picture);
            Assert.InRange(new FileInfo(picture).Length, 50_000, 5_000_000);
            File.Delete(picture);
            return;
        }
        // Week and coins are set before the tour, so the screens are seen with some progress in
        // them.
        LevelController.UnlockWeek(1);
        PlayerProgressPrefs.SetCoins(250);
        foreach (var scene in game.World.Scenes.Names.Except(BackKeyTests.Workshops).ToList())
            LookAround(scene);
        foreach (var mode in Enum.GetValues<GameMode>().Where(static mode => mode.Record.ListScene != null || mode == GameMode.StoryMode))
            LookAtPlay(mode);
    }

    /// <summary>An upright window lies down for a wide picture.</summary>
    private void FitWindow()
    {
        var screen = game.World.Screen;
        var size = (Environment.GetEnvironmentVariable("SIZE") ?? "540x960").Split('x').Select(static side => int.Parse(side, CultureInfo.InvariantCulture)).ToArray();
        // 540x960 becomes 960x540 on a landscape screen. A size that is already wide, or square,
        // stays as it was given.
        if (screen.Orientation == ScreenOrientation.Landscape && size[0] < size[1])
            Array.Reverse(size);
        eye.Area = PictureArea.Fit(size[0], size[1], screen.Orientation);
        eye.Area.Value.Shape(screen);
    }

    private void LookAround(string scene)
    {
        while (TryOpen(scene))
        {
            if (pressed.Add(scene))
                Take(scene);
            // The order of the conditions matters: Add comes last, so a button that is hidden or
            // out of reach is not marked as pressed and can still be found in a later round.
            var button = game.World.FindAll<Pressable>().Find(button => button.Object.IsActive && RandomPlayer.IsInReach(button) && pressed.Add($"{scene} {NameOf(button)}"));
            if (button == null)
                return;
            var name = NameOf(button);
            button.Object.Get<Button>()?.Click();
            game.Run(1.5);
            // A button that leads to another scene gets no picture here. Neither does one that is
            // still switching or has brought up a BreakPanel.
            if (game.Scene == scene && SceneController.ins is { isSwitchingScene: false } && game.World.Find<BreakPanel>() == null)
                Take($"{scene} {name}");
        }
    }

    private void LookAtPlay(GameMode mode)
    {
        var play = Begin("sawdust-waltz", isBot: true);
        game.Run(14);
        Take($"play {mode}");
        play.gameUI.pauseScreen.Open();
        game.Run(1);
        Take($"play {mode} pause");
        play.gameUI.pauseScreen.OnPauseScreenPlayButtonClick();
        foreach (var (name, outcome) in new[] { ("won", MatchOutcome.WIN), ("lost", MatchOutcome.LOSE) })
        {
            play = Begin("one-minute-to-midnight", isBot: false);
            play.card.Count(TouchRating.PERFECT);
            play.updateScore(1234);
            if (outcome == MatchOutcome.WIN)
                play.EndSong();
            else
                play.gameOver();
            game.RunUntil(() => SceneController.ins is { IsPlay: false, isSwitchingScene: false }, limit: 60);
            game.Run(6);
            Take($"play {mode} {name}");
        }

        GameController Begin(string song, bool isBot)
        {
            // The orientation is set before the play begins, which lets the window be fitted to
            // the mode's game scene first.
            SceneController.SetScreenOrientation(mode.Record.GameScene);
            return game.Play(song, mode, isBot: isBot);
        }
    }

    private bool TryOpen(string scene)
    {
        game.World.Scenes.Load(scene);
        game.Run(2);
        // False when the game ended up in another scene, in a play or in the middle of a switch;
        // LookAround then gives the scene up.
        return game.Scene == scene && SceneController.ins is { IsPlay: false, isSwitchingScene: false };
    }

    /// <summary>
    /// Whatever is no letter or digit becomes a hyphen, so "play StoryMode won" is saved as
    /// play-StoryMode-won.png. The album is not null here, as the test returns early without one.
    /// </summary>
    private void Take(string name) => eye.Save(Path.Combine(album!, string.Concat(name.Select(static letter => char.IsLetterOrDigit(letter) ? letter : '-')) + ".png"));

    private static string NameOf(Pressable button) => $"{button.Object.Name} {button.Object.GetInChildren<Text>(includeInactive: false)?.Content}".Trim();
}
