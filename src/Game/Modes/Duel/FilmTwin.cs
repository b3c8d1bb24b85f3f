using Quadrille.Engine;

namespace Quadrille.Game.Modes.Duel;

/// <summary>Shows the film of the lower half in the upper one too, without its sound.</summary>
internal sealed class FilmTwin : Component
{
    public VideoPlayer original = null!;

    private VideoPlayer film = null!;

    protected override void OnCreate()
    {
        film = Object.Need<VideoPlayer>();
        film.PlayOnEnable = false;
        Object.Get<AudioSource>()?.Enabled = false;
    }

    protected override void OnLateStep()
    {
        if (!original.IsAlive())
            return;
        // One from a server comes when the halves have long been laid.
        if (film.Clip != original.Clip)
        {
            film.Clip = original.Clip;
            DuelStage.LayUpper(Object);
            DuelStage.LayLower(original.Object);
        }
        film.KeepTo(original.Time, original.PlaybackSpeed, original.IsPlaying);
    }
}
