using Quadrille.Engine;

namespace Quadrille.Game.Shell.Sounds;

/// <summary>Answers each press on a button or switch, and each of the back key, with one sound.</summary>
/// <remarks>
/// What the press does may ask for a better one, such as that of a present: the last one asked for in a frame is heard, and no other.
/// </remarks>
public sealed class PressSounds : SingletonComponent<PressSounds>
{
    private string coming = "";

    /// <summary>What may be heard at any moment.</summary>
    public static IEnumerable<string> Files => Enum.GetNames<ButtonSoundType>().Select(static name => SoundPrefKeys.SFX_FOLDER + name);

    public void Play(ButtonSoundType sound) => Play(sound.ToString());

    /// <param name="effect">Heard at the end of the frame, so at the volume that a press has set. Empty for silence.</param>
    public void Play(string effect) => coming = effect;

    protected override void OnCreate()
    {
        base.OnCreate();
        World.Touches.Clicked += Answer;
    }

    protected override void OnLateStep()
    {
        if (coming.Length == 0)
            return;
        AudioManager2.Instance.PlaySFX(coming);
        coming = "";
    }

    protected override void OnDestroy() => World.Touches.Clicked -= Answer;

    private void Answer(Pressable pressed)
    {
        Play(pressed.Sound);
        World.Services.Haptics.Play(HapticPulse.Medium);
    }
}
