using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Support;

/// <summary>Opens the game's places on the web, and the forms once it is known what the service has of this player.</summary>
public sealed class CustomerSupportController : Component
{
    private const float FadeSeconds = 0.5f;

    public SceneObject container = null!;
    public SubmitEmailUI submitEmailUI = null!;
    public SubmitFeedbackUI submitFeedbackUI = null!;

    private GetUserInformationResponse? userInformation;
    private bool isUserInformationDone;

    public void Open()
    {
        container.SetActive(true);
        GetUserInformation();
    }

    public void Close() => container.SetActive(false);

    public void ShowSubmitEmailScreen() => StartRoutine(ShowWhenKnown(submitEmailUI));

    public void ShowFeedbackScreen() => StartRoutine(ShowWhenKnown(submitFeedbackUI));

    public void OnClickChat() => World.Services.OpenLink(GameConstants.CSDISU);

    public void OnClickSocial() => World.Services.OpenLink(GameConstants.CSFBU);

    public void OnClickClips() => World.Services.OpenLink(GameConstants.CSTTU);

    public void OnClickVideo() => World.Services.OpenLink(GameConstants.CSYTU);

    private void GetUserInformation()
    {
        if (isUserInformationDone)
            return;
        ApplicationClient.Instance.SupporterClient.GetUserInformation(
            answer => (userInformation, isUserInformationDone) = (answer, true),
            () => isUserInformationDone = true);
    }

    /// <summary>Nothing is to be waited for once the services are off, or the player has gone back.</summary>
    private IEnumerator ShowWhenKnown(SupportForm form)
    {
        AlphaLoading.Instance.StartLoading(FadeSeconds);
        yield return Wait.Until(() => isUserInformationDone || !ServiceSettings.IsCloudOn || !container.ActiveSelf);
        AlphaLoading.Instance.EndLoading(FadeSeconds);
        if (container.ActiveSelf)
            form.Show(userInformation);
    }
}

/// <summary>The way to customer support, while there is any.</summary>
public sealed class CustomerSupportButton : Component
{
    protected override void OnStart() => Object.SetActive(ServiceSettings.IsCloudOn);
}
