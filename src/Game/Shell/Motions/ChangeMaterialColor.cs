using Quadrille.Engine;

namespace Quadrille.Game.Shell.Motions;

/// <summary>Gives a picture or a text one of several colours, as chance picks, each time it is called.</summary>
public sealed class ChangeMaterialColor : Component
{
    public ITinted? targetMaterial;
    public Color[] colors = [];

    [HookCall]
    public void ChangeColor()
    {
        if (targetMaterial != null && colors.Length > 0)
            targetMaterial.Color = ListUtil.PickRandom(colors);
    }
}
