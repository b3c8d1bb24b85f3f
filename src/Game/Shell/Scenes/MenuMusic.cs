using Quadrille.Engine;

namespace Quadrille.Game.Shell.Scenes;

/// <summary>The tune that runs on through all menus, or what is heard in its place, and its beat for whatever moves to it.</summary>
public sealed class MenuMusic : BPMTick
{
    public const string Tune = "music/menu";

    /// <summary>As the tune's score has it.</summary>
    public const int TuneTempo = 92;

    private AudioClip? clip;
    private int lastBeat = -1;

    public MenuMusic() => bpm = TuneTempo;

    /// <summary>The music of the present menu; none during a play.</summary>
    public static MenuMusic? ins => Latest<MenuMusic>.Value;

    /// <summary>Beats since the tune began. Without the tune the time counts, so that menus never stand still.</summary>
    public float Beat { get; private set; }

    /// <summary>1 on the beat, falling to 0 before the next.</summary>
    public float Pulse => 1 - Beat % 1;

    /// <summary>Brings the tune back after other music; it doesn't begin anew while it is playing.</summary>
    public void Play() => Play(World.Content.GetClip(Tune), TuneTempo);

    /// <summary>Plays other music; all that moves follows its beat.</summary>
    public void Play(AudioClip? music, int tempo)
    {
        (clip, bpm) = (music, tempo);
        if (music != null)
            AudioManager2.Instance.PlayBGMusic(music, fade: true);
    }

    protected override void OnCreate() => Latest<MenuMusic>.Value = this;

    protected override void OnStart() => Play();

    protected override void OnStep()
    {
        var music = AudioManager2.Instance.musicSource;
        var isHeard = clip != null && music.Clip == clip && music.IsPlaying;
        Beat = (isHeard ? (float)music.Time : Clock.SinceSceneLoad) * bpm / 60;
        if ((int)Beat == lastBeat)
            return;
        lastBeat = (int)Beat;
        NotifyTick(bpm);
    }
}
