using Quadrille.Engine;

namespace Quadrille.Game.Modes.Landscape;

/// <summary>Asks on which side of the wide screen the player's lanes shall stand, then starts the song. The choice holds until the game ends.</summary>
public sealed class SelectTapAreaControlMode : Component
{
    private static readonly Color dimColor = new(82 / 255f, 80 / 255f, 80 / 255f);

    public SceneObject container = null!;

    /// <summary>The four lanes of each choice, and its button.</summary>
    public Image[] lanes1 = [];
    public Image[] lanes2 = [];
    public Widget imageButtonControl1 = null!;
    public Widget imageButtonControl2 = null!;

    private PlayChoice choice = null!;

    /// <summary>The picker of the present scene.</summary>
    public static SelectTapAreaControlMode? ins => Latest<SelectTapAreaControlMode>.Value;

    public void Show(PlayChoice wanted)
    {
        choice = wanted;
        container.SetActive(true);
    }

    public void Hide() => container.SetActive(false);

    public void OnSelectControlMode1() => Select(isFirst: true);

    public void OnSelectControlMode2() => Select(isFirst: false);

    public void OnPlaySong() => SongUI.Launch(choice);

    protected override void OnCreate() => Latest<SelectTapAreaControlMode>.Value = this;

    protected override void OnStart() => UpdateControlModeView(LevelController.ins!.isSelectTapArea1);

    private void Select(bool isFirst)
    {
        LevelController.ins!.isSelectTapArea1 = isFirst;
        UpdateControlModeView(isFirst);
    }

    private void UpdateControlModeView(bool isFirst)
    {
        imageButtonControl1.Color = isFirst ? PaperColors.Amber : PaperColors.Lilac;
        imageButtonControl2.Color = isFirst ? PaperColors.Lilac : PaperColors.Amber;
        foreach (var lane in lanes1)
            lane.Color = isFirst ? Color.White : dimColor;
        foreach (var lane in lanes2)
            lane.Color = isFirst ? dimColor : Color.White;
    }
}
