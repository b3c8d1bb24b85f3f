using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>Swings and ticks on each beat, also while the song waits.</summary>
public sealed class Metronome : Component, ITick
{
    private const float Swing = 24;
    private const int BeatsInBar = 4;

    public Transform arm = null!;

    private AudioSource ticks = null!;
    private int beat;

    public void Tick(int bpm)
    {
        var isFirst = beat++ % BeatsInBar == 0;
        // The countdown has a beat of its own.
        if (GameController.THIS is { gameState: GameState.PLAYING or GameState.PAUSE_TUTORIAL })
            ticks.PlayOneShot(World.Content.GetClip(isFirst ? "sounds/blip" : "sounds/blop"));
        World.Tweens.Kill(arm);
        arm.RotateTo(beat % 2 == 0 ? Swing : -Swing, 60f / bpm).SetEase(Ease.InOutSine);
    }

    protected override void OnCreate() => ticks = Object.Add<AudioSource>(static source => source.Volume = 0.25f);
}
