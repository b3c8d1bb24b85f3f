/*
 * Builds a page that tries out two picture registers. ShowCast gathers the singers of three
 * character lists, puts their icons into a GameAssetManager and draws a grid from what that
 * register then holds. Below it, a SpriteConverter gets a sheet texture and an atlas text;
 * WriteAtlas makes this text from the sprites that the content already knows, so picture and list
 * agree.
 */
using System.Numerics;
using System.Xml.Linq;
using Quadrille.Engine;

namespace Quadrille.Game.Sampler;

/// <summary>The registers of pictures and singers that no screen uses yet: the whole cast by its icons, and one singer out of a texture atlas.</summary>
public sealed class AssetsScene : Scene
{
    private const int Columns = 5;
    private const string Singer = "characters/default-bf/sheet";

    public override IEnumerable<string> Needs => [Singer, "pictures/icons"];

    public override void Build()
    {
        new SceneObject("camera").Add<Camera>(camera => camera.Background = PaperColors.DeepNight);
        var page = Paper.Page(Canvas.Make("assets"));
        Paper.Title(page, "ASSETS", 64).Rect.Place(new(0.5f, 1), new(0, -70), new(700, 100));
        ShowCast(page);
        new SceneObject("atlas") { Transform = { LocalPosition = new Vector3(0, -4.6f, 0), UniformScale = 0.7f } }.Add<SpriteConverter>(converter =>
        {
            converter.spriteRenderer = converter.Object.Add<SpriteRenderer>();
            converter.texture = page.World.Content.GetTexture(Singer);
            // The function reads converter.texture when it runs, so the texture has to be assigned
            // by then.
            converter.textAsset = new TextAsset("atlas", () => WriteAtlas(converter.texture));
            converter.animTime = 0.5f;
        });
    }

    private static void ShowCast(SceneObject page)
    {
        // A manager that is already in the world is used again, and the grid then also shows the
        // icons it held before.
        var manager = World.Current.Find<GameAssetManager>() ?? new SceneObject("GameAssetManager").Add<GameAssetManager>();
        var cast = new ResourceManager
        {
            boyfriends = GameContent.GetCharacters("boyfriends"),
            girlfriends = GameContent.GetCharacters("girlfriends"),
            opponents = GameContent.GetCharacters("opponents"),
        };
        foreach (var singer in cast.SelectedCharacters.Where(static singer => singer.Icon != null))
            manager.AddSpriteAsset(singer.id!, singer.Icon!);
        var place = 0;
        foreach (var (name, picture) in manager.SpriteAssets)
        {
            // Fills row by row: with five columns, place 7 comes to row 1, column 2.
            var (row, column) = Math.DivRem(place++, Columns);
            var holder = page.Child(name);
            // Subtracting half of the last column's number centres the row: the columns lie at x
            // -400, -200, 0, 200 and 400.
            holder.Rect.Place(new(0.5f, 1), new((column - (Columns - 1) / 2f) * 200, -230 - row * 210), new(130));
            holder.Add<Image>(image => (image.Sprite, image.KeepAspect) = (picture, true));
            Paper.Text(holder, name, 28, PaperColors.Grey).Rect.Place(new(0.5f, 0), new(0, -24), new(200, 40));
        }
    }

    /// <summary>The list that other tools write beside such a picture.</summary>
    private static string WriteAtlas(Texture texture) => new XElement("TextureAtlas", ((string[])["idle0", "sing0", "sing1", "sing2", "sing3", "idle1", "idle0"]).Select(name =>
    {
        var sprite = World.Current.Content.GetSprite($"{Singer}#{name}");
        // UvMin is a fraction of the texture, while the atlas counts in pixels: 0.25 of a width of
        // 1024 gives 256. Rounding takes away what float arithmetic leaves over.
        return new XElement(
            "SubTexture",
            new XAttribute("name", name),
            new XAttribute("x", MathF.Round(sprite.UvMin.X * texture.Width)),
            new XAttribute("y", MathF.Round(sprite.UvMin.Y * texture.Height)),
            new XAttribute("width", sprite.Width),
            new XAttribute("height", sprite.Height));
    })).ToString();
}
