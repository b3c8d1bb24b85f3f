namespace Quadrille.Game.Data.Repositories;

/// <summary>One intro clip of the home screen.</summary>
public sealed class GameIntroData
{
    public string url = "";

    /// <summary>Seconds of the film; an end of 0 is the film's own.</summary>
    public int startTime;
    public int endTime;
}

/// <summary>The intro clips in the order in which they are shown, one at each start of the game.</summary>
public sealed class GameIntroDataConfig
{
    public List<GameIntroData> listGameIntroData = [];
}
