using Quadrille.Engine;

namespace Quadrille.Game.Menus.Support;

/// <summary>A form that asks for an e-mail address. It keeps what was written while it is hidden.</summary>
public abstract class SupportForm : Component
{
    protected const string Refusal = "It couldn't be sent. Please try again.";

    public SceneObject container = null!;
    public TextField emailInput = null!;

    /// <summary>Rests until the answer has come, so that nothing is sent twice.</summary>
    public Button sendButton = null!;

    public virtual void Show(GetUserInformationResponse? information)
    {
        container.SetActive(true);
        if (!string.IsNullOrEmpty(information?.email) && emailInput.Content.Length == 0)
            emailInput.Content = information.email;
    }

    public void Hide() => container.SetActive(false);

    protected bool HasEmail()
    {
        if (ScoreFormat.IsValidEmail(emailInput.Content))
            return true;
        Say("That is no e-mail address.");
        return false;
    }

    /// <summary>The answer may come when the player has left the form, and the screen, long ago.</summary>
    protected void EndSending(string message)
    {
        Say(message);
        if (this.IsAlive())
            sendButton.Interactable = true;
    }

    protected void Refuse() => EndSending(Refusal);

    /// <summary>Closes the form, unless the player has written on since.</summary>
    /// <param name="sent">What the field held then.</param>
    /// <returns>Whether it has closed.</returns>
    protected bool Finish(TextField field, string sent)
    {
        EndSending("Sent. Thank you!");
        if (!this.IsAlive() || field.Content != sent)
            return false;
        Hide();
        return true;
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
            Say("We have this address already.");
            return;
        }
        var request = new FollowUsRequest { email = emailInput.Content };
        sendButton.Interactable = false;
        ApplicationClient.Instance.SupporterClient.FollowUs(request, answer => OnFollowUsAnswer(answer, request.email), Refuse);
    }

    private void OnFollowUsAnswer(FollowUsResponse answer, string sent)
    {
        if (answer.success)
            Finish(emailInput, sent);
        else
            Refuse();
    }
}

/// <summary>Sends what the player has to say.</summary>
public sealed class SubmitFeedbackUI : SupportForm
{
    public TextField feedbackInput = null!;

    /// <summary>Its places are the numbers of <see cref="FeedbackType"/>.</summary>
    public Selector feedbackType = null!;

    public void OnSubmitFeedback()
    {
        if (!HasEmail())
            return;
        if (feedbackInput.Content.Length == 0)
        {
            Say("Write something first.");
            return;
        }
        var feedback = new Feedback { type = feedbackType.Selected, content = feedbackInput.Content, email = emailInput.Content };
        sendButton.Interactable = false;
        ApplicationClient.Instance.SupporterClient.SendFeedback(new SendFeedbackRequest { feedback = feedback }, answer => OnSendFeedbackAnswer(answer, feedback.content), Refuse);
    }

    private void OnSendFeedbackAnswer(SendFeedbackResponse answer, string sent)
    {
        if (!answer.success)
            EndSending(answer.message ?? Refusal);
        else if (Finish(feedbackInput, sent))
            feedbackInput.Content = "";
    }
}
