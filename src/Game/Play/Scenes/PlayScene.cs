using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Scenes;

/// <summary>The lane play: a stage in the upper half, four lanes that lead down to the tap line, and the play's own display over both.</summary>
/// <remarks>A mode derives its scene from this one and replaces what it has of its own: the controller, the music's clock, the play field, the display.</remarks>
public class PlayScene : Scene
{
    /// <summary>Heights in world units, with 0 in the middle of the screen.</summary>
    protected const float NotesAppearAt = 7;
    private const float FieldTop = 6;
    private const float FieldBottom = -5.6f;

    /// <summary>Places of the lanes across the screen, in world units.</summary>
    protected static readonly float[] LaneCenters = [-2.4f, -0.8f, 0.8f, 2.4f];

    /// <summary>What every play shows, and what it sounds at moments that nothing may hold up.</summary>
    protected static readonly string[] CommonFiles =
    [
        "notes/default-note/skin", Curtain.Pictures, "pictures/play", "pictures/marks", "pictures/icons", GameController.LossTune,
        "sounds/intro1", "sounds/intro2", "sounds/intro3", "sounds/intro4", "sounds/intro5", "sounds/missnote1", "sounds/heartbeat",
        "sounds/confirmMenu", .. PressSounds.Files,
    ];

    /// <summary>Adds what a play has beyond its mode, such as a promise to keep.</summary>
    public Action<GameController>? Extend { get; init; }

    public override IEnumerable<string> Needs =>
        LevelController.ins is { } level ? [.. GameContent.FilesOf(level.GetCurrentSong()), .. CommonFiles, .. LuckyItemMaker.Needs] : [];

    public override void Build()
    {
        var root = new SceneObject("play");
        var camera = new SceneObject("camera").Add<Camera>(static eye => (eye.Background, eye.IsWide) = (PaperColors.DeepNight, true));
        var background = new SceneObject("background");
        var music = new SceneObject("music");
        var play = AddController(root, controller =>
        {
            controller.mainCamera = camera;
            controller.background = background;
            controller.musicController = AddClock(music, clock => (clock.gameController, clock.musicPlayer) = (controller, music.Add<MusicPlayer>()));
            ApplySkin(controller);
            BuildField(controller);
        });
        root.Add<NoteEventHandler>();
        root.Add<PreGameOverController>();
        root.Add<SelectedCharacterResource>(static chosen => (chosen.boyfriends, chosen.girlfriends, chosen.opponents) =
            (GameContent.GetCharacters("boyfriends"), GameContent.GetCharacters("girlfriends"), GameContent.GetCharacters("opponents")));
        BuildFrame();
        BuildDisplay(play);
        if (LevelController.ins!.HasLuckyStars())
            LuckyItemMaker.Build(play.LuckyStarKey);
        Extend?.Invoke(play);
        CommonPopupCanvas.Build();
    }

    protected virtual GameController AddController(SceneObject root, Action<GameController> setUp) => root.Add(setUp);

    protected virtual MusicController AddClock(SceneObject music, Action<MusicController> setUp) => music.Add(setUp);

    /// <summary>Makes what is played on. A mode without lanes leaves out all of this.</summary>
    protected virtual void BuildField(GameController play)
    {
        play.laneGround = LaneGroundArt.Build(LaneCenters);
        play.boxsContainer = new SceneObject("notes");
        play.defaulBoxPos = MakeLanes(LaneCenters, NotesAppearAt);
        play.topTransform = MakeMarker("top", 0, FieldTop);
        play.bottom1Transform = MakeMarker("bottom", 0, FieldBottom);
        BuildKeys(play);
    }

    /// <summary>Lets keys play the field, and shows their names on the ground.</summary>
    protected virtual void BuildKeys(GameController play) => play.Object.Add<LaneKeys>();

    /// <summary>What is seen beside the picture where the window is wider.</summary>
    protected virtual void BuildFrame() => new SceneObject("curtain").Add<Curtain>(static curtain => curtain.BeginsOpen = true);

    protected virtual void BuildDisplay(GameController play) => new PlayHud().Build(play);

    /// <summary>Marks where the notes of each lane appear.</summary>
    protected static SceneObject[] MakeLanes(float[] centers, float height) =>
        [.. centers.Select((x, lane) => MakeMarker($"lane {lane}", x, height))];

    protected static SceneObject MakeMarker(string name, float x, float y) =>
        new(name) { Transform = { LocalPosition = new Vector3(x, y, 0) } };

    private static void ApplySkin(GameController play)
    {
        var skin = GameContent.GetNoteTheme("default-note") ?? throw new InvalidOperationException("The default notes are missing from the content.");
        play.gDefaultTapArea = skin.tapArea!;
        play.boxSquarePrefab = skin.shortNote!;
        play.boxSquareLongPrefab = skin.longNote!;
        play.touchEffectPrefab = skin.tapEffect;
        play.defaultTextScoreBonusEffect = skin.ratingPopup!;
    }
}
