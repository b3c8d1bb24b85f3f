using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>What a note looks like on its lane and side.</summary>
public partial class BoxBase
{
    /// <summary>Pictures of the lanes for the player's notes and for the opponent's.</summary>
    public Sprite[] iconSpriteList = [];
    public Sprite[] iconSpriteListOpponent = [];
    public Sprite[] lineSpriteList = [];
    public Sprite[] lineSpriteListOpponent = [];
    public Sprite[] lineEndSpriteList = [];
    public Sprite[] lineEndSpriteListOpponent = [];

    /// <summary>The hold's body that travels with the note.</summary>
    public SceneObject? lineObj;

    /// <summary>The body that stands on the line while the note is held.</summary>
    public SceneObject? cloneLineObj;
    public SpriteRenderer icon = null!;
    public SpriteRenderer? line;
    public SpriteRenderer? lineEnd;
    public SpriteRenderer? lineClone;
    public SpriteRenderer? lineCloneEnd;
    public Color customColor = Color.White;

    [NotCopied] private int[]? templateOrders;

    private bool LooksLikeOpponents => isOpponent && !gameController.IsOpNoteSameWithPlayer();

    /// <summary>Draws the note as if it were on the given side.</summary>
    public void UpdateNoteSprite(bool asOpponent)
    {
        var side = isOpponent;
        isOpponent = asOpponent;
        ApplyNoteSprites(lane);
        isOpponent = side;
    }

    private void ApplyNoteSprites(int laneIndex)
    {
        var animated = Object.Get<NoteSpriteList>();
        var opponents = LooksLikeOpponents;
        Dress(icon, laneIndex, opponents ? iconSpriteListOpponent : iconSpriteList, opponents ? animated?.iconSpriteListOpponent : animated?.iconSpriteList);
        var bodies = opponents ? lineSpriteListOpponent : lineSpriteList;
        var animatedBodies = opponents ? animated?.lineSpriteListOpponent : animated?.lineSpriteList;
        var caps = opponents ? lineEndSpriteListOpponent : lineEndSpriteList;
        var animatedCaps = opponents ? animated?.lineEndSpriteListOpponent : animated?.lineEndSpriteList;
        Dress(line, laneIndex, bodies, animatedBodies);
        Dress(lineEnd, laneIndex, caps, animatedCaps);
        Dress(lineClone, laneIndex, bodies, animatedBodies);
        Dress(lineCloneEnd, laneIndex, caps, animatedCaps);
        line?.Object.SetActive(isShowNote);
        lineEnd?.Object.SetActive(isShowNote);
        icon.Object.SetActive(isShowNote);
    }

    private static void Dress(SpriteRenderer? picture, int laneIndex, Sprite[] sprites, List<SpriteListData>? animated)
    {
        if (picture == null)
            return;
        if (laneIndex < sprites.Length)
            picture.Sprite = sprites[laneIndex];
        if (animated == null || picture.Object.Get<ImageAnimate>() is not { } animation)
            return;
        // On a lane without frames, those of the object's last note must not go on.
        animation.spriteList = laneIndex < animated.Count ? animated[laneIndex].sprites : [];
        animation.Play();
    }

    /// <summary>In the duel each side's notes are seen in its own half only.</summary>
    private void ApplyMask()
    {
        if (!gameController.isTwoDuelistMode)
            return;
        var mask = isNoteDownToUp ? MaskMode.Inside : MaskMode.Outside;
        icon.Mask = mask;
        SetMask(line, mask);
        SetMask(lineEnd, mask);
        SetMask(lineClone, mask);
        SetMask(lineCloneEnd, mask);
    }

    private static void SetMask(SpriteRenderer? picture, MaskMode mask)
    {
        if (picture != null)
            picture.Mask = mask;
    }

    private void ApplyCustomColor()
    {
        Tint(icon);
        Tint(line);
        Tint(lineEnd);
        Tint(lineClone);
        Tint(lineCloneEnd);
    }

    private void Tint(SpriteRenderer? picture)
    {
        if (picture != null)
            picture.Color = customColor.WithAlpha(picture.Alpha);
    }

    /// <summary>A player's note lies over an opponent's; a held body lies one below its note.</summary>
    private void ApplySortingOrder()
    {
        templateOrders ??= [icon.Order, Order(line), Order(lineEnd), Order(lineClone), Order(lineCloneEnd)];
        var lift = isOpponent ? 0 : 1;
        SetOrder(icon, templateOrders[0] + lift);
        SetOrder(line, templateOrders[1] + lift);
        SetOrder(lineEnd, templateOrders[2] + lift);
        SetOrder(lineClone, templateOrders[3] + lift - 1);
        SetOrder(lineCloneEnd, templateOrders[4] + lift - 1);
    }

    private static int Order(SpriteRenderer? picture) => picture?.Order ?? 0;

    private static void SetOrder(SpriteRenderer? picture, int order)
    {
        if (picture != null)
            picture.Order = order;
    }
}
