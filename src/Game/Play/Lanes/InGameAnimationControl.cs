using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Marks an object that a stage plays before or after the song.</summary>
public sealed class InGameAnimationControl : Component
{
    /// <summary>It has begun in this scene and never plays again.</summary>
    public bool isPlayed;

    /// <summary>The skip button passes over it before it has begun. Otherwise it begins in any case, and a second press ends it.</summary>
    public bool canIgnore = true;
}
