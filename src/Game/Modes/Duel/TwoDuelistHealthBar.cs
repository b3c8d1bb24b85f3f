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
    public Text lowerReason = null!;
    public Text upperScore = null!;
    public Text upperRatio = null!;
    public Text upperReason = null!;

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

    /// <summary>Tells what each point is worth, and why.</summary>
    public void ShowRatios(DuelMatchResult duel)
    {
        Show(lowerRatio, lowerReason, duel.Lower, duel.Upper);
        Show(upperRatio, upperReason, duel.Upper, duel.Lower);

        static void Show(Text ratio, Text reason, DuelPlayerStats own, DuelPlayerStats other)
        {
            ratio.SetText($"Score x{own.ScoreRatio:0.##}");
            reason.SetText($"{own.NoteCount} notes against {other.NoteCount}");
        }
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
        upperScore.Transform.LocalAngle = upperRatio.Transform.LocalAngle = upperReason.Transform.LocalAngle = isUpright ? 0 : 180;
        upperScore.Align = isUpright ? TextAlign.Left : TextAlign.Right;
        upperRatio.Align = upperReason.Align = isUpright ? TextAlign.Right : TextAlign.Left;
    }
}
