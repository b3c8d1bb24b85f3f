namespace Quadrille.Songsmith.Singing;

/// <summary>What makes one voice differ from another.</summary>
public sealed record Singer
{
    public required string Id { get; init; }

    /// <summary>The first degree of a key lies in the octave above this note.</summary>
    public required int LowestTonic { get; init; }

    /// <summary>Length of the throat: 1 is a man's, smaller throats have higher factors.</summary>
    public double Throat { get; init; } = 1;

    /// <summary>Where the source begins to fall off, in Hz: low is round, high is brassy.</summary>
    public double Edge { get; init; } = 2200;

    /// <summary>Open share of a period of the vocal folds: 0.4 is pressed, 0.8 is soft.</summary>
    public double Openness { get; init; } = 0.6;
    public double Breath { get; init; } = 0.03;
    public double VibratoCents { get; init; } = 25;
    public double VibratoHertz { get; init; } = 5.8;

    /// <summary>Every other period is weaker by this share while a note begins.</summary>
    public double Rasp { get; init; }

    /// <summary>A clear tone an octave above held notes.</summary>
    public double Whistle { get; init; }

    /// <summary>The voice flips up by this many semitones for a moment when a note begins.</summary>
    public double Hiccup { get; init; }

    /// <summary>Cents below the note at which it is approached.</summary>
    public double Scoop { get; init; } = 50;

    /// <summary>Syllables of short notes on the beats of a bar and between them, each list in turn, and the vowel of held notes.</summary>
    public string[] Strong { get; init; } = ["da"];
    public string[] Weak { get; init; } = ["no"];
    public char Held { get; init; } = 'a';

    /// <summary>Place between left (-100) and right (100).</summary>
    public double Pan { get; init; }
    public double Level { get; init; }

    /// <summary>A second singer of the same side, and the tags by which each of them sings alone.</summary>
    public Singer? Partner { get; init; }
    public int Transposed { get; init; }
    public string OwnTag { get; init; } = "";
}
