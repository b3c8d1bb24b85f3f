using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>One singer of the list: locked behind a break, or ready to show its songs.</summary>
public sealed class CharacterItemUI : Component
{
    /// <summary>Place in the list, from 0.</summary>
    public int id;
    public CharacterData data = new();
    public Text title = null!;
    public Text line = null!;

    /// <summary>Shown while the singer is locked; a press offers the break that opens it.</summary>
    public SceneObject iconLock = null!;
    public SceneObject btnDetail = null!;

    private readonly BreakOffer breakOffer = new();

    public void SetInfo(int index, CharacterData character)
    {
        (id, data) = (index, character);
        (title.Content, line.Content) = (character.name, character.line);
        ShowLock(PlayerProgressPrefs.IsCharUnlocked(character.characterID));
    }

    public void UnlockCharacter() => breakOffer.Make(OnUnlockRewarded);

    public void ShowCharacterDetail()
    {
        LevelController.ins!.currentCharacterIndex = id;
        CharacterDetailUI.ins!.Show(id, data);
    }

    private void OnUnlockRewarded()
    {
        ListCharacterController.Unlock(data);
        ShowLock(isUnlocked: true);
    }

    private void ShowLock(bool isUnlocked)
    {
        iconLock.SetActive(!isUnlocked);
        btnDetail.SetActive(isUnlocked);
    }
}
