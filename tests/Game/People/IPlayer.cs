namespace Quadrille.Tests.Game.People;

/// <summary>Somebody's eyes and hands at one mode.</summary>
internal interface IPlayer
{
    /// <summary>Looks at the screen and decides what the hands will do. Called once a frame, before the hands move.</summary>
    void Step();
}
