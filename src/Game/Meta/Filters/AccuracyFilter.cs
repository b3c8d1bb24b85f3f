using System.Globalization;

namespace Quadrille.Game.Meta.Filters;

/// <summary>Compares the accuracy of a play with a percentage. It can rise again until the last note, so it never breaks a challenge.</summary>
public sealed class AccuracyFilter : FigureFilter
{
    public float accuracy;
    public CompareMode compareModes = CompareMode.LESS_THAN;

    public override string LiveRule => EndRule + " %";

    public override string Description => compareModes switch
    {
        CompareMode.LESS_THAN => Write($"Accuracy below {accuracy} %"),
        CompareMode.MORE_THAN => Write($"Accuracy above {accuracy} %"),
        _ => Write($"Accuracy of {accuracy} %"),
    };

    protected override string EndRule => Write($"Accuracy {GeneralUtils.CompareSymbol(compareModes)} {accuracy}");

    public override float GetFigure(MatchRecorder matchRecorder) => matchRecorder.accuracy;

    public override string Write(float figure) => Write($"{figure} %");

    protected override bool Judge(MatchRecorder record) => GeneralUtils.Compare(compareModes, record.accuracy, accuracy);

    private static string Write(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
