using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Duel;

/// <summary>Shows what both sides of a song have to play, and lets the players share them out, by choice or by chance.</summary>
public sealed class TwoDuelistSongUIDetail : Component
{
    private const int FewestFlips = 15;
    private const int MostFlips = 30;
    private const float FlipSeconds = 0.1f;
    private const float RestSeconds = 0.5f;

    public SceneObject container = null!;
    public Text title = null!;

    /// <summary>The song's own singer and the opponent, with the mark behind the one of the lower player.</summary>
    public Image character1 = null!;
    public Image character2 = null!;
    public SceneObject selectCharacter1 = null!;
    public SceneObject selectCharacter2 = null!;
    public Text numNotesText1 = null!;
    public Text numNotesText2 = null!;
    public Text scoreRatioText1 = null!;
    public Text scoreRatioText2 = null!;

    private TwoDuelistSongUI currentSongUI = null!;
    private Song song = null!;
    private bool isRandomSelecting;

    /// <summary>The panel of the present scene.</summary>
    public static TwoDuelistSongUIDetail? ins => Latest<TwoDuelistSongUIDetail>.Value;

    public void Show(TwoDuelistSongUI row, Song wanted)
    {
        (currentSongUI, song) = (row, wanted);
        title.Content = wanted.songName ?? "";
        character1.Sprite = wanted.myCharacterIcon ?? character1.Sprite;
        character2.Sprite = wanted.opCharacterIcon ?? character2.Sprite;
        isRandomSelecting = false;
        Select(isFirst: LevelController.ins!.isSelectPlayer1);
        RefreshNoteBalance();
        container.SetActive(true);
    }

    public void Hide()
    {
        StopAllRoutines();
        container.SetActive(false);
    }

    public void SelectCharacter1()
    {
        if (!isRandomSelecting)
            Select(isFirst: true);
    }

    public void SelectCharacter2()
    {
        if (!isRandomSelecting)
            Select(isFirst: false);
    }

    public void SelectRandomCharacter()
    {
        if (!isRandomSelecting)
            StartRoutine(RandomSelectRoutine());
    }

    public void PlaySong()
    {
        if (!isRandomSelecting)
            currentSongUI.StartPlaySong(song);
    }

    protected override void OnCreate() => Latest<TwoDuelistSongUIDetail>.Value = this;

    /// <summary>Who sings below stands upright.</summary>
    private void Select(bool isFirst)
    {
        LevelController.ins!.isSelectPlayer1 = isFirst;
        selectCharacter1.SetActive(isFirst);
        selectCharacter2.SetActive(!isFirst);
        character1.Transform.LocalAngle = isFirst ? 0 : 180;
        character2.Transform.LocalAngle = isFirst ? 180 : 0;
    }

    private void RefreshNoteBalance()
    {
        var chart = Object.GetOrAdd<LevelData>();
        var difficulty = LevelController.GetDifficultyText(currentSongUI.selectMode.currentDifficultMode);
        chart.Init(song.id, song.GetFileId() + difficulty, mapData: null);
        var isSwapped = currentSongUI.swapCharacterSelect.isSwapCharacter ^ song.isDataSwap;
        var balance = new DuelNoteBalance(chart, rules: null, GameConstants.DBSPEED, isSwapped);
        numNotesText1.SetText($"{balance.firstNoteUnits} Notes");
        numNotesText2.SetText($"{balance.secondNoteUnits} Notes");
        scoreRatioText1.SetText($"Score x{balance.firstScoreRatio:0.##}");
        scoreRatioText2.SetText($"Score x{balance.secondScoreRatio:0.##}");
    }

    private IEnumerator RandomSelectRoutine()
    {
        isRandomSelecting = true;
        var flips = World.Random.Next(FewestFlips, MostFlips + 1);
        for (var flip = 0; flip < flips; flip++)
        {
            Select(isFirst: flip % 2 == 0);
            yield return Wait.Seconds(FlipSeconds);
        }
        yield return Wait.Seconds(RestSeconds);
        isRandomSelecting = false;
    }
}
