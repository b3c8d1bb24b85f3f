using Quadrille.Engine;

namespace Quadrille.Game.Modes.Meal;

/// <summary>Takes the place of another object while it is shown, as a clip does for the singer whom it shows.</summary>
public sealed class StandIn : Component
{
    public SceneObject standsFor = null!;

    /// <summary>The other one comes back afterwards.</summary>
    public bool returnsPlace = true;

    protected override void OnEnable() => standsFor.SetActive(false);

    protected override void OnDisable()
    {
        if (returnsPlace && standsFor.IsAlive())
            standsFor.SetActive(true);
    }
}
