using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>How far the song is, and how long it still goes on.</summary>
public sealed class MusicTimeBar : Component
{
    public Slider sliderTime = null!;
    public Text txtTimeLeft = null!;

    /// <summary>Time played and a way to jump ahead: for trying out a song while it is made, never seen by players.</summary>
    public Text? txtTime;
    public Button? buttonSkipTime;

    /// <summary>Seconds by which the button jumps.</summary>
    public float timeSkip = 10;

    private int shownSeconds = -1;
    private int shownTenths = -1;

    [HookCall]
    public void OnBtnSkipTimeClick()
    {
        var music = GameController.THIS!.musicController;
        music.SetTimePlayMusic(music.GetCurrentTimePlay() + timeSkip);
    }

    protected override void OnStart()
    {
        sliderTime.SetValueSilently(0);
        txtTimeLeft.Content = "";
        txtTime?.Object.SetActive(false);
        buttonSkipTime?.Object.SetActive(false);
    }

    /// <summary>As soon as the music is there: the countdown already shows how long the song will be.</summary>
    protected override void OnStep()
    {
        if (GameController.THIS is not { musicController: { } music } || music.GetTotalTimePlay() <= 0)
            return;
        var length = music.PlayedLength;
        var elapsed = music.GetCurrentTimePlay() - music.StartTime;
        sliderTime.SetValueSilently(elapsed / length);
        ShowTimeLeft((int)MathF.Ceiling(length - elapsed));
        if (txtTime != null)
            ShowTimePlayed(txtTime, (int)(elapsed * 10));
    }

    private void ShowTimeLeft(int seconds)
    {
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        txtTimeLeft.Content = CommonUtil.FormatDuration(seconds);
    }

    private void ShowTimePlayed(Text text, int tenths)
    {
        if (tenths == shownTenths)
            return;
        shownTenths = tenths;
        text.Content = (tenths / 10f).ToString(CultureInfo.InvariantCulture);
    }
}
