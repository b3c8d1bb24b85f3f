using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Songs;

/// <summary>The stage of a song: who sings on it, what they sing, and how it treats the player.</summary>
public sealed class MapData : Component
{
    /// <summary>Sings the player's notes. Exchanged with the opponent when the player takes the other side.</summary>
    public Character? myPlayer;
    public Character? opPlayer;
    public Character? girlFriendPlayer;

    /// <summary>Everybody who can sing the player's side, chosen by the notes' tags.</summary>
    public List<Character> myPlayers = [];
    public List<Character> opPlayers = [];
    public List<Character> girlFriendPlayers = [];

    /// <summary>Model and place of the rating pop-ups.</summary>
    public TextScoreBonusEffect? textScoreBonusEffect;

    /// <summary>Objects that play one after another before the song, after it, and after a loss.</summary>
    public List<SceneObject> listStartAnimation = [];
    public List<SceneObject> listEndAnimation = [];
    public List<SceneObject> listLoseAnimation = [];

    /// <summary>Further objects that move on the beat.</summary>
    public List<SceneObject> listTick = [];

    public SceneObject? tapArea;
    public SceneObject? perfectArea;
    public SceneObject? shortNote;
    public SceneObject? longNote;
    public SceneObject? tapEffect;

    public AudioClip? backgroundMusicStart;
    public AudioClip? backgroundMusicEnd;
    public AudioClip? musicInst;
    public AudioClip? musicVoice;

    /// <summary>A film behind the singers. It starts and stops with the song.</summary>
    public VideoPlayer? videoPlayer;

    /// <summary>With an <see cref="OnlineVideoPlayer"/> beside it: the film is only the picture, the sound comes from the song.</summary>
    public bool isOnlineVideoOnly;

    /// <summary>Charts for easy, normal and hard; empty when the song's own files are to be read.</summary>
    public List<TextAsset> noteDatas = [];
    public NoteMappingData? noteMappingData;

    /// <summary>What the cook is served after the song; none for a food that suits the singer.</summary>
    public Food? food;

    /// <summary>Health that each of the opponent's hits takes from the player.</summary>
    public float enemyDamage;

    /// <summary>Damage of a wrong press where the difficulty gives none; −1 for the game's common value.</summary>
    public int hpReduceWhenPressWrong = 1;

    /// <summary>Below 1 for the game's common value.</summary>
    public int maxHealth;

    /// <summary>The opponent's hits never take the player below this.</summary>
    public int minHPRemainWhenEnemyDamage;
    public bool isAllowChangeCharacter = true;

    /// <summary>Singers who exchange sides exchange places too.</summary>
    public bool isAllowSwapPosition;
    public Animator? animCustomGameOver;
    public SceneObject? healthBarCustom;
    public SceneObject? timeBarCustom;
    public MapDataConfig mapDataConfig = new();
    public bool isShowOpNote = true;

    /// <summary>The companion sings the notes of her own sections.</summary>
    public bool isUseGfSection;

    /// <summary>Health that a missed note takes; none for as much as it is long, which is written as 0.</summary>
    public float? GetMissDamage(GameDifficulty difficulty) =>
        OrElse(mapDataConfig.For(difficulty).DamageReceivedWhenMissNote, GameConstants.HDCSAM) is > 0 and var damage ? damage : null;

    /// <summary>Health that a press beside the notes takes.</summary>
    public float GetWrongPressDamage(GameDifficulty difficulty) =>
        OrElse(mapDataConfig.For(difficulty).DamageReceivedWhenPressWrongNote, OrElse(hpReduceWhenPressWrong, GameConstants.HDCSAM));

    public List<Character?> GetMyPlayer(string? tag) => Singers(myPlayers, myPlayer, tag);

    public List<Character?> GetOpPlayer(string? tag) => Singers(opPlayers, opPlayer, tag);

    public List<Character?> GetGirlFriendPlayer(string? tag) => Singers(girlFriendPlayers, girlFriendPlayer, tag);

    /// <summary>Everybody who answers to a tag, the player's side first. Entries can be absent where a role is.</summary>
    public List<Character?> GetPlayer(string? tag) => [.. GetMyPlayer(tag), .. GetOpPlayer(tag), .. GetGirlFriendPlayer(tag)];

    /// <summary>Who sings a note.</summary>
    public List<Character?> GetPlayers(BoxBaseData note)
    {
        if (isUseGfSection && note.gfSection && girlFriendPlayer.IsAlive())
            return GetGirlFriendPlayer(note.note_tag);
        return note.mustHitSection ? GetMyPlayer(note.note_tag) : GetOpPlayer(note.note_tag);
    }

