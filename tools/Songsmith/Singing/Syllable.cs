namespace Quadrille.Songsmith.Singing;

/// <summary>A consonant and a vowel.</summary>
public readonly record struct Syllable(Mouth.Consonant Begin, char Vowel)
{
    /// <summary>From this length in seconds a note is held on the singer's favourite vowel.</summary>
    private const double HeldLength = 0.35;

    /// <summary>The beat decides, so that a tune that comes back has the same words.</summary>
    public static Syllable Choose(Singer singer, SungNote note)
    {
        var words = note.IsOnBeat ? singer.Strong : singer.Weak;
        var written = words[(int)(note.BeatInBar + 1e-6) % words.Length];
        var vowel = note.Vowel != ' ' ? note.Vowel : note.Length >= HeldLength ? singer.Held : written[1];
        return new Syllable(Mouth.Begin(written[0]), vowel);
    }
}
