using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>Swings and ticks on each beat, also while the song waits.</summary>
public sealed class Metronome : Component, ITick
{
    private const float Swing = 24;
    private const int BeatsInBar = 4;

    /// <summary>Share of a beat that must have passed: when a song that has waited goes on, its beat isn't the one that was counted meanwhile.</summary>
    private const float LeastGap = 0.6f;

    public Transform arm = null!;

    private AudioSource ticks = null!;
    private int beat;
    private float lastTime = float.MinValue;

    public void Tick(int bpm)
    {
        if (Clock.SinceSceneLoad - lastTime < LeastGap * 60 / bpm)
            return;
        lastTime = Clock.SinceSceneLoad;
        var isFirst = beat++ % BeatsInBar == 0;
        // The countdown has a beat of its own, and its last figures stand over the first notes.
        if (GameController.THIS is { gameState: GameState.PLAYING or GameState.PAUSE_TUTORIAL, gameUI.gStartGameCountDown.ActiveSelf: false })
            ticks.PlayOneShot(World.Content.GetClip(isFirst ? "sounds/blip" : "sounds/blop"));
        World.Tweens.Kill(arm);
        arm.RotateTo(beat % 2 == 0 ? Swing : -Swing, 60f / bpm).SetEase(Ease.InOutSine);
    }

    protected override void OnCreate() => ticks = Object.Add<AudioSource>(static source => source.Volume = 0.25f);
}
