namespace Quadrille.Game.Play.Audio;

/// <summary>One intro clip of the home screen.</summary>
public sealed class GameIntroData
{
    public string url = "";
    public int startTime;
    public int endTime;
}
