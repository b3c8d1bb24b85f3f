using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>The singers that can be tried out. Some are open from the start, and so is whoever sings for the player elsewhere.</summary>
public sealed class ListCharacterController : Component
{
    public CharacterConfig characterConfig = new();

    /// <summary>Makes the entry of a singer.</summary>
    public Func<CharacterData, CharacterItemUI> makeItem = null!;
    public bool isLoaded;

    public static ListCharacterController? ins => Latest<ListCharacterController>.Value;

    /// <summary>Opens a singer for good, together with its first song.</summary>
    public static void Unlock(CharacterData character)
    {
        PlayerProgressPrefs.SetCharUnlocked(character.characterID, 1);
        if (character.songIds is [var first, ..])
            LevelController.ins!.GetSong(first)?.SetUnlocked();
    }

    public void UnlockCharacterDefault()
    {
        var ids = ((string)GameConstants.UNLOCKCID).Split(',');
        foreach (var singer in characterConfig.characterData)
        {
            if (ids.Contains(singer.characterID) || PlayerProgressPrefs.HasSinger(singer.characterID))
                Unlock(singer);
        }
    }

    public void LoadListCharacter()
    {
        if (isLoaded)
            return;
        isLoaded = true;
        for (var i = 0; i < characterConfig.characterData.Count; i++)
            makeItem(characterConfig.characterData[i]).SetInfo(i, characterConfig.characterData[i]);
    }

    /// <summary>Before the scene's controller asks for the entries, which show what is open.</summary>
    protected override void OnCreate()
    {
        Latest<ListCharacterController>.Value = this;
        UnlockCharacterDefault();
    }
}
