using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Shows one of several variants of an effect; all are off in its template.</summary>
public sealed class RadomParticles : Component
{
    public SceneObject?[] gos = [];

    protected override void OnCreate()
    {
        if (gos.Length > 0)
            ListUtil.PickRandom(gos).OrNone()?.SetActive(true);
    }
}
