using System.Text.RegularExpressions;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Leaderboard;

/// <summary>Asks under which name the player appears on the boards.</summary>
public sealed partial class PlayerNamePopup : Component
{
    private const int LongestName = 24;

    public TextField nameField = null!;
    public SceneObject container = null!;

    /// <summary>Called whenever the popup goes, with a new name or without.</summary>
    public Action? onClose;

    /// <summary>Raised with each name that is saved.</summary>
    public event Action<string>? ChangePlayerNameEvent;

    private static IPlayerInfoRepository Player => RepositoryHub.Instance.PlayerInfoRepository;

    public static PlayerNamePopup Build()
    {
        PlayerNamePopup popup = null!;
        PopupBox.MakeCanvas("PlayerName", container =>
        {
            popup = container.Parent!.Add<PlayerNamePopup>();
            popup.container = container;
            var box = PopupBox.AddClosingBox(container, popup.Close);
            PopupBox.AddTitle(box, "YOUR NAME");
            PopupBox.AddMessage(box, "Everybody can read it on the boards.");
            popup.nameField = PaperControls.Field(box, "Letters and digits", icon: null);
            popup.nameField.Rect.Size = new(800, 120);
            popup.nameField.MaxLength = LongestName;
            PopupBox.AddButton(PopupBox.AddRow(box), PillKind.Onward, "SAVE").OnClick.Add(popup.SaveName);
        });
        return popup;
    }

    public void Open()
    {
        nameField.Content = Player.GetPlayerName();
        container.SetActive(true);
    }

    public void Close()
    {
        container.SetActive(false);
        onClose?.Invoke();
    }

    public void SaveName()
    {
        Player.SetPlayerName(nameField.Content);
        ChangePlayerNameEvent?.Invoke(nameField.Content);
        Close();
    }

    protected override void OnStart() => nameField.Changed += OnNameFieldChanged;

    private void OnNameFieldChanged(string text) => nameField.Content = OtherSigns().Replace(text, "");

    [GeneratedRegex("[^0-9a-zA-Z ]+")]
    private static partial Regex OtherSigns();
}

/// <summary>Shows the player's name and opens the popup that changes it.</summary>
public sealed class PlayerNameButtonController : Component
{
    private const float LetterSize = 46;
    private const float Narrowest = 620;
    private const float Widest = 960;

    /// <summary>Both ends of the button, and the sign before the name.</summary>
    private const float Ends = 150;

    public PlayerNamePopup playerNamePopup = null!;
    public Text playerName = null!;

    public void OnPlayerNameEdittingButtonClicked() => playerNamePopup.Open();

    protected override void OnStart()
    {
        Show(RepositoryHub.Instance.PlayerInfoRepository.GetPlayerName());
        playerNamePopup.ChangePlayerNameEvent += Show;
    }

    /// <summary>The button grows with a long name, and then the letters get smaller.</summary>
    private void Show(string name)
    {
        (playerName.Content, playerName.Size) = (name, LetterSize);
        var width = playerName.PreferredSize.X;
        playerName.Size *= Math.Min(1, (Widest - Ends) / width);
        Object.Rect.Size = Object.Rect.Size with { X = Math.Clamp(width + Ends, Narrowest, Widest) };
    }
}
