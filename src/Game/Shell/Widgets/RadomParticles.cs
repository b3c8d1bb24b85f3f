using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Shows one of several variants of an effect; all are off in its template.</summary>
public sealed class RadomParticles : Component
{
    public SceneObject?[] gos = [];

    protected override void OnCreate()
    {
        if (gos.Length == 0)
            return;
        var chosen = ListUtil.PickRandom(gos);
        // The copy of an effect that has been seen has one on already.
        foreach (var variant in gos)
            variant.OrNone()?.SetActive(variant == chosen);
    }
}
