namespace Quadrille.Game.Shell.Activities;

/// <summary>Base of all kinds of activity.</summary>
public abstract class GameActivity : IGameActivity
{
    public string Id { get; } = Guid.NewGuid().ToString();

    public virtual bool DiscardIfUnhandled => false;

    public abstract IActivityPayload Payload { get; }
}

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

/// <summary>The record of a play, as achievements see it.</summary>
public sealed class MatchRecordPayload(MatchRecorder matchRecorder) : IActivityPayload
{
    public MatchRecorder MatchRecorder { get; } = matchRecorder;
}
