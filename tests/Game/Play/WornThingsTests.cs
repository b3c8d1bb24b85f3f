using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

public sealed class WornThingsTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("quadrille-worn-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>The player's singer, companion and notes are worn until others are chosen; opponent, stage and music come for one song.</summary>
    [Fact]
    public void SomeThingsStayOnAndOthersComeForOneSong()
    {
        using (var evening = new GameDriver(folder))
        {
            foreach (var (key, id) in new[] { ("", "bf-corn"), ("GF-", "gf-teacup"), ("OP-", "marlow"), ("NOTE-", "gingerbread"), ("MAP-", "moth-to-a-lamp"), ("SONG-", "escapement") })
                evening.World.Store.SetString(key + "InUseCharacter", id);
        }
        using var next = new GameDriver(folder);
        GameConstants.CUSTOMMOS.Set(GameConstants.customMapAndSong);
        var first = Play(next);
        Assert.Equal("characters/bf-corn/sheet#icon", first.myPlayer!.icon!.Name);
        Assert.Equal("characters/marlow/sheet#icon", first.opPlayer!.icon!.Name);
        Assert.Equal(("moth", "songs/escapement/escapement_Inst"), (PlaceOf(first), first.musicInst!.Name));

        // The result shows what was played, whatever has been put away by then.
        var result = PlayedLook.Last.MakeStage(LevelController.ins!.GetCurrentSong())!;
        Assert.Equal(("moth", "characters/bf-corn/sheet#icon", "characters/marlow/sheet#icon"), (PlaceOf(result), result.myPlayer!.icon!.Name, result.opPlayer!.icon!.Name));

        // They stay with their song when it begins anew, and leave with it.
        var once = GameController.THIS!;
        once.StartLoadNextLevel();
        once.ReplayLevel();
        next.RunUntil(() => GameController.THIS is { } again && again != once && again.isPlaying());
        var replay = GameController.THIS!.mapData!;
        Assert.Equal("characters/marlow/sheet#icon", replay.opPlayer!.icon!.Name);
        Assert.Equal(("moth", "songs/escapement/escapement_Inst"), (PlaceOf(replay), replay.musicInst!.Name));

        var second = Play(next);
        Assert.Equal("characters/bf-corn/sheet#icon", second.myPlayer!.icon!.Name);
        Assert.Equal("characters/gf-teacup/sheet#icon", second.girlFriendPlayer!.icon!.Name);
        Assert.Equal("characters/default-op/sheet#icon", second.opPlayer!.icon!.Name);
        Assert.Equal(("ringmaster", "songs/quillop/quillop_Inst"), (PlaceOf(second), second.musicInst!.Name));
        Assert.Equal("notes/gingerbread/sheet#head0", GameController.THIS!.boxSquarePrefab.Need<BoxBase>().iconSpriteList[0].Name);
        Faults.None(next.Errors);
    }

    [Fact]
    public void WhatIsGoneLeavesTheSongItsOwn()
    {
        using var game = new GameDriver();
        foreach (var key in new[] { "", "GF-", "OP-", "NOTE-", "MAP-", "SONG-" })
            game.World.Store.SetString(key + "InUseCharacter", "gone");
        GameConstants.CUSTOMMOS.Set(GameConstants.customMapAndSong);
        var stage = Play(game);
        Assert.Equal("characters/default-bf/sheet#icon", stage.myPlayer!.icon!.Name);
        Assert.Equal(("ringmaster", true), (PlaceOf(stage), stage.myPlayer.Object.IsActive));
        Assert.Equal("notes/default-note/sheet#head0", GameController.THIS!.boxSquarePrefab.Need<BoxBase>().iconSpriteList[0].Name);
    }

    /// <summary>A song keeps its moments wherever it is sung, and none of the other song's come along.</summary>
    [Fact]
    public void AStageIsThePlaceAlone()
    {
        using var game = new GameDriver();
        game.World.Store.SetString("MAP-InUseCharacter", "moth-to-a-lamp");
        var stage = Play(game);
        Assert.NotNull(stage.Object.Find("balloon1"));
        Assert.Null(stage.Object.Find("lamp"));
    }

    /// <summary>What is chosen with “Music” brings its notes, words and shakes. A file of the player's own goes before it.</summary>
    [Theory]
    [InlineData(false, "faster-said-the-crow")]
    [InlineData(true, "quillop")]
    public void NotesAndWordsAreThoseOfTheMusic(bool isOwnFile, string song)
    {
        using var game = new GameDriver();
        GameConstants.CUSTOMMOS.Set(GameConstants.customMapAndSong);
        var notes = game.Play(song).musicController.levelData.boxes.Count;
        game.World.Store.SetString("SONG-InUseCharacter", "faster-said-the-crow");
        var play = game.Play(GameDriver.Choose("quillop") with { Music = isOwnFile ? game.World.Content.GetClip("music/menu") : null });
        Assert.Equal(notes, play.musicController.levelData.boxes.Count + play.musicController.levelData.notesBehindEnd.Count);
        Assert.Equal($"songs/{song}/normal", Assert.Single(play.mapData!.Object.CollectInChildren<DataEventHandler>(includeInactive: true)).eventJsonV2!.Name);
    }

    /// <summary>From 20 s on "Sawdust Waltz" has markers of wood, on its own stage.</summary>
    [Fact]
    public void AnotherSongsMusicBringsNoneOfItsMoments()
    {
        using var game = new GameDriver();
        GameConstants.CUSTOMMOS.Set(GameConstants.customMapAndSong);
        game.World.Store.SetString("SONG-InUseCharacter", "sawdust-waltz");
        var play = game.Play(GameDriver.Choose("quillop") with { StartTime = 40 });
        Assert.Equal("notes/default-note/sheet#marker0", play.tTapArea!.GetInChildren<SpriteRenderer>()!.Sprite!.Name);
    }

    /// <summary>The story doesn't sing that song, and its stage is there all the same.</summary>
    [Fact]
    public void AStageServesSongsOfEveryMode()
    {
        using var game = new GameDriver();
        game.World.Store.SetString("MAP-InUseCharacter", "last-lamp-out");
        Assert.Equal("lantern-yard", PlaceOf(game.Play("quillop", GameMode.StoryMode).mapData!));
    }

    /// <summary>The folder of the first sheet of paper.</summary>
    private static string PlaceOf(MapData stage) => stage.Object.GetInChildren<SpriteRenderer>()!.Sprite!.Name.Split('/')[1];

    private static MapData Play(GameDriver game)
    {
        var level = LevelController.ins!;
        game.GoTo(SceneController.SCENE_LEVEL_SELECT);
        level.StartGame(GameDriver.Choose("quillop") with { IsBotPlay = true });
        game.GoTo(SceneController.SCENE_GAME);
        game.RunUntil(static () => GameController.THIS!.isPlaying());
        return GameController.THIS!.mapData!;
    }
}
