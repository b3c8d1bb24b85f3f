/*
 * Turns presses and hits into movement and pictures. Presses move the lane markers, up and back
 * for a tap or held until the matching stop call. Splashes and rating popups come from pools,
 * which grow by one object when they have none to give. A judged note is rated, counted on the
 * card and then shown, in that order. PrepareFeedback should run before notes are hit, because it
 * replaces the popup pool and fills both kinds ahead of the song's densest stretch.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>What a press and a hit look like: the lane's marker dips, a splash flies, the rating pops up.</summary>
public partial class GameController
{
    /// <summary>
    /// Distance from a marker's rest at local Y 0. The first area's markers go down by it, the
    /// second area's go up by it.
    /// </summary>
    protected const float DipHeight = 0.18f;
    private const float DipSeconds = 0.1f;

    /// <summary>
    /// Keyed by the id of the TouchEffect, so two templates with the same id share one pool.
    /// </summary>
    private readonly Dictionary<string, SceneObjectPool> splashPools = [];
    private SceneObjectPool popups = new();
    private TextScoreBonusEffect? lastRating;

    /// <summary>Lane markers of the first and the second tap area.</summary>
    public ImageAnimate[] listTouchEffect = [];
    /// <summary>
    /// Indexed by lane, but read only when a call says isSecondArea; it may stay empty in a play
    /// without a second area.
    /// </summary>
    public ImageAnimate[] listNoteTargetEffect = [];
    public SceneObject? touchEffectPrefab;

    public virtual void PlayTouchAnim(int lane, bool isSecondArea)
    {
        Dip(GetListTouchEffect()[lane], -DipHeight);
        if (isSecondArea)
            Dip(listNoteTargetEffect[lane], DipHeight);
    }

    /// <summary>
    /// The second area's marker stays still on a miss, whatever isSecondArea says.
    /// </summary>
    public virtual void PlayTouchAnimMiss(int lane, bool isSecondArea) => Dip(GetListTouchEffect()[lane], -DipHeight);

    /// <summary>The marker stays down while a note is held.</summary>
    public virtual void StartLoopTouchAnim(int lane, bool isSecondArea)
    {
        HoldDown(GetListTouchEffect()[lane], -DipHeight);
        if (isSecondArea)
            HoldDown(listNoteTargetEffect[lane], DipHeight);
    }

    public virtual void StopLoopTouchAnime(int lane, bool isSecondArea)
    {
        LetGo(GetListTouchEffect()[lane]);
        if (isSecondArea)
            LetGo(listNoteTargetEffect[lane]);
    }

    public virtual void addTouchEffect(BoxBase note, Vector3 position, int animIndex, SceneObject? template)
    {
        // The caller's template wins over the stage's, and that over the controller's own. With
        // none of the three, the hit has no splash.
        if (!SettingController.IsShowNoteSplash || (template ?? mapData!.tapEffect ?? touchEffectPrefab) is not { } model)
            return;
        var pool = GetTouchEffectPool(model);
        if (pool.Get() is not { } splash)
        {
            pool.CreateInstance(model, Object);
            splash = pool.Get()!;
        }
        splash.Transform.LocalPosition = position;
        var effect = splash.Need<TouchEffect>();
        effect.SetEffectDirection(IsNoteEffectFlipped(note));
        effect.Play(animIndex);
        // The splash goes back after its own running time, the same time span by which
        // PrepareFeedback sizes the pool.
        pool.ReleaseAfter(splash, effect.time);
    }

    /// <summary>The markers that answer the player's presses.</summary>
    public virtual ImageAnimate[] GetListTouchEffect() => listTouchEffect;

    public virtual bool IsNoteEffectFlipped(BoxBase note) => note.isNoteDownToUp;

    /// <summary>Rates a hit, counts it and shows it.</summary>
    public virtual TouchRating PlayBoxTouchedEffectText(BoxBase note)
    {
        var rating = GetTouchRating(note);
        card.Count(rating);
        // Above zero for a hit after the note's moment, below zero for an early one.
        var late = ChartTime - (note.noteStartTime + GetNoteTimeOffset());
        // The cast cuts toward zero to leave two decimals: 0.0123456 s becomes 1234, then 12.34
        // ms.
        ShowRating(rating, ((int)(late * 100000) / 100f).ToString(CultureInfo.InvariantCulture) + " ms");
        return rating;
    }

    /// <summary>Counts and shows a rating that comes from no note.</summary>
    public void PlayBoxTouchedEffectTextByState(TouchRating rating)
    {
        card.Count(rating);
        ShowRating(rating, "");
    }

    public virtual TextScoreBonusEffect SpawnTextScoreBonusEffect()
    {
        if (popups.Get() is not { } popup)
        {
            popups.CreateInstance(mapData!.textScoreBonusEffect!.Object, Object);
            popup = popups.Get()!;
        }
        PlaceScorePopup(popup);
        return popup.Need<TextScoreBonusEffect>();
    }

    public SceneObjectPool GetTouchEffectPool(SceneObject template)
    {
        var id = template.Need<TouchEffect>().id;
        if (!splashPools.TryGetValue(id, out var pool))
            splashPools[id] = pool = new SceneObjectPool();
        return pool;
    }

    private void ClearFeedback()
    {
        popups.ReleaseAll();
        foreach (var pool in splashPools.Values)
            pool.ReleaseAll();
        // Emptied only after the release, since the loop above finds the pools through this
        // dictionary. The next splash makes a new pool for its id.
        splashPools.Clear();
    }

    /// <summary>Puts a rating where the eyes are.</summary>
    protected virtual void PlaceScorePopup(SceneObject popup)
    {
        var anchor = mapData!.textScoreBonusEffect!.Transform;
        popup.Transform.Position = anchor.Position;
        popup.Transform.LocalScale = anchor.LocalScale;
    }

    /// <summary>Makes the splashes and ratings that the densest second of the song needs.</summary>
    protected IEnumerator PrepareFeedback()
    {
        // Must come before the prewarming below, which would otherwise fill the pool that is
        // thrown away here.
        popups = new SceneObjectPool(PlaceScorePopup);
        var splash = mapData!.tapEffect ?? touchEffectPrefab;
        if (SettingController.IsShowNoteSplash && splash != null)
        {
            var seconds = splash.Need<TouchEffect>().time;
            // Counts notes over a window as long as one splash lives, because that many can be on
            // screen together.
            yield return GetTouchEffectPool(splash).PrewarmRoutine(splash, Object, musicController.GetMaxNoteByTag("", -1, seconds));
        }
        yield return popups.PrewarmRoutine(
            mapData.textScoreBonusEffect!.Object, Object, musicController.GetMaxNoteByTag("", -1, 1));
    }

    /// <summary>One rating at a time, and under the notes: nothing may hide what comes next.</summary>
    private void ShowRating(TouchRating rating, string detail)
    {
        lastRating.OrNone()?.MakeRoom();
        lastRating = SpawnTextScoreBonusEffect();
        // The combo is read at this moment, so a caller has to update it before asking for the
        // rating.
        lastRating.PlayEffectByState(rating, combo.ToString(CultureInfo.InvariantCulture), detail, DrawingOrders.Ratings);
    }

    protected static void Dip(ImageAnimate marker, float height)
    {
        marker.isLoop = false;
        marker.Play();
        // The way back starts only when the first move is done, so a dip takes 0.1 s each way.
        // Both targets are fixed heights, so quick presses don't add up.
        marker.Transform.LocalMoveYTo(height, DipSeconds).OnDone(() => marker.Transform.LocalMoveYTo(0, DipSeconds));
    }

    protected static void HoldDown(ImageAnimate marker, float height)
    {
        marker.isLoop = marker.restsOnLast = true;
        marker.Play();
        // No way back is queued here; the marker stays until LetGo moves it to 0.
        marker.Transform.LocalMoveYTo(height, DipSeconds);
    }

    protected static void LetGo(ImageAnimate marker)
    {
        marker.Stop();
        marker.Transform.LocalMoveYTo(0, DipSeconds);
    }
}