    /// <summary>Exchanges the sides; where the stage allows it, the places too. Twice restores the stage.</summary>
    public void SwapCharacter()
    {
        if (isAllowSwapPosition && myPlayer.IsAlive() && opPlayer.IsAlive())
            SwapCharacter(myPlayer, opPlayer, keepRelativeScale: false);
        (myPlayer, opPlayer) = (opPlayer, myPlayer);
        (myPlayers, opPlayers) = (opPlayers, myPlayers);
        var isSwapped = LevelController.ins is { isSwapCharacter: true } && isAllowSwapPosition;
        if (myPlayer.IsAlive())
            myPlayer.isSwapCharacter = isSwapped;
        if (opPlayer.IsAlive())
            opPlayer.isSwapCharacter = isSwapped;
    }

    /// <summary>Puts each character where the other stands.</summary>
    /// <param name="keepRelativeScale">True sizes both by their reference scales, false mirrors them as they are.</param>
    public static void SwapCharacter(Character a, Character b, bool keepRelativeScale)
    {
        var foot = a.GetFootPosition();
        var order = a.GetSortingOrder();
        var parent = a.Object.Parent;
        var scaleOfA = a.Transform.LocalScale;
        var scaleOfB = b.Transform.LocalScale;
        a.Object.SetParent(b.Object.Parent);
        // Feet beside the middle move when their owner is mirrored.
        a.Transform.LocalScale = keepRelativeScale ? DressedScale(scaleOfB, a, b) : Mirrored(a.Transform.LocalScale);
        a.SetPosition(b.GetFootPosition());
        a.SetSortingOrder(b.GetSortingOrder());
        b.Object.SetParent(parent);
        b.Transform.LocalScale = keepRelativeScale ? DressedScale(scaleOfA, b, a) : Mirrored(b.Transform.LocalScale);
        b.SetPosition(foot);
        b.SetSortingOrder(order);
    }

    /// <summary>True for a puppet, and where the character's picture sits directly below it, as dressing needs it.</summary>
    public static bool IsValidCharacterFormat(Character character) =>
        character.Object.Get<Skeleton>() != null
        || character.Object.GetInChildren<SpriteRenderer>(includeInactive: true)?.Object.Parent == character.Object;

    /// <summary>Dresses a stage character as another one. The other is moved and is of no use afterwards.</summary>
    public static void ChangeCharacterInfo(Character target, Character source)
    {
        if (target.Object.Get<Skeleton>() == null && source.Object.Get<Skeleton>() == null)
            TakePicture(target, source);
        else
            TakeBody(target, source);
        var animator = target.animator;
        if (animator.IsAlive() && source.animator.IsAlive())
            animator.Controller = source.animator.Controller;
        target.Transform.LocalScale = DressedScale(target.Transform.LocalScale, source, target);
        source.SetPosition(target.GetFootPosition());
        target.Transform.Position = source.Transform.Position;
        var foot = target.footTranform;
        target.SetFootTransform(source.footTranform);
        target.CopyDescriptionFrom(source);
        target.animator = animator;
        target.footTranform = foot;
    }

    private static void TakePicture(Character target, Character source)
    {
        var own = target.Object.GetInChildren<SpriteRenderer>(includeInactive: true)!;
        var other = source.Object.GetInChildren<SpriteRenderer>(includeInactive: true)!;
        own.Object.Name = other.Object.Name;
        own.Sprite = other.Sprite;
    }

    /// <summary>A puppet is more than a picture: all that hangs on it changes its owner.</summary>
    private static void TakeBody(Character target, Character source)
    {
        var order = target.GetSortingOrder();
        target.Object.Get<Skeleton>()?.DestroyNow();
        foreach (var part in target.Object.Children.Where(part => part != target.footTranform).ToList())
            part.DestroyNow();
        foreach (var part in source.Object.Children.Where(part => part != source.footTranform).ToList())
            part.SetParent(target.Object, keepWorldPlace: false);
        if (source.Object.Get<Skeleton>() != null)
            target.Object.Add<Skeleton>();
        target.FindPicture();
        target.SetSortingOrder(order);
    }

    private static float OrElse(float value, float fallback) => value == -1 ? fallback : value;

    private static List<Character?> Singers(List<Character> candidates, Character? current, string? tag)
    {
        if (string.IsNullOrEmpty(tag))
            return [current];
        var matching = new List<Character?>();
        foreach (var candidate in candidates)
        {
            if (candidate.IsAlive() && candidate.Object.IsActive && (candidate.tags.Contains(tag) || candidate.tag == tag))
                matching.Add(candidate);
        }
        return matching.Count > 0 ? matching : [current];
    }

    private static Vector3 Mirrored(Vector3 scale) => new(-scale.X, scale.Y, 0);

    /// <summary>A scale made for one character, turned into the one that shows another at the same size and looking the same way.</summary>
    private static Vector3 DressedScale(Vector3 scale, Character wearer, Character model)
    {
        var ratio = wearer.characterSelectionScale / model.characterSelectionScale;
        var side = wearer.isBoyfriendPrefab == model.isBoyfriendPrefab ? 1 : -1;
        return new Vector3(ratio * side * scale.X, ratio * scale.Y, 0);
    }
}
