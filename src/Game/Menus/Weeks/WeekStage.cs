using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Weeks;

/// <summary>The stage of a story week as a picture behind the menu, its singers moving to the menu's tune.</summary>
public sealed class WeekStage : Component
{
    private MapData? shown;
    private Routine? loading;

    /// <summary>Brings a stage in; the latest call wins.</summary>
    public void Show(Song song)
    {
        loading?.Stop();
        loading = StartRoutine(Change(song));
    }

    public void Clear()
    {
        loading?.Stop();
        shown.OrNone()?.Object.Destroy();
        shown = null;
    }

    private IEnumerator Change(Song song)
    {
        var files = World.Content.LoadAhead([GameContent.StagePath(song)]);
        while (!files.IsDone)
            yield return null;
        shown.OrNone()?.Object.Destroy();
        shown = GameContent.MakeSilentStage(song);
        if (shown == null)
            yield break;
        shown.Object.SetParent(Object, keepWorldPlace: false);
        if (MenuMusic.ins is not { } music)
            yield break;
        music.AddRange(shown.listTick);
        foreach (var singer in new[] { shown.opPlayer, shown.girlFriendPlayer, shown.myPlayer })
            music.Add(singer.OrNone()?.Object);
    }
}
