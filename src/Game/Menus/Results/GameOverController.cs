using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>The panel after a loss: the singer slides to the middle, and a button leads to the revival or the result.</summary>
public sealed class GameOverController : Component
{
    private const float SlideSeconds = 1;
    private const float ButtonScale = 0.6f;

    /// <summary>Hidden when the stage brings a game-over animation of its own.</summary>
    public SceneObject[] listGameOverObject = [];

    /// <summary>Receives the trigger "Confirm" when the player has chosen.</summary>
    public Animator? animator;
    public SceneObject? charSprite;
    public SceneObject btnNext = null!;

    /// <summary>Where the singer stood when the play was lost.</summary>
    public Vector3 charPosStart;

    private static GameController Play => GameController.THIS!;

    private static Animator? StageAnimation => Play.mapData?.animCustomGameOver.OrNone();

    public void OnClickNextBtn()
    {
        if (StageAnimation is not { } own)
        {
            Object.SetActive(false);
            Play.CheckAndShowRevivalPopup();
            return;
        }
        animator?.SetTrigger("Confirm");
        StartRoutine(DelayedCall.WaitThenInvoke(1, () =>
        {
            Object.SetActive(false);
            own.Object.SetActive(false);
            Play.CheckAndShowRevivalPopup();
        }));
    }

    protected override void OnEnable()
    {
        if (StageAnimation != null)
        {
            foreach (var picture in listGameOverObject)
                picture.SetActive(false);
        }
        else if (charSprite != null)
        {
            charSprite.Transform.Position = charPosStart;
            btnNext.Transform.LocalScale = Vector3.Zero;
            charSprite.Transform.MoveTo(Vector3.Zero, SlideSeconds).OnDone(() => btnNext.Transform.ScaleTo(ButtonScale, 0.5f));
        }
    }
}
