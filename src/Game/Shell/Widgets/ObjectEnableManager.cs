using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Decides once, at the start, whether its object is shown: only if all conditions hold.</summary>
public sealed class ObjectEnableManager : Component
{
    public List<BaseObjectEnableCondition> objectEnables = [];

    public bool CheckEnable() => objectEnables.TrueForAll(static condition => condition.IsEnabled());

    protected override void OnStart() => Object.SetActive(CheckEnable());
}
