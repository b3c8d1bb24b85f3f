using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>The way from a row into the play.</summary>
public partial class SongUI
{
    /// <summary>What the play button does.</summary>
    public void Play()
    {
        if (song is not { } wanted)
            return;
        var choice = Choice;
        EnsureSongDownloaded(wanted, () => TryStartSong(wanted, choice));
    }

    /// <summary>Goes on once the song is there, if the player still is, too.</summary>
    protected void EnsureSongDownloaded(Song wanted, Action onReady) => SceneController.ins!.FetchSong(wanted, () => GoOnHere(onReady));

    /// <summary>Leaves a list for the play. Once it is being left, further starts do nothing.</summary>
    internal static void Launch(PlayChoice choice)
    {
        if (SceneController.ins is not { isSwitchingScene: false } screen)
            return;
        screen.EnterGame(choice);
        World.Current.Services.Analytics.SendDesign($"{choice.Mode.Record.ReportName}:PlaySong:{choice.Song.id}");
    }

    /// <summary>What follows when all is chosen that rows and options offer: the play, unless the mode has a question of its own.</summary>
    protected virtual void GoOn(PlayChoice choice) => Launch(choice);

    private void GoOnHere(Action action)
    {
        if (Object.IsAlive() && SceneController.ins is { isSwitchingScene: false })
            action();
    }

    protected void TryStartSong(Song wanted, SongChoice choice)
    {
        NetworkConnectionStatus.GoOnIfConnected(() => GoOnHere(Start));

        void Start()
        {
            LevelController.ins!.ChosenDifficulty = choice.Difficulty;
            LaunchSong(wanted, choice);
        }
    }

    /// <summary>Starts the play with what the row's selectors said.</summary>
    protected virtual void LaunchSong(Song wanted, SongChoice choice) =>
        GoOn(new PlayChoice(wanted) { Mode = ModeFor(choice), Difficulty = choice.Difficulty, IsSwapped = choice.IsSwapped });
}
