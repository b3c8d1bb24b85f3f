namespace Quadrille.Songsmith.Scores;

/// <summary>A stretch of the song with its own chords, tempo and lines for every instrument and singer.</summary>
public sealed class Section
{
    public string Name = "";
    public double Tempo;
    public double BarLength;

    /// <summary>1.5 where three eighths make a beat.</summary>
    public double BeatLength = 1;
    public double Swing = 0.5;

    /// <summary>Length in quarter notes of the pair that swings: 1 for eighths, 0.5 for sixteenths.</summary>
    public double SwingPair = 1;
    public Key Key = new(0, []);
    public int Lift;

    /// <summary>Place in quarter notes from the beginning of the song.</summary>
    public double Start;
    public int Bars;
    public List<Step> Chords = [];
    public List<WrittenLine> Lines = [];

    public double Length => Bars * BarLength;
    public double End => Start + Length;
}
