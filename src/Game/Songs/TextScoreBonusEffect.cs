using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Songs;

/// <summary>Answers a hit: the rating word, the combo in digits and the offset in milliseconds rise and fade within a second.</summary>
/// <remarks>One without a container has a compact form: the word, if there is one, and the combo as a text in the rating's colour.</remarks>
public sealed class TextScoreBonusEffect : PoolItemComponent
{
    private const float Rise = 0.3f;
    private const float Rest = 0.2f;

    /// <summary>Colours of the compact form's text.</summary>
    public Color colorEffectBad = Color.White;
    public Color colorEffectCool = Color.White;
    public Color colorEffectGood = Color.White;
    public Color colorEffectPerfect = Color.White;

    /// <summary>The words, in the order of the ratings: perfect, good, cool, bad.</summary>
    public SpriteRenderer[] ratings = [];
    public SceneObject? container;
    public SceneObject ratingContainer = null!;
    public SceneObject comboContainer = null!;
    public TextRenderer mainText = null!;

    /// <summary>Places of the combo's digits from left to right.</summary>
    public List<SpriteRenderer> numSprites = [];

    /// <summary>Pictures of the digits 0 to 9.</summary>
    public Sprite[] numSpritesSource = [];

    /// <summary>Heights of the words and digits at rest. A copy made in flight takes them along.</summary>
    private float[]? restHeights;

    private SceneObject Whole => container ?? Object;

    public void PlayEffectByState(TouchRating rating, string comboText, string detailText, int drawingOrder)
    {
        Rested();
        Whole.SetActive(true);
        for (var i = 0; i < ratings.Length; i++)
        {
            ratings[i].Object.SetActive(i == (int)rating);
            ratings[i].Order = drawingOrder;
        }
        mainText.Order = drawingOrder;
        if (container == null)
        {
            mainText.Content = "x" + comboText;
            mainText.Color = ColorOf(rating);
            Pop();
            return;
        }
        ratingContainer.SetActive(SettingController.IsShowRatingStatus);
        comboContainer.SetActive(SettingController.IsShowComboStatus);
        mainText.Object.SetActive(SettingController.IsShowHUD);
        mainText.Content = detailText;
        ShowCombo(comboText, drawingOrder);
        Fly(ratings[(int)rating]);
    }

    /// <summary>Out of sight at once, for a newer one.</summary>
    public void MakeRoom() => Whole.SetActive(false);

    protected override void OnCreate() =>
        restHeights ??= [.. ratings.Select(static word => word.Transform.LocalY), .. numSprites.Select(static digit => digit.Transform.LocalY)];

    /// <summary>Shows a combo with at least three digits.</summary>
    private void ShowCombo(string combo, int drawingOrder)
    {
        if (combo is "" or "0")
            combo = "";
        else
            combo = combo.PadLeft(3, '0');
        for (var i = 0; i < numSprites.Count; i++)
        {
            numSprites[i].Object.SetActive(i < combo.Length);
            if (i >= combo.Length)
                continue;
            numSprites[i].Sprite = numSpritesSource[combo[i] - '0'];
            numSprites[i].Order = drawingOrder;
        }
    }

    private Color ColorOf(TouchRating rating) => rating switch
    {
        TouchRating.PERFECT => colorEffectPerfect,
        TouchRating.GOOD => colorEffectGood,
        TouchRating.COOL => colorEffectCool,
        _ => colorEffectBad,
    };

    private void Pop()
    {
        var pop = World.Tweens.Sequence(this).SetId(this);
        pop.Insert(0, mainText.Transform.ScaleTo(Vector3.One, 0.1f));
        pop.Insert(0.6f, mainText.FadeTo(0, 0.4f));
        pop.OnDone(GiveBack);
    }

    private void Fly(SpriteRenderer word)
    {
        var flight = World.Tweens.Sequence(this).SetId(this);
        Lift(flight, word, 0.5f);
        foreach (var digit in numSprites)
            Lift(flight, digit, 0.2f);
        flight.Insert(0.5f, mainText.FadeTo(0, 0.5f));
        flight.OnDone(GiveBack);
    }

    private static void Lift(Tween flight, SpriteRenderer part, float riseSeconds)
    {
        var rest = part.Transform.LocalY;
        flight.Insert(0, part.Transform.LocalMoveYTo(rest + Rise, riseSeconds));
        flight.Insert(0.5f, part.Transform.LocalMoveYTo(rest + Rest, 0.3f));
        flight.Insert(0.5f, part.FadeTo(0, 0.5f));
    }

    /// <summary>Puts everything back where the template has it.</summary>
    private void Rested()
    {
        World.Tweens.Kill(this);
        for (var i = 0; i < ratings.Length + numSprites.Count; i++)
        {
            var part = i < ratings.Length ? ratings[i] : numSprites[i - ratings.Length];
            part.Transform.LocalY = restHeights![i];
            part.Alpha = 1;
        }
        mainText.Alpha = 1;
        mainText.Transform.LocalScale = new Vector3(0.5f, 0.5f, 0);
    }

    private void GiveBack()
    {
        MakeRoom();
        pool?.Release(Object);
    }
}
