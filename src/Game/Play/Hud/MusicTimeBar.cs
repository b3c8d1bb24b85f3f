using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>How far the song is, and how long it still goes on.</summary>
public sealed class MusicTimeBar : Component
{
    public Slider sliderTime = null!;
    public Text txtTimeLeft = null!;

    private int shownSeconds = -1;

    protected override void OnStart()
    {
        sliderTime.SetValueSilently(0);
        txtTimeLeft.Content = "00:00";
    }

    protected override void OnStep()
    {
        if (GameController.THIS is not { gameState: GameState.PLAYING, musicController: { } music } || music.musicPlayer.GetLength() <= 0)
            return;
        var song = music.currentSong;
        var length = (song.endTime > 0 ? song.endTime : music.musicPlayer.GetLength()) - song.startTime;
        var elapsed = music.GetCurrentTimePlay() - song.startTime;
        sliderTime.SetValueSilently(elapsed / length);
        var secondsLeft = (int)MathF.Ceiling(length - elapsed);
        if (secondsLeft == shownSeconds)
            return;
        shownSeconds = secondsLeft;
        txtTimeLeft.Content = CommonUtil.FormatDuration(secondsLeft);
    }
}
