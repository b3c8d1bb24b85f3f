/*
 * Sorts sounds into three kinds, whose explicit numbers stay put if reordered.
 */
namespace Quadrille.Game.Play.Audio;

public enum SoundCategory
{
    Background = 0,
    Voice = 1,
    SFX = 2,
}
