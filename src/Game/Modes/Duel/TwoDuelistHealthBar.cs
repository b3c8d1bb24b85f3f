using Quadrille.Engine;

namespace Quadrille.Game.Modes.Duel;

/// <summary>The bar between two players: each sees the own share of the points on the right. It knows no health.</summary>
public sealed class TwoDuelistHealthBar : HealthBar
{
    private const float MoveSeconds = 0.5f;

    /// <summary>From this share on the other side looks beaten.</summary>
    private const float ClearLead = 0.75f;

    public Text lowerScore = null!;
    public Text lowerRatio = null!;
    public Text upperScore = null!;
    public Text upperRatio = null!;

    private Character? lower;
    private Character? upper;

    public override void Increase(int count)
    {
    }

    public override void Decrease(float amount, int floor)
    {
    }

    public override void Decrease(float amount)
    {
    }

    public override void UpdateBar()
    {
    }

    public void ShowSingers(Character? below, Character? above)
    {
        (lower, upper) = (below, above);
        if (below is { IsDestroyed: false, isCustomHealthBarColor: true })
            myHealthImage!.Color = below.healthBarColor;
        if (above is { IsDestroyed: false, isCustomHealthBarColor: true })
            opHealthImage!.Color = above.healthBarColor;
        (lowerScore.Color, upperScore.Color) = (myHealthImage!.Color, opHealthImage!.Color);
    }

    /// <summary>Tells what each side's points are worth, and why.</summary>
    public void ShowRatios(DuelMatchResult duel)
    {
        lowerRatio.SetText(Explain(duel.Lower, duel.Upper));
        upperRatio.SetText(Explain(duel.Upper, duel.Lower));

        static string Explain(DuelPlayerStats own, DuelPlayerStats other) =>
            $"Score ×{own.ScoreRatio:0.##}\n{own.NoteCount} notes against {other.NoteCount}";
    }

    public void UpdateBar(DuelMatchResult duel)
    {
        var (below, above) = (duel.Lower.Score, duel.Upper.Score);
        var share = below + above == 0 ? 0.5f : (float)below / (below + above);
        World.Tweens.Kill(this);
        fillImage.FillTo(1 - share, MoveSeconds).SetId(this);
        iconSlider.ValueTo(share, MoveSeconds).SetId(this);
        ShowIcon(myIcon, lower, isLosing: share <= 1 - ClearLead);
        ShowIcon(opIcon, upper, isLosing: share >= ClearLead);
        lowerScore.SetNumber(below);
        upperScore.SetNumber(above);
    }

    /// <summary>Turns the upper player's numbers to whoever reads them; they keep to their ends of the bar.</summary>
    public void TurnUpper(bool isUpright)
    {
        upperScore.Transform.LocalAngle = upperRatio.Transform.LocalAngle = isUpright ? 0 : 180;
        (upperScore.Align, upperRatio.Align) = isUpright ? (TextAlign.Left, TextAlign.Right) : (TextAlign.Right, TextAlign.Left);
    }
}
