/*
 * Sets five lines of text below each other under one camera, to compare fonts, sizes, outlines, a
 * colour tag and accented letters.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Sampler;

/// <summary>All widgets and texts side by side.</summary>
public sealed class WidgetsScene : Scene
{
    public override void Build()
    {
        new SceneObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#2A1448"));
        AddText("QUADRILLE", 3, 0.9f, Fonts.Title, "#FFB726", 0.03f);
        AddText("FREE PLAY", 2, 0.5f, Fonts.Title, "#FFB726", 0.02f);
        // Mixes a real colour tag with a bare less-than sign before the 3, which opens no tag.
        AddText("Score:<color=#FBEF73>12,480</color> - Misses:2 <3 AV To", 1, 0.3f, Fonts.Body, "#FBF1DE", 0);
        // Letters with stacked accents need glyphs beyond plain Latin and more height above the
        // line.
        AddText("Nguyễn Thị Ánh Tuyết ẤẪẬ", 0, 0.25f, Fonts.Body, "#FBF1DE", 0);
        AddText("Corvo - Last Ride - hard 0123456789", -1, 0.2f, Fonts.Body, "#FBF1DE", 0);
    }

    private static void AddText(string content, float y, float size, Font font, string color, float outline)
    {
        var holder = new SceneObject(content);
        holder.Transform.LocalPosition = new Vector3(0, y, 0);
        holder.Add<TextRenderer>(text =>
        {
            (text.Content, text.Font, text.Size, text.Color) = (content, font, size, Color.Parse(color));
            text.Block.Outline = new TextOutline(Color.Parse("#FBF1DE"), outline);
            // Twice the inner width: 0.03 gives 0.06, and the body lines pass 0, which leaves both
            // outlines without width.
            text.Block.OuterOutline = new TextOutline(Color.Parse("#1B1030"), outline * 2);
        });
    }
}
