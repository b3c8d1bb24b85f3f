using Quadrille.Engine;

namespace Quadrille.Game.Shell.Scenes;

/// <summary>The tune that runs on through all menus, or what is heard in its place, and its beat for whatever moves to it.</summary>
public sealed class MenuMusic : BPMTick
{
    public const string Tune = "music/menu";

    /// <summary>As the tune's score has it.</summary>
    public const int TuneTempo = 92;

    private AudioClip? clip;
    private float firstBeat;

    public MenuMusic() => bpm = TuneTempo;

    /// <summary>The music of the present menu; none during a play.</summary>
    public static MenuMusic? ins => Latest<MenuMusic>.Value;

    /// <summary>1 on the beat, falling to 0 before the next.</summary>
    public float Pulse => 1 - (float)(Beat - Math.Floor(Beat));

    /// <summary>Without the music the time counts, so that menus never stand still.</summary>
    protected override double Second
    {
        get
        {
            var music = AudioManager2.Instance.musicSource;
            return clip != null && music.Clip == clip && music.IsPlaying ? music.Time - firstBeat : Clock.SinceSceneLoad;
        }
    }

    /// <summary>Brings the tune back after other music; it doesn't begin anew while it is playing.</summary>
    public void Play() => Play(World.Content.GetClip(Tune), new TempoMap(TuneTempo));

    /// <summary>Plays other music; all that moves follows its beat.</summary>
    /// <param name="begins">Seconds of the music before its first beat.</param>
    public void Play(AudioClip? music, TempoMap tempos, float begins = 0)
    {
        (clip, Tempos, firstBeat) = (music, tempos, begins);
        if (music != null)
            AudioManager2.Instance.PlayBGMusic(music, fade: true);
    }

    protected override void OnCreate() => Latest<MenuMusic>.Value = this;

    protected override void OnStart() => Play();
}
