using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>The lane markers at the tap line, and bars that a stage brings along.</summary>
public partial class GameController
{
    /// <summary>Heights in the world between which linked notes count as near.</summary>
    private const float LinksBegin = 1;
    private const float LinksEnd = -3;

    private const float TapAreaDrop = 10;
    private const float TapAreaSeconds = 0.5f;

    /// <summary>The lane markers at the tap line.</summary>
    public SceneObject? tTapArea;

    /// <summary>The upper ones, for rising notes and for the second player.</summary>
    public SceneObject? tTapArea2;

    /// <summary>How much larger the view is than the scene was laid out for.</summary>
    private float layoutScale = 1;

    /// <summary>The mode has lanes, with notes and tap areas.</summary>
    public bool HasLanes => defaulBoxPos.Length > 0;

    /// <summary>Clears the stage for what it plays before or after the song.</summary>
    public virtual void HidePlayField()
    {
        if (!HasLanes)
            return;
        laneGround.Object.SetActive(false);
        // Before the song its first notes are still being made there.
        boxsContainer.SetActive(!isGameStarted);
        tTapArea?.SetActive(false);
        tTapArea2?.SetActive(false);
    }

    /// <summary>Brings the play field back: the tap areas fall into their places.</summary>
    public virtual void ShowPlayField()
    {
        if (!HasLanes)
            return;
        laneGround.Object.SetActive(true);
        boxsContainer.SetActive(true);
        DropIn(tTapArea, -TapAreaDrop);
        DropIn(tTapArea2, TapAreaDrop);
    }

    /// <summary>Puts other lane markers in the place of the present ones.</summary>
    public virtual void ChangeTapArea(SceneObject template)
    {
        if (!HasLanes)
            return;
        tTapArea = Exchange(tTapArea!, template);
        if (UsesSecondTapArea())
            tTapArea2 = Exchange(tTapArea2!, template);
        BindTouchEffects();
        tTapArea.SetActive(true);
        tTapArea2?.SetActive(true);
        OnTapAreaLoaded();
    }

    public virtual bool UsesSecondTapArea() => isNoteDownToUp || isTwoDuelistMode;

    /// <summary>Keeps the layout in its place on the screen when the view changes its size.</summary>
    public virtual void OnTapAreaSizeChange(float oldSize, float newSize)
    {
        var ratio = newSize / oldSize;
        layoutScale *= ratio;
        background.Transform.LocalScale *= ratio;
        if (!HasLanes)
            return;
        bottom1Transform.Transform.LocalPosition *= ratio;
        topTransform.Transform.LocalPosition *= ratio;
        PlaceLines();
    }

    /// <summary>Shows one wide button over two lanes while linked notes come near.</summary>
    public void CheckAndUpdateTapAreaButtonGroup()
    {
        if (TapAreaGroupButton.ins is not { } buttons)
            return;
        var isLeft = false;
        var isRight = false;
        foreach (var note in NotesInPlay())
        {
            if (!note.relationshipBox.IsAlive() || note.Height is <= LinksEnd or >= LinksBegin)
                continue;
            isLeft |= note.lane < 2;
            isRight |= note.lane >= 2;
        }
        buttons.SetGroupLeftActive(isLeft);
        buttons.SetGroupRightActive(isRight);
    }

    protected virtual void LoadCustomHealthBar(MapData stage)
    {
        if (stage.healthBarCustom == null)
            return;
        var bar = ReplaceBar(healthBar.Object, stage.healthBarCustom).Need<HealthBar>();
        // In a template "type" names the component, not this.
        bar.fillImage.Type = ImageType.Filled;
        bar.Copy(healthBar);
        healthBar.Object.DestroyNow();
        healthBar = bar;
        musicController.Add(bar.myIcon.Object);
        musicController.Add(bar.opIcon.Object);
    }

    protected virtual void LoadCustomTimeBar()
    {
        if (mapData!.timeBarCustom == null || gameUI.listStartGame.FirstOrDefault(static part => part.Get<MusicTimeBar>() != null) is not { } bar)
            return;
        ReplaceBar(bar, mapData.timeBarCustom);
        bar.DestroyNow();
    }

    /// <summary>Paints the health bar in the singers' own colours.</summary>
    public virtual void LoadCustomCharacterHealthBar(Character? player, Character? opponent)
    {
        if (player is { IsDestroyed: false, isCustomHealthBarColor: true } && healthBar.myHealthImage.IsAlive())
            healthBar.myHealthImage.Color = player.healthBarColor;
        if (opponent is { IsDestroyed: false, isCustomHealthBarColor: true } && healthBar.opHealthImage.IsAlive())
            healthBar.opHealthImage.Color = opponent.healthBarColor;
    }

    private void RemoveTapAreas()
    {
        foreach (var area in new[] { tTapArea, tTapArea2 })
        {
            musicController.Remove(area);
            area?.DestroyNow();
        }
        tTapArea = tTapArea2 = null;
    }

    private void PlaceLines()
    {
        laneGround.Object.SetParent(tapLine, keepWorldPlace: false);
        tapLine.Transform.LocalPosition = new Vector3(0, tapAreaY * layoutScale, 0);
        tapLine2.Transform.LocalPosition = new Vector3(0, tapArea2Y * layoutScale, 0);
    }

    private static void DropIn(SceneObject? area, float from)
    {
        if (area is not { ActiveSelf: false })
            return;
        area.Transform.LocalY = from;
        area.SetActive(true);
        area.Transform.LocalMoveYTo(0, TapAreaSeconds).SetEase(Ease.InOutBounce);
    }

    private void BindTouchEffects()
    {
        listTouchEffect = Markers(tTapArea!);
        listNoteTargetEffect = tTapArea2 == null ? [] : Markers(tTapArea2);
        foreach (var area in new[] { tTapArea, tTapArea2 })
        {
            area?.SetActive(false);
            musicController.Add(area);
        }
    }

    private static ImageAnimate[] Markers(SceneObject area)
    {
        var markers = area.CollectInChildren<ImageAnimate>(includeInactive: true);
        return [.. markers];
    }

    private SceneObject Exchange(SceneObject old, SceneObject template)
    {
        var area = PlaceTapArea(template, old.Parent!);
        musicController.Remove(old);
        old.DestroyNow();
        return area;
    }

    /// <summary>Puts a copy of a stage's bar, in its own size, where the play's own one is.</summary>
    private SceneObject ReplaceBar(SceneObject old, SceneObject template)
    {
        var bar = template.Copy(old.Parent);
        var size = bar.Rect.Size;
        bar.Rect.AnchorMin = old.Rect.AnchorMin;
        bar.Rect.AnchorMax = old.Rect.AnchorMax;
        bar.Rect.Pivot = old.Rect.Pivot;
        bar.Rect.Size = size;
        bar.Rect.AnchoredPosition = old.Rect.AnchoredPosition;
        if (bar.Get<ShowAnimation>() is { } entrance)
            entrance.DefaultPosition = new Vector3(old.Rect.AnchoredPosition, 0);
        bar.Transform.LocalScale = old.Transform.LocalScale;
        bar.SiblingIndex = old.SiblingIndex;
        bar.SetActive(false);
        gameUI.ReplaceStartObject(old, bar);
        return bar;
    }
}
