using Quadrille.Engine;

namespace Quadrille.Game.Play.Audio;

/// <summary>Shows a clip over the home screen when one is due; the home screen waits until it is ready.</summary>
public class GameIntroController : Component
{
    /// <summary>None when the home screen shows no clips.</summary>
    public static GameIntroController? ins => Latest<GameIntroController>.Value;

    /// <summary>Chooses the clip that is due and begins to load it.</summary>
    public virtual void PreloadGameIntro() { }

    /// <summary>True as well when no clip is due.</summary>
    public virtual bool IsPreloaded() => true;

    public virtual void PlayGameIntro() { }

    protected override void OnCreate() => Latest<GameIntroController>.Value = this;
}
