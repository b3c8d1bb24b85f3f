/*
 * Enters the singers' test by setting its game mode and filling the singer list, and leaves it by
 * quitting event mode before mode selection loads.
 */
namespace Quadrille.Game.Modes.SingerTest;

/// <summary>The way into the singers' test and back out of it.</summary>
public sealed class SelectCharacterController : SceneController
{
    public void OnBackButtonClick()
    {
        if (isSwitchingScene)
            return;
        LevelController.ins!.QuitEventMode();
        LoadScene(SCENE_MODE_SELECT);
    }

    protected override void OnStart()
    {
        base.OnStart();
        LevelController.ins!.gameMode = GameMode.CharacterTest;
        SceneLoading.Instance.EndLoading();
        var list = ListCharacterController.ins!;
        list.LoadListCharacter();
        var singer = LevelController.ins.currentCharacterIndex;
        // Only a return from a played song reopens the details, for the singer at the stored
        // index.
        if (this.TakePlayedSong() != null)
            CharacterDetailUI.ins!.Show(singer, list.characterConfig.characterData[singer]);
    }
}
