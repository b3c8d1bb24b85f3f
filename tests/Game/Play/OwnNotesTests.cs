namespace Quadrille.Tests.Game.Play;

/// <summary>Notes and lane markers that a stage or a skin brings along, described as their maker does it.</summary>
public sealed class OwnNotesTests : IDisposable
{
    private readonly GameDriver game = new();
    private readonly DraftContent draft;

    public OwnNotesTests() => draft = new DraftContent(game);

    public void Dispose()
    {
        game.Dispose();
        draft.Dispose();
    }

    /// <summary>Also where notes rise to a second line, and however the stage's maker has put them aside.</summary>
    [Fact]
    public void MarkersThatAStageBringsStandOnEveryLine()
    {
        var play = Play(GameMode.FreePlayNoteUp, """ "tapArea": "@first/tapArea" """, Skin("first", "sugar-glass"), Skin("second", "carved-wood"));
        // They drop in.
        game.Run(0.7);
        AssertMarkers("sugar-glass");
        foreach (var (markers, skin) in new[] { ("second", "carved-wood"), ("first", "sugar-glass") })
        {
            play.ChangeTapArea(play.mapData!.Object.Find($"{markers}/tapArea")!);
            AssertMarkers(skin);
        }

        void AssertMarkers(string skin)
        {
            foreach (var (markers, line) in new[] { (play.listTouchEffect, play.GetPerfectArea(false)), (play.listNoteTargetEffect, play.GetPerfectArea(true)) })
            {
                Assert.Equal(play.defaulBoxPos.Select(lane => (lane.Transform.X, line.Y)), markers.Select(static marker => (marker.Transform.X, marker.Transform.Y)));
                Assert.Equal($"notes/{skin}/sheet#pressed0", markers[0].spriteList[0].Name);
            }
        }

        static string Skin(string name, string id) =>
            $$"""{ "name": "{{name}}", "template": "notes/{{id}}/skin", "active": false, "children": [{ "name": "tapArea", "position": [2, 3], "scale": 2 }] }""";
    }

    /// <summary>A file of markers is shared by all plays on its stage.</summary>
    [Fact]
    public void MarkersWearASkinUntilItIsTakenOff()
    {
        var lanes = Enumerable.Range(0, GameController.LaneCount);
        draft.Write("stages/mine/markers", $$"""
            {
              "components": [{ "type": "TapAreaController", "sNotesLayer1": [{{string.Join(',', lanes.Select(static lane => $"\"@{lane}\""))}}] }],
              "children": [{{string.Join(',', lanes.Select(static lane => $$"""
                { "name": "{{lane}}", "components": [{ "type": "SpriteRenderer" }, { "type": "ImageAnimate", "spriteList": ["notes/sugar-glass/sheet#pressed{{lane}}"] }] }
                """))}}]
            }
            """);
        foreach (var (skin, look) in new[] { ("gingerbread", "gingerbread"), ("default-note", "sugar-glass") })
        {
            game.World.Store.SetString("NOTE-InUseCharacter", skin);
            Assert.Equal($"notes/{look}/sheet#pressed0", Play(GameMode.FreePlay, """ "tapArea": "./markers" """).listTouchEffect[0].spriteList[0].Name);
        }
    }

    /// <summary>Here notes that hurt look otherwise on the left lane, and those of the opponent as usual.</summary>
    [Fact]
    public void NotesOfOneTagCanLookOtherwiseOnEachLane()
    {
        Play(
            GameMode.FreePlay,
            """
            "noteMappingData": {
              "list": [{ "id": -2, "noteType": 2, "mappingId": -2, "mappingTag": "hurt" }],
              "listNotePrefab": [
                { "id": 0, "tag": "hurt", "prefab": "@glass/shortNote", "prefabLong": "@glass/longNote" },
                { "id": -2, "tag": "hurt", "prefab": "@wood/shortNote", "prefabLong": "@wood/longNote" }]
            }
            """,
            """{ "name": "glass", "template": "notes/sugar-glass/skin", "active": false }""", """{ "name": "wood", "template": "notes/carved-wood/skin", "active": false }""");
        Assert.Equal(["0 sugar-glass", "1 carved-wood", "2 carved-wood", "3 carved-wood"], SeeTaps());
    }

    /// <summary>Notes go from lane to lane, and a lane may have frames where others have one picture.</summary>
    [Fact]
    public void ANoteSkinCanMoveOnTwoLanesAlone()
    {
        draft.Write("notes/mine/skin", """
            {
              "template": "notes/sugar-glass/skin",
              "children": [{
                "name": "shortNote",
                "components": [{ "type": "NoteSpriteList", "iconSpriteList": [{ "sprites": ["notes/gingerbread/sheet#head0"] }, { "sprites": ["notes/gingerbread/sheet#head1"] }] }],
                "children": [{ "name": "icon", "components": [{ "type": "ImageAnimate", "timeChange": 0.1 }] }]
              }]
            }
            """);
        game.World.Store.SetString("NOTE-InUseCharacter", "mine");
        Play(GameMode.FreePlay, "");
        Assert.Equal(["0 gingerbread", "1 gingerbread", "2 sugar-glass", "3 sugar-glass"], SeeTaps());
    }

    /// <summary>Sings a song of the week to which the stage belongs.</summary>
    private GameController Play(GameMode mode, string rules, params string[] parts)
    {
        draft.WriteStage(rules, parts);
        var song = LevelController.ins!.GetSong("last-lamp-out")!;
        (song.weekId, song.isIncludeInBuild) = ("mine", true);
        return game.Play(song.id, mode, isBot: true);
    }

    /// <summary>The lanes of the player's taps in half a minute, each with the skin from which its pictures are.</summary>
    private IEnumerable<string> SeeTaps()
    {
        var seen = new SortedSet<string>();
        for (var second = 0; second < 30; second++)
        {
            game.Run(1);
            foreach (var note in game.World.FindAll<BoxBase>().Where(static note => !note.isOpponent && !note.IsLongNote()))
                seen.Add($"{note.lane} {note.icon.Sprite!.Name.Split('/')[1]}");
        }
        return seen;
    }
}
