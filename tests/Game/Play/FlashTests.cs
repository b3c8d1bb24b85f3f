/*
 * Looks for flashing pictures and animations while a song is played in different modes, once with
 * flashes allowed and once without. Each round starts a new play, samples the world in small steps
 * and gathers what FindFlashes reports in a set of names. The setting is written before the play
 * starts, so that the whole play runs under it.
 */
using Quadrille.Engine;
using Quadrille.Game.Modes.Bounder;
using Quadrille.Game.Modes.Shooting;

namespace Quadrille.Tests.Game.Play;

/// <summary>Whoever switches flashing lights off may need it. What flashes is called so, or is a lantern of the ball's road.</summary>
public sealed class FlashTests : IDisposable
{
    private readonly GameDriver game = new();

    public void Dispose() => game.Dispose();

    /// <summary>The ball finds no hand here and misses boards; every toy shoots.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay)]
    [InlineData(GameMode.FreePlayNoteUp)]
    [InlineData(GameMode.FreePlayLandscape)]
    [InlineData(GameMode.TwoDuelist)]
    [InlineData(GameMode.BounderFreePlay)]
    [InlineData(GameMode.FreePlayShottingGame, "gun-1")]
    [InlineData(GameMode.FreePlayShottingGame, "gun-2")]
    [InlineData(GameMode.FreePlayShottingGame, "gun-3")]
    [InlineData(GameMode.FreePlayShottingGame, "gun-4")]
    [InlineData(GameMode.FreePlayShottingGame, "gun-5")]
    public void NothingFlashesForWhoeverWantsNoFlashes(GameMode mode, string toy = "")
    {
        GameController.notDie = true;
        PlayerProgressPrefs.currentGunId = toy;
        GunsConfig.Own(toy);
        // The round with flashes on must find at least one. Without it the other round would also
        // pass if the search itself had gone blind.
        foreach (var isWanted in new[] { true, false })
        {
            SettingController.isFlashLightEnable = isWanted;
            game.Play("quillop", mode, GameDifficulty.hard, isBot: mode != GameMode.BounderFreePlay);
            var flashes = new HashSet<string>();
            // Some 200 looks, 0.05 seconds apart, catch short flashes that a single look at the
            // end would miss.
            for (var time = 0.0; time < 10; time += 0.05)
            {
                game.Run(0.05);
                flashes.UnionWith(FindFlashes());
            }
            Assert.True(isWanted == flashes.Count > 0, string.Join(", ", flashes));
        }
    }

    /// <summary>
    /// Lanterns carry no telling name, so a row counts once its active lights differ in alpha: 1, 1
    /// and 0.4 are two values and count, three equal ones don't. Pictures that are disabled or
    /// fully transparent are passed over.
    /// </summary>
    private IEnumerable<string> FindFlashes() =>
    [
        .. game.World.FindAll<Animator>().Where(static animator => IsFlash(animator.CurrentClip?.Name)).Select(static animator => $"{animator.Object.Name}'s clip"),
        .. game.World.FindAll<SpriteRenderer>().Where(static picture => picture is { Enabled: true, Alpha: > 0 } && IsFlash(picture.Object.Name)).Select(static picture => $"on {picture.Object.Parent}"),
        .. game.World.FindAll<LanternRow>().Where(static row => row.lights.Where(static light => light.Object.IsActive).DistinctBy(static light => light.Alpha).Count() > 1).Select(static _ => "lanterns"),
    ];

    private static bool IsFlash(string? name) => name?.StartsWith("flash", StringComparison.OrdinalIgnoreCase) == true;
}
