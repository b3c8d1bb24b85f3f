using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;
using Quadrille.Tests.Game.Menus;

namespace Quadrille.Tests.Game.Shell;

/// <summary>Whoever presses something hears one sound, whatever the press does.</summary>
public sealed class PressSoundTests : IDisposable
{
    /// <summary>What a press brings about later may have a sound of its own.</summary>
    private const double PressSeconds = 0.25;

    /// <summary>Scenes are left in the middle of things, as no player can.</summary>
    private readonly GameDriver game = new(faultsThrow: false);
    private readonly Hands hands;
    private readonly List<string> faults = [];

    public PressSoundTests() => hands = new Hands(game.World);

    public void Dispose() => game.Dispose();

    [Fact]
    public void EveryPressInEveryMenuSoundsOnce()
    {
        PlayerProgressPrefs.SetCoins(5000);
        foreach (var scene in game.World.Scenes.Names.Except(BackKeyTests.Workshops).ToList())
        {
            var pressed = new HashSet<string>();
            while (TryOpen(scene) && TryPressNew(scene, pressed))
            {
            }
            if (TryOpen(scene))
                ExpectOneSound("Escape", () => hands.Press(Key.Escape));
        }
        Faults.None(faults);
    }

    [Fact]
    public void EveryPressBesideASongSoundsOnce()
    {
        var pressed = new HashSet<string>();
        foreach (var stop in (Action[])[Pause, Lose, ComeToOffer])
        {
            do
                stop();
            while (TryPressNew(game.Scene, pressed));
        }
        Assert.Contains(pressed, static name => name.Contains("CONTINUE"));
        Assert.Contains(pressed, static name => name.Contains("GIVE UP"));
        Faults.None(faults);
    }

    private void Pause()
    {
        game.Play("wind-up-moon");
        ExpectOneSound("Escape", () => hands.Press(Key.Escape));
    }

    private void Lose()
    {
        game.Play("wind-up-moon").healthBar.SetPlayerHealth(1);
        game.RunUntil(() => game.Shows("NEXT"));
    }

    private void ComeToOffer()
    {
        Lose();
        game.Press("NEXT");
        game.RunUntil(() => game.Shows("GIVE UP"));
    }

    /// <summary>The results of some modes open only after a play.</summary>
    private bool TryOpen(string scene)
    {
        var tries = 0;
        do
        {
            game.World.Scenes.Load(scene);
            game.Run(1.5);
        }
        // What the last press began may still lead elsewhere.
        while (!IsOpen(scene) && ++tries < 3);
        if (!IsOpen(scene))
            return false;
        // A break covers every scene, and each line of a result comes with a sound.
        game.RunUntil(() => game.World.Find<BreakPanel>() == null, limit: 90);
        game.RunUntil(() => game.World.Find<GameResultUI>() is not { isInfoShown: false });
        return true;
    }

    private bool IsOpen(string scene) => game.Scene == scene && SceneController.ins is { IsPlay: false, isSwitchingScene: false };

    /// <summary>Presses until something leads out of the scene. What a press opens is pressed in its turn.</summary>
    private bool TryPressNew(string scene, HashSet<string> pressed)
    {
        var count = pressed.Count;
        while (game.Scene == scene && !SceneController.ins!.isSwitchingScene && FindNew(pressed) is { } button)
        {
            // The list in which it was found comes to rest: a finger on one that moves only stops it.
            game.Run(0.3);
            var place = RandomPlayer.PlaceOf(button);
            ExpectOneSound(NameOf(button), () => hands.Touch(place, place, 0.03));
            game.Run(1);
        }
        return pressed.Count > count;
    }

    /// <summary>The ways back come last: they close what is still to be pressed.</summary>
    private Pressable? FindNew(HashSet<string> pressed) => game.World.FindAll<Pressable>().Where(static button => button.Object.IsActive)
        .OrderBy(static button => button.Sound == ButtonSoundType.se_bt_cancel)
        .FirstOrDefault(button => !pressed.Contains(NameOf(button)) && CanReach(button) && pressed.Add(NameOf(button)));

    private static bool CanReach(Pressable button)
    {
        if (!RandomPlayer.IsInReach(button))
            button.Object.GetInParents<ScrollView>()?.Reveal(button.Rect);
        // A row of the settings can have a slider in its middle.
        return RandomPlayer.IsInReach(button) && button.World.Touches.FindWidget(RandomPlayer.PlaceOf(button)) is not Slider;
    }

    private static string NameOf(Pressable button) =>
        $"{button.Object.Parent?.Name}/{button.Object.Name} \"{button.Object.GetInChildren<Text>(includeInactive: false)?.Content}\"";

    private void ExpectOneSound(string name, Action press)
    {
        game.RunUntil(static () => !AudioManager2.Instance.audioSourcesSFX.Exists(static source => source.IsPlaying));
        var scene = game.Scene;
        var heard = new HashSet<AudioSource>();
        press();
        for (var passed = 0.0; passed < PressSeconds; passed += game.FrameSeconds)
        {
            hands.Step(game.FrameSeconds);
            game.Run(game.FrameSeconds);
            heard.UnionWith(AudioManager2.Instance.audioSourcesSFX.Where(static source => source.IsPlaying));
        }
        if (heard.Count != 1)
            faults.Add($"{scene}: {name} sounds {heard.Count} times.");
    }
}
