namespace Quadrille.Game.Meta.Filters;

/// <summary>Asks for something that happens on a stage.</summary>
public sealed class ActionEventFilter : BaseAchievementFilter
{
    public string eventId = "";

    public override string Description => "Hit " + eventId;

    public override bool Match(IActivityPayload? condition) => condition is ActionEventPayload { ActionEvent: { } happened } && happened.eventId == eventId;
}
