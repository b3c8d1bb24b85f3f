using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>Sings a stretch of the opponent's part: the band is silent, and the song's own voice is heard while the player hits.</summary>
public sealed class CharacterTestSimulatorGameControllerV2 : WaitingGameController
{
    /// <summary>Where the singer stands; the song's own stage is not seen.</summary>
    public TrialStage trialStage = null!;

    private float lastPlayerNoteEnd;

    protected override float StopMargin => GameConstants.OPTPY;

    protected override float LeastJump => GameConstants.OTMUMT;

    /// <summary>The voice stays until the other side begins.</summary>
    public override void HandleTouchSuccessNote(BoxBase note)
    {
        if (!note.isOpponent)
        {
            lastPlayerNoteEnd = note.noteStartTime + note.midiLengthNote;
            musicController.musicPlayer.SetVolume(isVoice: true, 1);
        }
        else if (note.noteStartTime - lastPlayerNoteEnd > GameConstants.OTTOBFV)
        {
            musicController.musicPlayer.SetVolume(isVoice: true, 0);
        }
    }

    public override void TruePressButton(bool isOpponent)
    {
        if (!isOpponent)
            World.Services.Haptics.Play(HapticPulse.Medium);
        timeSinceTruePress = 0;
    }

    public override void ChangeTapArea(SceneObject template) { }

    /// <summary>Whoever was chosen for other plays, or what the stage shows around a song, doesn't belong here.</summary>
    protected internal override void OnMapCreated(MapData stage)
    {
        (stage.listStartAnimation, stage.listEndAnimation, stage.listLoseAnimation) = ([], [], []);
        stage.listTick = [trialStage.metronome];
        (stage.isAllowChangeCharacter, stage.isShowOpNote, stage.noteMappingData) = (false, false, null);
        // A song for one singer is that singer's test.
        isDataSwap ^= !stage.opPlayer.IsAlive();
    }

    protected override IEnumerator LoadSingers(Song song)
    {
        yield return base.LoadSingers(song);
        trialStage.Place(mapData!.myPlayer!);
        mapData.Object.SetActive(false);
        musicController.musicPlayer.SetVolume(isVoice: true, 0);
        musicController.musicPlayer.SetVolume(isVoice: false, 0);
    }

    protected override void ApplySwapCharacter(Song song)
    {
        mapData!.isAllowSwapPosition = false;
        if (mapData.opPlayer.IsAlive())
            mapData.SwapCharacter();
    }

    /// <summary>What the song does on its stage has nothing to act on.</summary>
    protected override void ConnectStage(MapData stage)
    {
        base.ConnectStage(stage);
        DataEventHandler.ins = null;
        NoteEventHandler.ins = null;
    }
}
