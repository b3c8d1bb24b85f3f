/*
 * Puts the mode's score, progress, stars and rating texts into scene objects that are assigned
 * from outside. It counts nothing itself: each method shows what its caller hands in.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>A small display of its own for the mode: score, progress with three stars, ratings. A scene may bind it.</summary>
public sealed class GameUI : Component
{
    private const float PopSize = 3;
    private const float PopSeconds = 0.15f;
    private const int PopupOrder = 25;

    public TextScoreBonusEffect scoreBonusText = null!;
    public Text scoreText = null!;
    public UiRect progressStar = null!;
    public SceneObject star1 = null!;
    public SceneObject star2 = null!;
    public SceneObject star3 = null!;
    public SceneObject? loadingTextObj;

    /// <summary>Width of the full bar.</summary>
    public float progressWidth = 1165;

    public void Show() => Object.SetActive(true);

    public void Hide() => Object.SetActive(false);

    public void ShowLoadingText() => loadingTextObj?.SetActive(true);

    public void HideLoadingText()
    {
        // A call that comes after this component is destroyed does nothing.
        if (!IsDestroyed)
            loadingTextObj.OrNone()?.SetActive(false);
    }

    public void UpdateScoreUI(int score) => scoreText.SetNumber(score);

    /// <summary>
    /// The fraction is used as given, so the caller keeps it between 0 and 1: at the default width,
    /// 0.5 makes a bar of 582.5.
    /// </summary>
    public void UpdateProgressStar(float fraction) => progressStar.Size = new Vector2(progressWidth * fraction, progressStar.Size.Y);

    /// <summary>Shows the stars that are earned; the newest pops up.</summary>
    public void UpdateStarUI(int count)
    {
        SceneObject[] stars = [star1, star2, star3];
        for (var i = 0; i < stars.Length; i++)
            stars[i].SetActive(count > i);
        // With no star earned, or a count above three, the index below would miss the array.
        if (count < 1 || count > stars.Length)
            return;
        var newest = stars[count - 1].Transform;
        // Grows from nothing to three times its size, then settles at 1, in 0.3 seconds
        // altogether.
        newest.UniformScale = 0;
        World.Tweens.Sequence(newest).Append(newest.ScaleTo(PopSize, PopSeconds)).Append(newest.ScaleTo(1, PopSeconds));
    }

    public void PlayScoreBonusTextEffect(TouchRating rating, string text) => scoreBonusText.PlayEffectByState(rating, text, "", PopupOrder);
}
