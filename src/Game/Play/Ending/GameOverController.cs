using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Ending;

/// <summary>The panel after a loss: the singer slides onto it, and a button leads to the revival or the result.</summary>
public sealed class GameOverController : Component
{
    private const float SlideSeconds = 1;

    /// <summary>Hidden when the stage brings a game-over animation of its own.</summary>
    public SceneObject[] listGameOverObject = [];

    /// <summary>Receives the trigger "Confirm" when the player has chosen.</summary>
    public Animator? animator;
    public Image? charSprite;

    /// <summary>Everything that can be pressed.</summary>
    public WidgetGroup answers = null!;
    public SceneObject btnNext = null!;
    public Text txtNext = null!;
    public SceneObject breakSign = null!;

    /// <summary>How far the song came.</summary>
    public Image way = null!;
    public Text txtWay = null!;
    public Text priceOfHome = null!;

    /// <summary>Where the singer stood in the world when the play was lost.</summary>
    public Vector3 charPosStart;

    private static GameController Play => GameController.THIS!;

    private static Animator? StageAnimation => Play.mapData?.animCustomGameOver.OrNone();

    private OneAnswer Answer => Object.GetOrAdd<OneAnswer>();

    public void OnClickNextBtn() => Leave(Play.CheckAndShowRevivalPopup);

    /// <summary>Refuses a second chance, as it refuses every offer; where a week is at stake, only the offer itself is refused.</summary>
    public void OnBackKey() => Leave(LevelController.ins!.IsWeekAtStake ? Play.CheckAndShowRevivalPopup : Play.gameOver);

    private void Leave(Action onLeft)
    {
        if (!Answer.TryGive())
            return;
        if (StageAnimation is not { } own)
        {
            Object.SetActive(false);
            onLeft();
            return;
        }
        animator?.SetTrigger("Confirm");
        StartRoutine(DelayedCall.WaitThenInvoke(1, () =>
        {
            Object.SetActive(false);
            own.Object.SetActive(false);
            onLeft();
        }));
    }

    protected override void OnEnable()
    {
        StartRoutine(ShowAnswers());
        ShowWayOn(Play.RevivalOffer);
        ShowWay();
        PlayPanels.ShowPriceOfHome(priceOfHome);
        if (StageAnimation != null)
        {
            // It plays behind this panel, which must not darken it.
            Object.Get<Image>()?.Alpha = 0;
            foreach (var picture in listGameOverObject)
                picture.SetActive(false);
        }
        else if (charSprite != null)
        {
            ShowSinger(charSprite);
        }
    }

    private void ShowWayOn(RevivalOffer offer)
    {
        txtNext.Content = offer == RevivalOffer.None ? "NEXT" : "SECOND CHANCE";
        breakSign.SetActive(offer is RevivalOffer.Break or RevivalOffer.BreakByItself);
    }

    private void ShowWay()
    {
        var music = Play.musicController;
        var share = Math.Clamp((music.GetCurrentTimePlay() - music.StartTime) / music.PlayedLength, 0, 1);
        way.FillAmount = share;
        txtWay.Content = $"{share * 100:0} % of the song";
    }

    private void ShowSinger(Image picture)
    {
        if (Play.mapData!.myPlayer.OrNone() is { } singer)
            picture.Sprite = singer.iconDie ?? singer.icon;
        picture.Canvas!.LayOut();
        picture.Transform.Position = new Vector3(Play.mainCamera.WorldToScreen(new Vector2(charPosStart.X, charPosStart.Y)), 0);
        picture.Rect.AnchorMoveTo(Vector2.Zero, SlideSeconds);
    }

    /// <summary>The buttons lie where the lanes were.</summary>
    private IEnumerator ShowAnswers()
    {
        answers.Alpha = 0;
        btnNext.Transform.LocalScale = Vector3.Zero;
        yield return Wait.Seconds(SlideSeconds - CalmFingers.RestSeconds);
        yield return CalmFingers.Await();
        answers.FadeTo(1, 0.2f);
        btnNext.Transform.ScaleTo(1, 0.5f).SetEase(Ease.OutBack);
    }
}
