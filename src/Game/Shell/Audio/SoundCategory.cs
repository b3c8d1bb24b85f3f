/*
 * Sorts sounds into three kinds, with each number written out so that reordering members changes
 * no value.
 */
namespace Quadrille.Game.Shell.Audio;

public enum SoundCategory
{
    Background = 0,
    Voice = 1,
    SFX = 2,
}
