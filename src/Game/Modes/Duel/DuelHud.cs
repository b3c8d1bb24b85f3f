using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Duel;

/// <summary>The display of a duel: all of it lies in the middle, where both can read it, with the song's way along both edges.</summary>
public sealed class DuelHud : PlayHud
{
    public const string Pictures = "pictures/duel";

    private static readonly Vector2 Middle = new(0.5f);
    private static readonly Vector2 BarSize = new(834, 104);

    public override GameUI Build(GameController play)
    {
        var hud = base.Build(play);
        var bar = (TwoDuelistHealthBar)play.healthBar;
        bar.Object.Rect.Pivot = Middle;
        bar.Object.Rect.Place(Middle, Vector2.Zero, BarSize);
        bar.txtHealth.Object.SetActive(false);
        AddHeads(bar);
        (bar.lowerScore, bar.lowerRatio) = AddNumbers(bar.Object, 1);
        (bar.upperScore, bar.upperRatio) = AddNumbers(bar.Object, -1);
        var top = hud.buttonPause!.Parent!;
        hud.buttonPause.Rect.Place(Middle, new(480, 0), new(100));
        Paper.RoundButton(top, "pause", hud.pauseScreen.Open).Rect.Place(Middle, new(-480, 0), new(100));
        hud.listStartGame.Add(AddSecondTime(hud.listStartGame[0]));
        top.GetInChildren<FpsCounter>(includeInactive: true)!.fpsText.Rect.Place(Middle, new(-430, -186), new(200, 44));
        return hud;
    }

    protected override HealthBar AddHealthBar(SceneObject holder, Action<HealthBar> setUp) => holder.Add<TwoDuelistHealthBar>(setUp);

    /// <summary>Both heads meet before a star, which goes along.</summary>
    private static void AddHeads(TwoDuelistHealthBar bar)
    {
        var border = bar.myIcon.Object.Parent!;
        var star = border.Child("star");
        star.SiblingIndex = 0;
        star.Rect.Place(Middle, Vector2.Zero, new(290));
        star.Add<Image>(picture => picture.Sprite = border.World.Content.GetSprite(Pictures + "#burst"));
        bar.opIcon.Rect.Place(Middle, new(-62, 0), new(130));
        bar.myIcon.Rect.Place(Middle, new(62, 0), new(130));
    }

    /// <param name="side">1 for the lower player, −1 for the upper one, who sees all of it turned round.</param>
    private static (Text Score, Text Ratio) AddNumbers(SceneObject bar, int side)
    {
        var score = Paper.Title(bar, "0", 78);
        score.Align = TextAlign.Right;
        score.Rect.Place(Middle, new Vector2(377, -104) * side, new(300, 110));
        var ratio = Paper.Text(bar, "", 36, align: TextAlign.Left);
        ratio.Block.Outline = new Outline(PaperColors.Ink, 5);
        ratio.Rect.Place(Middle, new Vector2(-340, -114) * side, new(380, 110));
        score.Transform.LocalAngle = ratio.Transform.LocalAngle = side > 0 ? 0 : 180;
        return (score, ratio);
    }

    /// <summary>The upper player's runs the other way.</summary>
    private static SceneObject AddSecondTime(SceneObject time)
    {
        time.Need<MusicTimeBar>().txtTimeLeft.Object.SetActive(false);
        var lower = time.Copy(time.Parent);
        lower.Rect.Stretch(Vector2.Zero, new(1, 0), 0, 0, 0, -10);
        time.Transform.LocalAngle = 180;
        return lower;
    }
}
