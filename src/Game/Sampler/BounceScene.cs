/*
 * Shows parts of the ball game without a game behind them. AddDisplay builds a score display that
 * Counting feeds with made-up values once a second, AddSongs gives a SongManager a row to use as
 * its template, and AddStar sends a ball to and fro while Planting puts a new star in its way
 * whenever the last one is gone. The three have no state in common.
 */
using System.Numerics;
using Quadrille.Engine;
using Quadrille.Game.Modes.Bounder;

namespace Quadrille.Game.Sampler;

/// <summary>Parts of the hopping ball that no screen uses yet: a display of its own, a plain song list, a star to collect.</summary>
public sealed class BounceScene : Scene
{
    private const string Sheet = "bounder/road#";

    public override IEnumerable<string> Needs => ["bounder/road", "notes/default-note/skin", "pictures/icons"];

    public override void Build()
    {
        new SceneObject("camera").Add<Camera>(camera => camera.Background = PaperColors.DeepNight);
        var page = Paper.Page(Canvas.Make("bounce"));
        Paper.Title(page, "BOUNCE", 64).Rect.Place(new(0.5f, 1), new(0, -70), new(700, 100));
        AddDisplay(page);
        AddSongs(page);
        AddStar();
    }

    private static void AddDisplay(SceneObject page)
    {
        var display = page.Child("display");
        display.Rect.Place(new(0.5f, 1), new(0, -330), new(1000, 300));
        var bar = display.Child("bar");
        // The pivot on the left edge holds that end at x 50 while the width, zero at first,
        // changes. The full 900 ends at 950, which leaves the same margin in the display's 1000.
        bar.Rect.Pivot = new(0, 0.5f);
        bar.Rect.Place(new(0, 0), new(50, 20), new(0, 30));
        bar.Add<RoundBox>(fill => fill.Color = PaperColors.Amber);
        // The inner Add makes the display and hands it to Counting, which needs it from its first
        // step on.
        display.Add<Counting>(counting => counting.Display = display.Add<Modes.Bounder.GameUI>(hud =>
        {
            hud.scoreText = Paper.Title(display, "0", 64);
            hud.scoreText.Rect.Place(new(0.5f, 1), new(0, -40), new(400, 90));
            (hud.progressStar, hud.progressWidth) = (bar.Rect, 900);
            (hud.star1, hud.star2, hud.star3) = (AddPicture(display, 300, 80), AddPicture(display, 500, 80), AddPicture(display, 700, 80));
            // Works on a copy, so that switching it on and moving it leaves the theme's own popup
            // as it was.
            hud.scoreBonusText = GameContent.GetNoteTheme("default-note")!.ratingPopup!.Object.Copy().Need<TextScoreBonusEffect>();
            hud.scoreBonusText.Object.SetActive(true);
            hud.scoreBonusText.Transform.Position = new Vector3(0, 1.3f, 0);
        }));
    }

    private static SceneObject AddPicture(SceneObject parent, float x, float y)
    {
        var star = parent.Child("star");
        // The place is counted from the parent's lower left corner, for the display and for the
        // song rows alike.
        star.Rect.Place(Vector2.Zero, new(x, y), new(60));
        star.Add<Image>(image => image.Sprite = parent.World.Content.GetSprite(Sheet + "spark"));
        return star;
    }

    private static void AddSongs(SceneObject page)
    {
        var list = PaperControls.Scroll(page, LayoutDirection.Vertical, 10, 20);
        list.Rect.Stretch(Vector2.Zero, new(1, 0), 40, 40, 40, -840);
        var row = page.Child("row");
        // The row serves only as a template, so it is switched off and isn't seen as a song
        // itself.
        row.SetActive(false);
        row.Rect.Size = new(960, 80);
        row.Add<SongHolder>(holder =>
        {
            holder.songName = Paper.Text(row, "", 40, align: TextAlign.Left);
            holder.songName.Rect.Fill(20, 0, 300, 0);
            // The stars stand at x 720, 800 and 880, in the 300 that the name leaves free on the
            // right.
            holder.stars = [.. Enumerable.Range(0, 3).Select(number => AddPicture(row, 720 + number * 80, 40).Need<Image>())];
        });
        page.Add<SongManager>(songs => (songs.songHolderTemplate, songs.contentHolder) = (row, list.ContentRect.Object));
    }

    /// <summary>A ball passes over a star, again and again.</summary>
    private static void AddStar()
    {
        var ball = new SceneObject("ball") { Tag = "Player" };
        ball.Add<SpriteRenderer>(picture => picture.Sprite = ball.World.Content.GetSprite(Sheet + "ball"));
        ball.Add<BoxCollider>();
        ball.Add<MovingLoop>();
        ball.Add<Planting>();
        ball.Transform.UniformScale = 0.6f;
    }

    private sealed class Counting : Component
    {
        /// <summary>
        /// The number of the next beat, and also the second since the scene's load at which it is
        /// due.
        /// </summary>
        private int beat;

        public Modes.Bounder.GameUI Display { get; set; } = null!;

        protected override void OnStep()
        {
            // Beat 0 comes at the first step, beat 1 after one second. After a long frame, the
            // late beats follow one at each step.
            if (Clock.SinceSceneLoad < beat)
                return;
            // The part is taken before beat goes up: the first time, part is 0 and the score 1 *
            // 12. The parts 0 to 3 move the progress through 0, 1/3, 2/3 and 1, then it begins
            // again.
            var part = beat++ % 4;
            Display.UpdateScoreUI(beat * 12);
            Display.UpdateProgressStar(part / 3f);
            Display.UpdateStarUI(part);
            Display.PlayScoreBonusTextEffect((TouchRating)part, beat.ToString(System.Globalization.CultureInfo.InvariantCulture));
        }
    }

    private sealed class Planting : Component
    {
        private SceneObject? star;

        protected override void OnStep()
        {
            // One star at a time, and only while the ball is at least 2.5 from the middle, so that
            // a new star isn't collected the moment it appears.
            if (star.IsAlive() || MathF.Abs(Transform.X) < 2.5f)
                return;
            star = new SceneObject("star");
            star.Add<SpriteRenderer>(picture => picture.Sprite = World.Content.GetSprite(Sheet + "spark"));
            star.Add<BoxCollider>(static box => box.Size = new Vector2(0.4f));
            var sparks = star.Child("sparks");
            // Switched off before the particles are added, so that the burst doesn't go off while
            // the star still waits.
            sparks.SetActive(false);
            sparks.Add<Particles>(static burst => (burst.Burst, burst.Speed, burst.Size, burst.StartColor) = (20, new Between(1, 3), new Between(0.05f, 0.12f), PaperColors.Amber));
            star.Add<Star>(collected => collected.collectedEffect = sparks);
        }
    }
}
