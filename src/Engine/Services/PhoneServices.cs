namespace Quadrille.Engine;

public enum HapticPulse
{
    Medium,
    Failure,
}

/// <summary>Lets the player feel something.</summary>
public interface IHaptics
{
    bool IsAvailable { get; }

    /// <summary>The player's own switch for all pulses.</summary>
    bool IsOn { get; set; }

    void Play(HapticPulse pulse);
}

/// <summary>Asks the player to rate the game in the store.</summary>
public interface IStoreReview
{
    /// <returns>False when no store can be asked.</returns>
    bool Ask();
}

/// <summary>Knows the player by an account of the platform.</summary>
public interface IGameSignIn
{
    /// <param name="onDone">Told in a later frame whether the player is signed in.</param>
    void SignIn(PlatformServices services, Action<bool> onDone);
}

/// <summary>Receives messages while the game does not run.</summary>
public interface IPushMessages
{
    /// <summary>The name of this device for senders; none where messages can't arrive.</summary>
    string? PlayerId { get; }
}

internal sealed class NoHaptics : IHaptics
{
    public bool IsAvailable => false;

    public bool IsOn { get; set; } = true;

    public void Play(HapticPulse pulse) { }
}

internal sealed class NoStoreReview : IStoreReview
{
    public bool Ask() => false;
}

internal sealed class NoGameSignIn : IGameSignIn
{
    public void SignIn(PlatformServices services, Action<bool> onDone) => services.NextFrame(() => onDone(false));
}

internal sealed class NoPushMessages : IPushMessages
{
    public string? PlayerId => null;
}
