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

    public override IEnumerable<string> Needs =>
        LevelController.ins is { } level ? [.. GameContent.FilesOf(level.GetCurrentSong()), "notes/default-note/skin"] : [];

    public override void Build()
    {
        var root = new SceneObject("play");
        var camera = new SceneObject("camera").Add<Camera>(static eye => eye.Background = Color.Parse("#170C2E"));
        var background = new SceneObject("background");
        var music = new SceneObject("music");
        MakeGround();
        var play = root.Add<GameController>(controller =>
        {
            controller.mainCamera = camera;
            controller.background = background;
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

    /// <summary>The lanes grow darker towards the line, so that a note stands out more the nearer it comes.</summary>
    private static void MakeGround()
    {
        for (var step = 0; step < 12; step++)
        {
            var shade = new SceneObject($"shade {step}") { Transform = { LocalPosition = new Vector3(0, 0.6f - step * 0.55f, 0) } };
            shade.Add<SpriteRenderer>(picture =>
            {
                picture.Sprite = Sprite.Square;
                picture.DrawSize = new Vector2(24, 0.55f);
                picture.Color = Color.Parse("#170C2E").WithAlpha(0.08f + 0.05f * step);
                picture.Order = DrawingOrders.LaneShade;
            });
        }
    }
}
