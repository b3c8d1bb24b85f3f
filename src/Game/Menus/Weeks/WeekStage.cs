using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Weeks;

/// <summary>The stage of a story week behind the menu, with the week's first song and the singers moving to it. It changes behind a curtain.</summary>
public sealed class WeekStage : Component, ITick
{
    /// <summary>How dark the world is before a stage, and before one that is locked.</summary>
    private const float OpenShade = 0;
    private const float LockedShade = 0.66f;
    private const float FadeSeconds = 0.3f;

    private readonly List<ITick> dancers = [];
    private Curtain curtain = null!;
    private SpriteRenderer shade = null!;
    private SceneObject? stage;
    private string? shownWeek;
    private Routine? change;

    /// <summary>Brings the stage of a week in; the latest call wins.</summary>
    public void Show(List<Song> week, bool isLocked)
    {
        change?.Stop();
        change = StartRoutine(Change(week, isLocked ? LockedShade : OpenShade));
    }

    /// <summary>Leaves the fair as the other menus show it.</summary>
    public void Clear()
    {
        change?.Stop();
        Strike();
        curtain.PutAway();
        shade.FadeTo(MenuBackdrop.Strength, FadeSeconds);
        MenuMusic.ins?.Play();
    }

    public void Tick(int bpm)
    {
        foreach (var dancer in dancers)
            dancer.Tick(bpm);
    }

    protected override void OnCreate()
    {
        curtain = new SceneObject("curtain", Object).Add<Curtain>();
        shade = MenuBackdrop.AddShade(MenuBackdrop.Strength, Object);
        MenuMusic.ins?.Add(Object);
    }

    private IEnumerator Change(List<Song> week, float darkness)
    {
        if (shownWeek != week[0].weekId)
        {
            curtain.Close();
            // The first song of all has a stage that belongs to no week; the last one always stands on the week's own.
            var files = World.Content.LoadAhead([GameContent.StagePath(week[^1]), GameContent.InstPath(week[0])]);
            while (!curtain.IsClosed || !files.IsDone)
                yield return null;
            Strike();
            SetUp(week);
        }
        shade.FadeTo(darkness, FadeSeconds);
        curtain.PutAway();
    }

    private void SetUp(List<Song> week)
    {
        shownWeek = week[0].weekId;
        MenuMusic.ins?.Play(World.Content.GetClip(GameContent.InstPath(week[0])), GameContent.GetTempos(week[0]), GameController.NoteTimeOffset);
        stage = GameContent.MakeSilentStage(week[^1])?.Object;
        if (stage == null)
            return;
        // What a stage counts belongs to the play.
        stage.GetInChildren<PlayerHealth2>(includeInactive: true)?.Object.SetActive(false);
        stage.SetParent(Object, keepWorldPlace: false);
        stage.CollectInChildren(dancers);
    }

    private void Strike()
    {
        dancers.Clear();
        stage.OrNone()?.Destroy();
        (stage, shownWeek) = (null, null);
    }
}
