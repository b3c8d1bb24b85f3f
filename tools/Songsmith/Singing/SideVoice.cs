/*
 * Renders one side into a single wave: the loop follows the Partner chain, each singer performs
 * his own notes in three takes, and the takes are summed. The level is set last, since the filters
 * change what Loudness.Measure finds.
 */
using Quadrille.Songsmith.Sound;

namespace Quadrille.Songsmith.Singing;

/// <summary>One side's voice as it is heard: the singers of the side, each with two quiet doubles beside him.</summary>
public static class SideVoice
{
    private const double DoubleGain = 0.2;
    private const int DoubleDelay = 190;

    public static Wave Sing(Singer singer, List<SungNote> notes, double lead, int length, double loudness)
    {
        var side = new Wave(length);
        for (Singer? one = singer; one != null; one = one.Partner)
        {
            // Untagged notes go to every singer of the chain. Slides are transposed with the key
            // because they hold absolute heights, and into new lists, so the caller's notes stay
            // as they are.
            List<SungNote> own = NotesOf(one, notes);
            for (var take = 0; take < 3; take++)
            {
                var sung = Voice.Sing(one, own, lead, length, take);
                var pan = take == 0 ? one.Pan : take == 1 ? -75 : 75;
                side.Add(sung, take == 0 ? 1 : DoubleGain, pan, take * DoubleDelay);
            }
        }
        Filter.Apply(side, () => Filter.HighPass(90));
        Filter.Apply(side, () => Filter.Bell(700, -2.5, 0.7));
        Filter.Apply(side, () => Filter.Bell(2800, 3.5, 0.6));
        Filter.Apply(side, () => Filter.Bell(6500, 8, 0.6));
        // Only the first singer's Level counts, for the whole side. A sum 6 dB too soft is
        // multiplied by 10^(6/20), about 2.
        side.Scale(Math.Pow(10, (loudness + singer.Level - Loudness.Measure(side)) / 20));
        return side;
    }

    /// <summary>A note with the tag of one of several singers is his alone.</summary>
    private static List<SungNote> NotesOf(Singer singer, List<SungNote> notes) =>
    [
        .. notes.Where(note => singer.OwnTag.Length == 0 || note.Tag.Length == 0 || note.Tag == singer.OwnTag)
            .Select(note => note with
            {
                Key = note.Key + singer.Transposed,
                Slides = note.Slides.ConvertAll(slide => (slide.After, slide.Key + singer.Transposed)),
            }),
    ];
}
