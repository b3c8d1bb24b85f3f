namespace Quadrille.Game.Shell.Activities;

/// <summary>A song was played to its end.</summary>
public sealed class SongFinishedActivity(MatchRecorder matchRecorder) : GameActivity
{
    public MatchRecorder MatchRecorder { get; } = matchRecorder;

    public override IActivityPayload Payload => new MatchRecordPayload(MatchRecorder);
}

/// <summary>A play was lost.</summary>
public sealed class GameLostActivity(MatchRecorder matchRecorder) : GameActivity
{
    public MatchRecorder MatchRecorder { get; } = matchRecorder;

    public override bool DiscardIfUnhandled => true;

    public override IActivityPayload Payload => new MatchRecordPayload(MatchRecorder);
}

/// <summary>The record of a running play has changed. One object serves a whole play: while it waits, it stands for every change.</summary>
public sealed class PlayProgressActivity(MatchRecorder matchRecorder) : GameActivity
{
    public MatchRecorder MatchRecorder { get; } = matchRecorder;

    public override IActivityPayload Payload => new MatchRecordContext(MatchRecorder);
}

/// <summary>The record of a play that is over, as achievements see it.</summary>
public sealed class MatchRecordPayload(MatchRecorder matchRecorder) : IActivityPayload
{
    public MatchRecorder MatchRecorder { get; } = matchRecorder;
}

/// <summary>The record of a play that still runs: no achievement judges it.</summary>
public sealed class MatchRecordContext(MatchRecorder matchRecorder) : IActivityPayload
{
    public MatchRecorder MatchRecorder { get; } = matchRecorder;

    /// <summary>A play that has not begun.</summary>
    public static MatchRecordContext CreateEmpty => new(new MatchRecorder());
}
