using Quadrille.Engine;

namespace Quadrille.Game.Shell.Pools;

/// <summary>Base of what sits on pooled objects and gives them back by itself.</summary>
public abstract class PoolItemComponent : Component
{
    /// <summary>The pool that made the object.</summary>
    public SceneObjectPool? pool;
}
