using Quadrille.Engine;

namespace Quadrille.Game.Menus.Support;

/// <summary>A form that asks for an e-mail address. It keeps what was written while it is hidden.</summary>
public abstract class SupportForm : Component
{
    public SceneObject container = null!;
    public TextField emailInput = null!;

    /// <summary>Rests until the answer has come, so that nothing is sent twice.</summary>
    public Button sendButton = null!;

    public virtual void Show(GetUserInformationResponse? information)
    {
        container.SetActive(true);
        if (!string.IsNullOrEmpty(information?.email))
            emailInput.Content = information.email;
    }

    public void Hide() => container.SetActive(false);

    protected bool HasEmail()
    {
        if (ScoreFormat.IsValidEmail(emailInput.Content))
            return true;
        Say("Please submit your correct email!");
        return false;
    }

    /// <summary>The answer may come when the player has left the form, and the screen, long ago.</summary>
    protected void EndSending(string message)
    {
        Say(message);
        if (this.IsAlive())
            sendButton.Interactable = true;
    }

    protected void Finish()
    {
        EndSending("Success!");
        if (this.IsAlive())
            Hide();
    }

    protected static void Say(string message) => ToastManager.Instance?.showToast(message);
}

/// <summary>Leaves the player's e-mail address.</summary>
public sealed class SubmitEmailUI : SupportForm
{
    private GetUserInformationResponse? userInformation;

    public override void Show(GetUserInformationResponse? information)
    {
        base.Show(information);
        userInformation = information;
    }

    public void OnSubmitEmail()
    {
        if (!HasEmail())
            return;
        if (emailInput.Content == userInformation?.email)
        {
            Say("Your email is already submitted");
            return;
        }
        sendButton.Interactable = false;
        ApplicationClient.Instance.SupporterClient.FollowUs(new FollowUsRequest { email = emailInput.Content }, OnFollowUsAnswer, Refuse);
    }

    private void OnFollowUsAnswer(FollowUsResponse answer)
    {
        if (answer.success)
            Finish();
        else
            Refuse();
    }

    private void Refuse() => EndSending("Submit failed, please try again!");
}

/// <summary>Sends what the player has to say.</summary>
public sealed class SubmitFeedbackUI : SupportForm
{
    private const string Refusal = "Submit feedback failed, please try again!";

    public TextField feedbackInput = null!;

    /// <summary>Its places are the numbers of <see cref="FeedbackType"/>.</summary>
    public Selector feedbackType = null!;

    public void OnSubmitFeedback()
    {
        if (!HasEmail())
            return;
        if (feedbackInput.Content.Length == 0)
        {
            Say("Please input your feedback!");
            return;
        }
        var feedback = new Feedback { type = feedbackType.Selected, content = feedbackInput.Content, email = emailInput.Content };
        sendButton.Interactable = false;
        ApplicationClient.Instance.SupporterClient.SendFeedback(new SendFeedbackRequest { feedback = feedback }, OnSendFeedbackAnswer, Refuse);
    }

    private void OnSendFeedbackAnswer(SendFeedbackResponse answer)
    {
        if (!answer.success)
        {
            EndSending(answer.message ?? Refusal);
            return;
        }
        if (this.IsAlive())
            feedbackInput.Content = "";
        Finish();
    }

    private void Refuse() => EndSending(Refusal);
}
