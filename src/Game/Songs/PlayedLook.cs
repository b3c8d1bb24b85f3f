using Quadrille.Engine;

namespace Quadrille.Game.Songs;

/// <summary>How the last play looked: the place and the singers that the player had chosen. Some of these choices are forgotten by the time it ends.</summary>
public sealed class PlayedLook
{
    private readonly Dictionary<CharacterType, SceneObject> models = [];
    private string? place;

    public static PlayedLook Last => World.Current.State<PlayedLook>();

    /// <summary>A play begins.</summary>
    /// <param name="chosenPlace">None for the song's own.</param>
    public void Begin(string? chosenPlace)
    {
        place = chosenPlace;
        models.Clear();
    }

    /// <param name="model">The singer's template.</param>
    public void Note(CharacterType role, SceneObject model) => models[role] = model;

    /// <summary>The stage of the song once more, as it was played on, without a sound.</summary>
    public MapData? MakeStage(Song song)
    {
        if (GameContent.MakeSilentStage(song) is not { } stage)
            return null;
        if (place != null && GameContent.MoveStage(song, place) is { } moved)
        {
            Dress(moved.myPlayer, stage.myPlayer);
            Dress(moved.opPlayer, stage.opPlayer);
            Dress(moved.girlFriendPlayer, stage.girlFriendPlayer);
            stage.Object.DestroyNow();
            stage = moved;
        }
        foreach (var (role, model) in models)
            Dress(FindSinger(stage, role), model.Copy(stage.Object).Get<Character>());
        if (LevelController.ins!.isSwapCharacter)
            stage.SwapCharacter();
        return stage;
    }

    private static Character? FindSinger(MapData stage, CharacterType role) => role switch
    {
        CharacterType.Boyfriend => stage.myPlayer,
        CharacterType.Opponent => stage.opPlayer,
        _ => stage.girlFriendPlayer,
    };

    private static void Dress(Character? singer, Character? other)
    {
        if (singer.IsAlive() && other.IsAlive() && MapData.IsValidCharacterFormat(singer) && MapData.IsValidCharacterFormat(other))
            MapData.ChangeCharacterInfo(singer, other);
        other.OrNone()?.Object.DestroyNow();
    }
}
