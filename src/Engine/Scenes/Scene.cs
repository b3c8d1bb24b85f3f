namespace Quadrille.Engine;

/// <summary>A screen or a play: a class that builds its tree of objects, top to bottom, the way it looks.</summary>
public abstract class Scene
{
    /// <summary>Content paths (pictures, sounds, templates) that must be ready before the scene shows.</summary>
    public virtual IEnumerable<string> Needs => [];

    /// <summary>Makes the scene's objects. They are inactive until the scene is shown, so no hook runs in here.</summary>
    public abstract void Build();
}
