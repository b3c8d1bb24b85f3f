using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Scenes;

/// <summary>The lane play: a stage in the upper half, four lanes that lead down to the tap line, and the play's own display over both.</summary>
public class PlayScene : Scene
{
    /// <summary>Heights in world units, with 0 in the middle of the screen.</summary>
    private const float NotesAppearAt = 7;
    private const float FieldTop = 6;
    private const float FieldBottom = -5.6f;

    private static readonly float[] LaneCenters = [-2.4f, -0.8f, 0.8f, 2.4f];

    /// <summary>What every play shows, and what it sounds at moments that nothing may hold up.</summary>
    private static readonly string[] CommonFiles =
    [
        "notes/default-note/skin", "pictures/play", "pictures/marks", "pictures/icons", PlayPanels.LossTune,
        "sounds/intro1", "sounds/intro2", "sounds/intro3", "sounds/intro4", "sounds/intro5", "sounds/missnote1", "sounds/confirmMenu",
    ];

    public override IEnumerable<string> Needs =>
        LevelController.ins is { } level ? [.. GameContent.FilesOf(level.GetCurrentSong()), .. CommonFiles] : [];

    public override void Build()
    {
        var root = new SceneObject("play");
        var camera = new SceneObject("camera").Add<Camera>(static eye => eye.Background = Color.Parse("#170C2E"));
        var background = new SceneObject("background");
        var music = new SceneObject("music");
        var play = root.Add<GameController>(controller =>
        {
            controller.mainCamera = camera;
            controller.background = background;
            controller.laneGround = LaneGroundArt.Build(LaneCenters);
            controller.boxsContainer = new SceneObject("notes");
            controller.defaulBoxPos = [.. LaneCenters.Select(static (x, lane) => MakeMarker($"lane {lane}", x, NotesAppearAt))];
            controller.topTransform = MakeMarker("top", 0, FieldTop);
            controller.bottom1Transform = MakeMarker("bottom", 0, FieldBottom);
            controller.musicController = music.Add<MusicController>(clock => clock.musicPlayer = music.Add<MusicPlayer>());
            ApplySkin(controller);
        });
        root.Add<LaneKeys>();
        root.Add<NoteEventHandler>();
        root.Add<PreGameOverController>();
        root.Add<SelectedCharacterResource>(static chosen => (chosen.boyfriends, chosen.girlfriends, chosen.opponents) =
            (GameContent.GetCharacters("boyfriends"), GameContent.GetCharacters("girlfriends"), GameContent.GetCharacters("opponents")));
        PlayHud.Build(play);
        CommonPopupCanvas.Build();
    }

    private static void ApplySkin(GameController play)
    {
        var skin = GameContent.GetNoteTheme("default-note") ?? throw new InvalidOperationException("The default notes are missing from the content.");
        play.gDefaultTapArea = skin.tapArea!;
        play.boxSquarePrefab = skin.shortNote!;
        play.boxSquareLongPrefab = skin.longNote!;
        play.touchEffectPrefab = skin.tapEffect;
        play.defaultTextScoreBonusEffect = skin.ratingPopup!;
    }

    private static SceneObject MakeMarker(string name, float x, float y) =>
        new(name) { Transform = { LocalPosition = new Vector3(x, y, 0) } };
}
