using Quadrille.Engine;

namespace Quadrille.Game.Songs;

/// <summary>Knows where in the content the parts of a song, and what the player can choose for it, are found.</summary>
public static class GameContent
{
    private const string Places = "stages/";

    private static Content Content => World.Current.Content;

    /// <summary>What must be read before a song's stage can be made without a wait.</summary>
    public static IEnumerable<string> FilesOf(Song song) =>
        [StagePath(song), InstPath(song), $"songs/{song.id}/{song.GetVoicesFileName()}"];

    /// <summary>The place where a song is sung, without the moments that the song brings to it: what its stage starts from.</summary>
    public static string PlacePath(Song song)
    {
        var stage = StagePath(song);
        var ground = JsonNode.Parse(Content.GetText(stage + ".json") ?? "{}")["template"].AsString;
        return ground.StartsWith(Places, StringComparison.Ordinal) ? ground : stage;
    }

    /// <summary>A round picture of the place where a song is sung; none for a place without one.</summary>
    public static Sprite? PlaceIcon(Song song)
    {
        var icon = "pictures/places#" + PlaceName(song);
        return Content.Exists(icon) ? Content.GetSprite(icon) : null;
    }

    /// <summary>What is said about the place where a song is sung.</summary>
    public static string PlaceLine(Song song) => JsonNode.Parse(Content.GetText("stages/lines.json") ?? "{}")[PlaceName(song)].AsString;

    /// <summary>A place as it is, with its own singers.</summary>
    public static MapData? MakePlace(Song song) => Content.GetTemplate(PlacePath(song))?.Copy().Get<MapData>();

    public static string InstPath(Song song) => $"songs/{song.id}/{song.GetInstFileName()}";

    /// <summary>A new stage of a song, with the song's audio and charts; none when there is no stage.</summary>
    /// <param name="place">Where it is sung in place of its own stage; see <see cref="PlacePath"/>.</param>
    public static MapData? MakeStage(Song song, string? place = null)
    {
        if ((place == null ? MakeSilentStage(song) : MoveStage(song, place)) is not { } stage)
            return null;
        // What a song calls for at its moments goes with it to whatever stage it is played on.
        if (Content.Exists($"songs/{song.id}/events"))
            Content.GetTemplate($"songs/{song.id}/events")?.Copy(stage.Object);
        stage.musicInst ??= Content.GetClip(InstPath(song));
        if (song.hasVocal)
            stage.musicVoice ??= Content.GetClip($"songs/{song.id}/" + song.GetVoicesFileName());
        return stage;
    }

    /// <summary>The moments of a song in another place.</summary>
    public static MapData? MoveStage(Song song, string place) =>
        (StagePath(song) == PlacePath(song) ? Content.GetTemplate(place) : Content.GetTemplate(StagePath(song), place))?.Copy().Get<MapData>();

    /// <summary>The stage of a song as a picture behind something else.</summary>
    public static MapData? MakeSilentStage(Song song) => Content.GetTemplate(StagePath(song))?.Copy().Get<MapData>();

    /// <summary>The folder of a place among the stages; "" for one that lies elsewhere.</summary>
    private static string PlaceName(Song song) => PlacePath(song).Split('/') is ["stages", var name, ..] ? name : "";

    /// <summary>The text of a built-in chart.</summary>
    public static string? GetChart(string songId, GameDifficulty difficulty = GameDifficulty.normal) =>
        Content.GetText($"songs/{songId}/{difficulty}.json");

    /// <summary>The beats of a song, in the seconds of its chart; none without a chart that can be read.</summary>
    public static TempoMap GetTempos(Song song)
    {
        if (GetChart(song.id) == null)
            return new TempoMap(0);
        var reader = new SceneObject("chart");
        var chart = reader.Add<LevelData>();
        try
        {
            chart.Init(song, GameDifficulty.normal, mapData: null);
            return chart.FindTempos();
        }
        catch (FormatException fault)
        {
            Content.Complain($"The chart of \"{song.id}\" can't be read: {fault.Message}");
            return new TempoMap(0);
        }
        finally
        {
            reader.DestroyNow();
        }
    }

    /// <summary>A note skin; none when it is missing.</summary>
    public static NoteThemeData? GetNoteTheme(string id) =>
        Content.Exists($"notes/{id}/skin") ? Content.GetTemplate($"notes/{id}/skin")?.Get<NoteThemeData>() : null;

    /// <summary>All note skins that the player can come by.</summary>
    public static ListNoteResourceCollection GetNoteSkins() =>
        Content.GetRecord<ListNoteResourceCollection>("notes/skins") ?? new ListNoteResourceCollection();

    /// <param name="role">"boyfriends", "girlfriends" or "opponents".</param>
    public static CharacterResourceCollection GetCharacters(string role) =>
        Content.GetRecord<CharacterResourceCollection>("roles/" + role) ?? new CharacterResourceCollection();

    /// <summary>A song may have a stage of its own, and another for a difficulty; otherwise its week's is taken. Some lie in a pack, which has the same folders.</summary>
    public static string StagePath(Song song)
    {
        var home = song.isIncludeInBuild ? "" : $"packs/{song.weekId}/";
        var own = $"{home}songs/{song.id}/stage";
        var forDifficulty = own + LevelController.ins?.gameDifficultyText;
        if (Content.Exists(forDifficulty))
            return forDifficulty;
        return Content.Exists(own) ? own : $"{home}stages/{song.weekId}/stage";
    }
}
