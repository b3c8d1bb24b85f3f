/*
 * Holds the chosen song between the list and its start: Show keeps the PlayChoice and fills the
 * panel, and PlaySong launches that same choice. The side is not kept here but written to
 * LevelController.isSelectPlayer1, from which the duel later takes who sings below. While the
 * random routine runs, isRandomSelecting blocks both picks, a second draw and the start.
 */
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

    /// <summary>Rest while chance decides.</summary>
    public Button[] ways = [];

    private PlayChoice choice = null!;

    /// <summary>
    /// Setting it also locks or frees the buttons in ways, so the flag and what can be pressed
    /// change together.
    /// </summary>
    private bool isRandomSelecting
    {
        get;
        set
        {
            field = value;
            foreach (var way in ways)
                way.Interactable = !value;
        }
    }

    /// <summary>The panel of the present scene.</summary>
    public static TwoDuelistSongUIDetail? ins => Latest<TwoDuelistSongUIDetail>.Value;

    public void Show(PlayChoice wanted)
    {
        choice = wanted;
        title.Content = wanted.Song.songName ?? "";
        var cast = SongCast.Of(wanted.Song);
        (character1.Sprite, character2.Sprite) = wanted.IsSwapped ? (cast.Second, cast.First) : (cast.First, cast.Second);
        // Hide may have stopped the random routine before it cleared the flag; without this the
        // reopened panel would stay locked.
        isRandomSelecting = false;
        // Who has asked for the other singer gets it; otherwise the players stay as they sat.
        Select(isFirst: wanted.IsSwapped || LevelController.ins!.isSelectPlayer1);
        ShowNoteBalance();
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
            SongUI.Launch(choice);
    }

    protected override void OnCreate() => Latest<TwoDuelistSongUIDetail>.Value = this;

    /// <summary>Who sings below stands upright.</summary>
    private void Select(bool isFirst)
    {
        // Written at each flip of the random choice too, so a draw cut short by Hide leaves the
        // side of its last flip.
        LevelController.ins!.isSelectPlayer1 = isFirst;
        selectCharacter1.SetActive(isFirst);
        selectCharacter2.SetActive(!isFirst);
        character1.Transform.LocalAngle = isFirst ? 0 : 180;
        character2.Transform.LocalAngle = isFirst ? 180 : 0;
    }

    private void ShowNoteBalance()
    {
        var song = choice.Song;
        var chart = Object.GetOrAdd<LevelData>();
        chart.Init(song, choice.Difficulty, mapData: null);
        // Two swaps cancel each other: a swapped choice of a song whose data is swapped as well
        // counts as not swapped.
        var balance = new DuelNoteBalance(chart, rules: null, MusicController.TimeRange(song, choice), choice.IsSwapped ^ song.isDataSwap);
        numNotesText1.SetText($"{balance.firstNoteCount} notes");
        numNotesText2.SetText($"{balance.secondNoteCount} notes");
        scoreRatioText1.SetText($"Score ×{balance.firstScoreRatio:0.##}");
        scoreRatioText2.SetText($"Score ×{balance.secondScoreRatio:0.##}");
    }

    private IEnumerator RandomSelectRoutine()
    {
        isRandomSelecting = true;
        // Next leaves out its upper bound, hence the + 1. The last flip decides: 15 flips end on
        // index 14 and the first singer, 16 on index 15 and the second. Of the 16 possible counts
        // 8 are odd, so both are equally likely, after 2 to 3.5 seconds in all.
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
