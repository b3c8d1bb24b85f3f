namespace Quadrille.Engine;

/// <summary>One question to a server.</summary>
/// <param name="Address">With its query; only http and https are asked.</param>
public sealed record WebRequest(string Address)
{
    /// <summary>Sent with POST; without one the request is a GET.</summary>
    public byte[]? Body { get; init; }

    /// <summary>Exactly as they are to be sent.</summary>
    public IReadOnlyList<KeyValuePair<string, string>> Headers { get; init; } = [];

    /// <summary>Carries a token, a key or something about the player: it goes over https or to this machine only, and follows no server elsewhere.</summary>
    public bool IsPrivate { get; init; }

    /// <summary>A server that takes longer counts as not reached.</summary>
    public float LimitSeconds { get; init; } = 15;

    /// <summary>Longer answers are not taken.</summary>
    public int LimitBytes { get; init; } = 8 << 20;
}
