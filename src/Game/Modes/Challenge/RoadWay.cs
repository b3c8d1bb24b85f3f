using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Challenge;

/// <summary>The strip of bulbs from one stall down to the next: straight, or around a corner. It is lit behind what was passed.</summary>
public sealed class RoadWay : Component
{
    private const int Parts = 3;
    private const float Thickness = 56;

    private static readonly Color Lit = Color.Parse("#B3202F");

    /// <summary>The rims of all parts, their lines and their faces lie over each other, so that they join.</summary>
    private readonly RoundBox[] boxes = new RoundBox[3 * Parts];
    private readonly Image[] bulbs = new Image[Parts];

    internal void Show(RoadPlace place)
    {
        Object.SetActive(place.From != null);
        if (place.From is not { } from)
            return;
        var (start, end) = ((from.Middle - 0.5f) * RoadPaper.RoadWidth, (place.Middle - 0.5f) * RoadPaper.RoadWidth);
        var isStraight = MathF.Abs(start - end) < 1;
        var middle = -RoadPaper.WayHeight / 2;
        var top = from.Slack + RoadPaper.Foot - Thickness / 2;
        var isLit = from.IsPassed;
        Lay(0, new(end, isStraight ? top : middle), new(end, -RoadPaper.WayHeight - 30), isLit, isShown: true);
        Lay(1, new(start, middle), new(end, middle), isLit, !isStraight);
        Lay(2, new(start, top), new(start, middle), isLit, !isStraight);
    }

    protected override void OnCreate()
    {
        for (var i = 0; i < boxes.Length; i++)
            boxes[i] = Object.Child("strip").Add<RoundBox>(static box => box.Radius = 6);
        for (var i = 0; i < Parts; i++)
            bulbs[i] = Object.Child("bulbs").Add<Image>(image => (image.Sprite, image.Type) = (World.Content.GetSprite($"{PromiseTicket.Signs}#bulbs"), ImageType.Filled));
    }

    private void Lay(int part, Vector2 from, Vector2 to, bool isLit, bool isShown)
    {
        var way = Vector2.Abs(to - from);
        for (var layer = 0; layer < 3; layer++)
        {
            var box = boxes[layer * Parts + part];
            box.Enabled = isShown;
            box.Rect.Place(new(0.5f, 1), (from + to) / 2, way + new Vector2(Thickness - 18 * layer));
            box.Color = layer switch
            {
                0 => isLit ? PaperColors.Paper : PaperColors.Mauve,
                1 => PaperColors.Ink,
                _ => isLit ? Lit : PaperColors.Panel,
            };
        }
        ShowBulbs(bulbs[part], from, to, isLit, isShown);
    }

    /// <summary>The picture is a long row, of which as much shows as the way has room for.</summary>
    private static void ShowBulbs(Image row, Vector2 from, Vector2 to, bool isLit, bool isShown)
    {
        row.Enabled = isShown;
        row.Color = Color.White.WithAlpha(isLit ? 1 : 0.25f);
        row.Rect.Pivot = new(0, 0.5f);
        row.Rect.Place(new(0.5f, 1), from, new(row.Sprite!.Width, row.Sprite.Height));
        row.Transform.LocalAngle = MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI;
        row.FillAmount = MathF.Min(1, Vector2.Distance(from, to) / row.Sprite.Width);
    }
}
