using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Sound;

/// <summary>A sound card with its stopwatch; a test moves both by hand.</summary>
internal class HandCard : TestCalendar, ISoundCard
{
    /// <summary>Frames that the card asks for at once.</summary>
    public const int Buffer = 512;

    private FillSound? fill;
    private double now = 1000;

    /// <summary>Whether a card can be opened.</summary>
    public bool HasCard { get; set; } = true;

    public bool IsRunning { get; set; }

    public double Latency => 0.02;

    public override long TimestampFrequency => 1_000_000_000;

    public override long GetTimestamp() => (long)(now * TimestampFrequency);

    public bool TryStart(FillSound fillSound)
    {
        fill = fillSound;
        IsRunning = HasCard;
        return HasCard;
    }

    public void Stop() => IsRunning = false;

    public void Dispose() => Stop();

    public void Wait(double seconds) => now += seconds;

    /// <summary>Lets the card ask once, now.</summary>
    public void Ask(Span<float> stereo) => fill!(stereo);

    /// <summary>Lets a game notice that there is a card.</summary>
    public void Join(World world) => SpinWait.SpinUntil(() =>
    {
        world.Step(0);
        // A try that came too early is repeated only after a while.
        if (IsRunning)
            Ask(new float[Buffer * 2]);
        else
            Wait(1);
        return world.Audio.IsAudible;
    });
}
