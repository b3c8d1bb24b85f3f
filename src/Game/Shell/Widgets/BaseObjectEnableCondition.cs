using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>A condition under which an object may be shown.</summary>
public abstract class BaseObjectEnableCondition : Component
{
    public abstract bool IsEnabled();
}
