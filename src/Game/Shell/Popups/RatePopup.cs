using Quadrille.Engine;

namespace Quadrille.Game.Shell.Popups;

/// <summary>Asks whether the player likes the game, and then for a word in the store. Who has gone there is never asked again.</summary>
public sealed class RatePopup : Popup
{
    public const string enjoy = "Do you like the game? Would you like more songs?";
    public const string like = "Would you leave us a comment on the app's page?";
    public const string dont_like = "That is all right :) Would you rate us anyway?";

    /// <summary>The popup shows once in so many times, on average, and only where there is a store to go to.</summary>
    private const int RANDOM_SHOW_RANGE = 3;
    private const string RatedKey = "Rated";

    public Text status = null!;
    public Button btnYes = null!;
    public Button btnNo = null!;

    public void ShowLikeQuestion() => Enter(enjoy, "Yes, I do <3", ShowLike, "Not really", NotRate);

    public void ShowLike()
    {
        Enter(like, "Right away", RateNow, "Not now", RemindLater);
        ReShow();
    }

    public void showUnlike()
    {
        Enter(dont_like, "Ok, sure", RateNow, "No, thanks", RemindLater);
        ReShow();
    }

    public void RateNow()
    {
        hidePopup();
        World.Services.OpenLink(GameConstants.storeLink);
        World.Store.SetInt(RatedKey, 1);
    }

    public void RemindLater() => hidePopup();

    public void NotRate() => hidePopup();

    public void RandomShow()
    {
        if (GameConstants.storeLink.Value.Length == 0)
            return;
        var isRated = World.Store.GetInt(RatedKey) == 1;
        World.Log.Info(" Is rate " + isRated);
        if (isRated || World.Random.Next(RANDOM_SHOW_RANGE) != 0)
            return;
        ShowLikeQuestion();
        showPopup();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ShowLikeQuestion();
    }

    private void Enter(string question, string yes, Action onYes, string no, Action onNo)
    {
        status.Content = question;
        Answer(btnYes, yes, onYes);
        Answer(btnNo, no, onNo);
    }

    private static void Answer(Button button, string caption, Action onClick)
    {
        if (button.Object.GetInChildren<Text>(includeInactive: true) is { } text)
            text.Content = caption;
        button.RemoveListeners();
        button.Clicked += onClick;
    }
}
