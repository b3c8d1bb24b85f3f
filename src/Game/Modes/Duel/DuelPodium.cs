/*
 * Shows one side's result as a block of numbers on the page, with the singer standing on it in the
 * world. Build creates the block and hides both it and the singer; Show later sets height, colours
 * and numbers from the player's stats and reveals them. The winner then cheers under light and
 * confetti, the loser hangs the head, and in a draw neither happens.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Duel;

/// <summary>One player's numbers on a block, with the singer on top.</summary>
internal sealed class DuelPodium
{
    /// <summary>
    /// Page units in one world unit. The block is placed in page units but the singer in world
    /// units, so Show divides by this to set the singer on the block's upper edge.
    /// </summary>
    private const float UnitsPerWorldUnit = 168.75f;
    private const float Width = 504;
    /// <summary>
    /// From the page's middle to a block's middle. With a width of 504 the inner edges lie at 266 -
    /// 252 = 14 on either side, a gap of 28.
    /// </summary>
    private const float Distance = 266;

    /// <summary>Heights from the middle of the page: of a winner's block, of any other, and of the ground.</summary>
    private const float HighTop = 174;
    private const float LowTop = 50;
    private const float Ground = -542;

    /// <summary>Singers are seen a little larger than in a play.</summary>
    private const float SingerScale = 1.2f;

    private readonly SceneObject block;
    private readonly Character? singer;
    private readonly float x;
    private RoundBox face = null!;
    private Image icon = null!;
    private Text tag = null!;
    private Text numbers = null!;

    /// <summary>
    /// Leaves the fields of the block's contents null until Fill has run, so podiums are made
    /// through Build.
    /// </summary>
    private DuelPodium(SceneObject panel, Character? singer, float x)
    {
        (block, this.singer, this.x) = (panel.Child("podium"), singer, x);
        singer.OrNone()?.Object.SetActive(false);
        block.SetActive(false);
    }

    public static DuelPodium Build(SceneObject panel, Character? singer, bool isRight)
    {
        var podium = new DuelPodium(panel, singer, isRight ? Distance : -Distance);
        podium.Fill();
        return podium;
    }

    /// <summary>
    /// For one call per podium, since the singer's scale is multiplied and a second call would
    /// enlarge it again. In a draw both flags are false: low block, pale rim, icon in full colour.
    /// </summary>
    public void Show(DuelPlayerStats player, bool isWinner, bool isLoser)
    {
        var top = isWinner ? HighTop : LowTop;
        // Placed by its middle, so that every block stands on the same ground: a winner's is 174 +
        // 542 = 716 high around -184, any other 592 high around -246.
        block.Rect.Place(new(0.5f), new(x, (top + Ground) / 2), new(Width, top - Ground));
        face.Outline = new Outline(isWinner ? PaperColors.Amber : PaperColors.Paper, 9);
        icon.Sprite = player.Icon;
        icon.Color = isLoser ? new Color(0.5f, 0.5f, 0.5f) : Color.White;
        (tag.Content, tag.Color) = (player.Tag, isWinner ? PaperColors.Amber : PaperColors.Paper);
        numbers.Content = $"Score {player.Score:#,##0}\n<color=#43FFED>Perfect {player.PerfectCount}</color>\n<color=#44FF46>Good {player.GoodCount}</color>\n"
            + $"Cool {player.CoolCount}\n<color=#B3B3B3>Bad {player.BadCount}</color>\n<color=#FF5F5F>Misses {player.MissCount}</color>";
        block.SetActive(true);
        // Without a living singer the block still shows its numbers; only the figure and its mood
        // are left out.
        if (!singer.IsAlive())
            return;
        singer.Object.SetActive(true);
        singer.Transform.LocalScale *= SingerScale;
        singer.SetPosition(new Vector3(x, top, 0) / UnitsPerWorldUnit);
        if (isWinner)
            Celebrate(singer);
        else if (isLoser)
            HangingHead.AddTo(singer);
    }

    private void Fill()
    {
        face = block.Add<RoundBox>(static box => (box.Color, box.Radius) = (PaperColors.Panel, 36));
        var head = block.Child("icon");
        head.Rect.Place(new(0.5f, 1), new(-76, -112), new(172));
        icon = head.Add<Image>(static image => image.KeepAspect = true);
        tag = Paper.Text(block, "", 92);
        tag.Font = Fonts.Title;
        tag.Rect.Place(new(0.5f, 1), new(112, -112), new(180, 130));
        numbers = Paper.Text(block, "", 45);
        // Hangs on the lower edge, while icon and tag hang on the upper one, so a winner's taller
        // block only widens the space between them.
        numbers.Rect.Place(new(0.5f, 0), new(0, 208), new(Width - 40, 380));
    }

    /// <summary>Cheers on and on, in a light of its own and under confetti.</summary>
    private static void Celebrate(Character singer)
    {
        Cheers.Begin(singer);
        var world = singer.World;
        // Reads the singer's X, so Show must have placed the singer before. The orthographic size
        // is half the height of the view, which puts the light at the upper edge for a camera at
        // height 0.
        var edge = new SceneObject("light") { Transform = { Position = new Vector3(singer.Transform.X, Camera.Main?.OrthographicSize ?? 0, 0) } };
        edge.Child("beam", static beam => beam.Transform.UniformScale = 1.2f)
            .Add<SpriteRenderer>(beam => (beam.Sprite, beam.Order) = (world.Content.GetSprite(DuelHud.Pictures + "#beam"), DrawingOrders.Stage));
        for (var kind = 0; kind < 4; kind++)
        {
            var piece = world.Content.GetSprite($"{DuelHud.Pictures}#confetti{kind}");
            edge.Child("confetti").Add<Particles>(confetti =>
            {
                (confetti.Sprite, confetti.Order) = (piece, DrawingOrders.Splash);
                (confetti.Loop, confetti.Rate, confetti.Life, confetti.Area) = (true, 4, new Between(3, 4.5f), new Vector2(5, 0));
                (confetti.Speed, confetti.Direction, confetti.Spread, confetti.Gravity) = (new Between(0.5f, 1.2f), -90, 40, 0.6f);
                (confetti.Size, confetti.Spin, confetti.ColorOverLife) = (new Between(0.7f, 1), new Between(-200, 200), [Color.White]);
            });
        }
    }
}
