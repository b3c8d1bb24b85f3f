/*
 * Builds the booth in layers, from back to front: the night view with its window, the icon, the
 * curtain, then the frame and its lights. Build gives the Booth component the parts that it moves
 * or switches later, with the curtain closed, as Booth itself assumes at its start. AddDrapes and
 * AddName are extras for a booth that Build has returned.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>How the booth looks: a lit arch with a curtain, and the name of what it shows on its sill.</summary>
internal static class BoothPaper
{
    private const float Width = 1036;
    private const float Side = 60;
    private const float Sill = 44;
    private const int FoldsOfAHalf = 5;

    /// <param name="top">Distance from the upper edge of the page.</param>
    /// <param name="unitsAcross">How much of the small world its window shows.</param>
    public static Booth Build(SceneObject page, float top, float height, float unitsAcross)
    {
        var holder = page.Child("booth");
        // Place sets the centre, measured from the page's upper edge: a top of 200 and a height of
        // 900 give −650.
        holder.Rect.Place(new(0.5f, 1), new(0, -top - height / 2), new(Width, height));
        var view = holder.Child("view");
        view.Rect.Fill(Side, Sill, Side, Side);
        view.Add<Image>(static night => night.Color = PaperColors.Night);
        var window = view.Child("window");
        window.Rect.Fill();
        var booth = holder.Add<Booth>();
        booth.window = window.Add<Showcase>(show => show.UnitsAcross = unitsAcross);
        booth.imgCharacterAvatar = AddAvatar(view);
        var front = view.Child("front");
        front.Rect.Fill();
        // An open curtain isn't hidden but moved aside by its full width; without the clipping it
        // would lie across the frame and beyond.
        front.Add<ClipArea>();
        (booth.leftHalf, booth.rightHalf) = (AddHalf(front, 0), AddHalf(front, 1));
        AddFrame(holder);
        return booth;
    }

    /// <summary>Draws the curtain to the sides, for singers.</summary>
    public static void AddDrapes(Booth booth)
    {
        // Found through the curtain, so the halves must stay direct children of the front. Added
        // after them, the drapes cover their outer edges.
        var front = booth.leftHalf.Object.Parent!;
        var height = front.Rect.Size.Y;
        foreach (var side in (ReadOnlySpan<int>)[0, 1])
        {
            var drape = Paper.Picture(front, $"{Bulbs.Pictures}#drape");
            drape.Rect.Size = new Vector2(200, height);
            drape.Rect.Pivot = new(0, 0.5f);
            drape.Rect.Place(new(side, 0.5f), Vector2.Zero, drape.Rect.Size);
            // Gives 1 on the left and −1 on the right. Both drapes have their pivot at the left
            // edge, so the right one is mirrored about the window's edge and reaches inwards
            // instead of out of sight.
            drape.Transform.LocalScale = new(1 - 2 * side, 1, 1);
        }
    }

    /// <summary>The name stands across the sill.</summary>
    public static Text AddName(Booth booth)
    {
        var name = Paper.Title(booth.Object, "", 92);
        name.FitBox = true;
        name.Rect.Place(new(0.5f, 0), new(0, 14), new(900, 120));
        return name;
    }

    private static Image AddAvatar(SceneObject view)
    {
        // Starts switched off; Booth.Change shows it when a preview has put nothing in the window
        // and there is an icon.
        var avatar = view.Child("icon").Add<Image>(static image => (image.KeepAspect, image.Enabled) = (true, false));
        avatar.Rect.Place(new(0.5f), new(0, -10), new(320));
        return avatar;
    }

    /// <summary>One half of the closed curtain.</summary>
    private static UiRect AddHalf(SceneObject front, int side)
    {
        var half = front.Child("half");
        // Pivot and anchor share the same outer edge, so position zero means closed, which
        // Booth.DrawCurtain relies on. The front is 1036 − 2 × 60 = 916 wide, so each half takes
        // 458 and they meet in the middle.
        half.Rect.Pivot = new(side, 0.5f);
        var width = front.Rect.Size.X / 2;
        half.Rect.Place(new(side, 0.5f), Vector2.Zero, new(width, front.Rect.Size.Y));
        for (var i = 0; i < FoldsOfAHalf; i++)
        {
            var fold = half.Child("fold");
            // Fold 2 of 5 spans 0.4 to 0.6 of the half. The float arithmetic matters: whole-number
            // division would give 0 for every left edge.
            fold.Rect.Stretch(new(i / (float)FoldsOfAHalf, 0), new((i + 1f) / FoldsOfAHalf, 1));
            fold.Add<Image>(image => image.Sprite = fold.World.Content.GetSprite($"{Curtain.Pictures}#fold"));
        }
        return half.Rect;
    }

    private static void AddFrame(SceneObject holder)
    {
        var frame = Paper.Picture(holder, $"{Bulbs.Pictures}#booth");
        // Nine parts keep the corners in shape whatever height the caller asks for.
        frame.Type = ImageType.NineParts;
        frame.Rect.Fill();
        var lights = holder.Child("lights");
        lights.Rect.Fill();
        lights.Add<Bulbs>(static bulbs => bulbs.OpenBelow = 84);
    }
}
