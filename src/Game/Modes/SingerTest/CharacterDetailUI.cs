using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>The songs of one singer, laid over the list of singers.</summary>
public sealed class CharacterDetailUI : Component
{
    /// <summary>Place of the singer whose rows are there; −1 for none.</summary>
    public int charId = -1;
    public Image icon = null!;
    public Text title = null!;

    /// <summary>All that is shown and hidden.</summary>
    public SceneObject container = null!;
    public ScrollView listSongContainer = null!;
    public SceneObject songUITemplate = null!;

    /// <summary>The panel of the present screen.</summary>
    public static CharacterDetailUI? ins => Latest<CharacterDetailUI>.Value;

    /// <summary>The rows of the singer that was shown last are kept.</summary>
    public void Show(int index, CharacterData data)
    {
        if (index != charId)
        {
            charId = index;
            icon.Sprite = data.characterIcon;
            icon.FitHeight();
            title.Content = data.name;
            MakeRows(data);
        }
        container.SetActive(true);
    }

    public void Hide() => container.SetActive(false);

    protected override void OnCreate() => Latest<CharacterDetailUI>.Value = this;

    private void MakeRows(CharacterData data)
    {
        var list = listSongContainer.ContentRect.Object;
        foreach (var row in list.Children.ToArray())
            row.DestroyNow();
        var number = 0;
        foreach (var song in data.songIds.Select(LevelController.ins!.GetSong).OfType<Song>())
        {
            var row = songUITemplate.Copy(list).Need<CharacterTestSongUI>();
            row.Object.Rect.Size = new(1080, CharacterSelectScene.RowHeight);
            row.SetCurrentCharacter(data);
            row.SetInfo(++number, song);
        }
        listSongContainer.Offset = default;
    }
}
