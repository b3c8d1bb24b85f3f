using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Landscape;

/// <summary>The play's display in one row along the upper edge of a wide screen.</summary>
public sealed class WideHud : PlayHud
{
    private const float RowHeight = -78;

    /// <summary>Texts are as large as in an upright picture.</summary>
    private static readonly Vector2 Page = new(1920, 1080);

    /// <summary>Panels are higher than wide: the highest of them fits.</summary>
    private static readonly Vector2 PanelPage = new(1080, 1500);

    public override GameUI Build(GameController play)
    {
        var hud = base.Build(play);
        var (left, right) = (new Vector2(0, 1), Vector2.One);
        hud.textInfo.Rect.Place(left, new(48, RowHeight), new(740, 120));
        hud.textInfo.Block.LineSpacing = 1.1f;
        play.healthBar.Object.Rect.Place(right, new(-1118, RowHeight), new(830, 50));
        hud.buttonPause!.Rect.Place(right, new(-74, RowHeight), new(108));
        var time = hud.listStartGame[0].Need<MusicTimeBar>().txtTimeLeft;
        time.Rect.Place(right, new(-198, RowHeight), time.Rect.Size);
        return hud;
    }

    protected override SceneObject MakePage(SceneObject canvas)
    {
        canvas.Need<Canvas>().ReferenceSize = Page;
        return canvas.Child("page", static page => page.Add<SafeArea>());
    }

    protected override SceneObject MakePanelCanvas(SceneObject canvas)
    {
        var panels = Canvas.Make("panels", order: 11);
        panels.Need<Canvas>().ReferenceSize = PanelPage;
        return panels;
    }
}
