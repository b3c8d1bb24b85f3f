using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>Lets a panel be answered once for each time it is shown: a second press must not start a second way out.</summary>
public sealed class OneAnswer : Component
{
    private bool isGiven;

    /// <summary>True for the first answer only.</summary>
    public bool TryGive()
    {
        var isFirst = !isGiven;
        isGiven = true;
        return isFirst;
    }

    /// <summary>The answer came to nothing: the player may choose again.</summary>
    public void TakeBack() => isGiven = false;

    protected override void OnEnable() => isGiven = false;
}
