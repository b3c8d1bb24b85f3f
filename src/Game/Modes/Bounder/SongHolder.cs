using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>A row of the plain song list.</summary>
public sealed class SongHolder : Component
{
    public Text songName = null!;

    /// <summary>Three pictures.</summary>
    public Image[] stars = [];
    public Color activeStars = PaperColors.Amber;
    public Color inactiveStars = PaperColors.Violet;

    public void SetSong(SongBounder song)
    {
        songName.SetText(song.Name);
        for (var i = 0; i < stars.Length; i++)
            stars[i].Color = i < song.Stars ? activeStars : inactiveStars;
    }
}

/// <summary>A song of the plain list.</summary>
public sealed record SongBounder(string Name)
{
    public int Stars => World.Current.Store.GetInt(Name + "Stars");
}
