using System.Globalization;

namespace Quadrille.Engine;

public enum ProgressionStatus
{
    Start,
    Complete,
    Fail,
}

/// <summary>Takes the events that tell how the game is played.</summary>
public interface IAnalyticsSink
{
    void SendDesign(string eventId, float? value = null);

    void SendProgression(ProgressionStatus status, string name, int? score = null);

    void SendAdShown(AdKind kind, string unitId);
}

/// <summary>Writes each event as a line of the log; nothing leaves the machine.</summary>
public sealed class LoggedAnalytics(Log log) : IAnalyticsSink
{
    public void SendDesign(string eventId, float? value = null) => Write($"event {eventId} {value}");

    public void SendProgression(ProgressionStatus status, string name, int? score = null) => Write($"{status} {name} {score}");

    public void SendAdShown(AdKind kind, string unitId) => Write($"ad {kind} {unitId}");

    private void Write(FormattableString line) => log.Info("Analytics: " + line.ToString(CultureInfo.InvariantCulture).TrimEnd());
}
