namespace Quadrille.Game.Data.Repositories;

/// <summary>Which intro clips of the home screen have been shown.</summary>
public interface IGameIntroRepository
{
    bool GetIntroState(GameIntroData clip);

    /// <summary>Marks a clip as shown, whatever the state says.</summary>
    void SetIntroState(GameIntroData clip, int state);
}

/// <inheritdoc cref="IGameIntroRepository"/>
public sealed class GameIntroStore : PrefsRepository, IGameIntroRepository
{
    public bool GetIntroState(GameIntroData clip) => GetValue(KeyOf(clip), 0) != 0;

    public void SetIntroState(GameIntroData clip, int state) => SetValue(KeyOf(clip), 1);

    private static string KeyOf(GameIntroData clip) => $"gameintro-{clip.url}";
}
