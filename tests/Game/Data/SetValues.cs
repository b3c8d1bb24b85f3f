using Quadrille.Engine;

namespace Quadrille.Tests.Game.Data;

/// <summary>Remote values that arrive when a test says so.</summary>
internal sealed class SetValues : IRemoteValues
{
    public Dictionary<string, string> Values { get; } = [];

    public bool IsReady { get; set; }

    public string GetText(string key, string fallback = "") => Values.GetValueOrDefault(key, fallback);
}
