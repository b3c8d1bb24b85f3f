/*
 * Runs a play in which the notes are sung by one singer's samples. LoadStage picks the singer and
 * makes the stage, and LoadSingers then needs both, to place the model and to set up the piano
 * with the singer's voices. On a touch, TouchBox changes the note's pitch by the lane that was
 * pressed, and OnTouchedBox sounds it. The piano is a shared instance, so OnDestroy takes the
 * singer's sounds out of it again.
 */
using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>Tries out one singer: there is no music but its voice, and the player decides when each note comes and how high it is.</summary>
public sealed class CharacterTestSimulatorGameController : WaitingGameController
{
    /// <summary>As loud as the voices of a song are in its play.</summary>
    private const float SungVolume = 0.6f;

    public CharacterData currentCharacter = new();

    /// <summary>Where the singer stands.</summary>
    public TrialStage trialStage = null!;

    protected override float StopMargin => -0.2f;

    protected override float LeastJump => 0;

    private static PianoSoundController Piano => PianoSoundController.Instance;

    /// <summary>The further right the touch, the higher the note.</summary>
    public static int GetPitchForLane(int lane, BoxBase note) => note.midi + (lane - note.lane) * GameConstants.OMNIW;

    public override bool IsPressLine(float x, float y) => true;

    public override float GetNoteTimeOffset() => 0;

    /// <summary>
    /// The pitch is set before the base handles the touch, because OnTouchedBox plays note.midi. A
    /// note of lane 1 pressed in lane 3 rises by 2 × OMNIW; pressed in lane 0 it falls by one
    /// OMNIW.
    /// </summary>
    public override void TouchBox(BoxBase note, int fingerIndex, Vector2 press)
    {
        var lane = GetLanePress(press.X, isOpponent: false);
        note.midi = GetPitchForLane(lane, note);
        trialStage.Strike(lane);
        base.TouchBox(note, fingerIndex, press);
    }

    public override void OnTouchedBox(BoxBase note)
    {
        base.OnTouchedBox(note);
        // The sample is that of the note's own lane, while the pitch already follows the pressed
        // lane. A lane beyond the end of the list gives null instead of an error.
        if (!note.isOpponent)
            Piano.PlaySound(note.midi, note.midiLengthNote, SungVolume, Piano.customInstruments.ElementAtOrDefault(note.lane), note.lane);
    }

    /// <summary>Each singer has records of its own.</summary>
    protected override void FillDataTransaction(MatchOutcome outcome)
    {
        base.FillDataTransaction(outcome);
        var record = $"{currentCharacter.characterID}_{songID}";
        if (matchRecorder.worth.HasFlag(PlayWorth.Record))
            PlayerProgressPrefs.SetHighScoreIfBetter(GameMode.CharacterTest, record, score);
        // Read after the write above, so a new best score is already in it.
        DataTransaction.Instance!.highScore = PlayerProgressPrefs.GetHighScore(GameMode.CharacterTest, record);
    }

    protected override IEnumerator LoadStage(Song song)
    {
        // The index must lie within the config's list; CharacterItemUI sets it when the singer's
        // songs are opened.
        currentCharacter = CharacterConfig.Load().characterData[LevelController.ins!.currentCharacterIndex];
        mapData = trialStage.MakeStage(defaultTextScoreBonusEffect);
        yield break;
    }

    protected override void LoadClock(Song song) => base.LoadClock(LevelController.ins!.GetCurrentSong());

    protected override IEnumerator LoadSingers(Song song)
    {
        var model = World.Content.GetTemplate($"characters/{currentCharacter.characterID}/character")!;
        PlayedLook.Last.Begin(chosenPlace: null);
        PlayedLook.Last.Note(CharacterType.Boyfriend, model);
        var singer = model.Copy(mapData!.Object).Need<Character>();
        trialStage.Place(singer);
        mapData.myPlayer = singer;
        SetupCharacterSound(singer, song);
        yield break;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Piano.SetSoundFount(null, null);
        Piano.customInstruments.Clear();
    }

    /// <summary>Nothing of the singer before must sound on.</summary>
    private void SetupCharacterSound(Character singer, Song song)
    {
        Piano.SetSoundFount(singer.SoundFontClip, singer.SoundFontTextAsset);
        Piano.Instrument1 = World.Content.GetClip("sounds/lane1");
        // Lanes without a sample fall back to Instrument1, which therefore has to be set first.
        // The result is a new list, so clearing it in OnDestroy leaves the singer's own voices as
        // they are.
        Piano.customInstruments = [.. currentCharacter.voices.Select(static voice => voice ?? Piano.Instrument1)];
        Piano.SetInstOffsets(currentCharacter.GetInstOffsets(song.id));
    }
}
