namespace Quadrille.Game.Shell.Activities;

/// <summary>Something that happened on a stage, named in the content so that achievements can ask for it.</summary>
public sealed class ActionEvent
{
    public string eventId = "";

    public string EventId => eventId;
}

/// <summary>A stage has told of something.</summary>
public sealed class ActionEventActivity(ActionEvent? actionEvent) : GameActivity
{
    public ActionEvent? ActionEvent { get; } = actionEvent;

    public override IActivityPayload Payload => new ActionEventPayload(ActionEvent);
}

/// <summary>What achievements see of it.</summary>
public sealed class ActionEventPayload(ActionEvent? actionEvent) : IActivityPayload
{
    public ActionEvent? ActionEvent { get; } = actionEvent;
}
