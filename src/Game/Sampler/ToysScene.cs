/*
 * Shows each gun of the configuration as a toy and adds a sight to steer among them. Build sets
 * the toys in the world, then makes the joystick on the canvas and hands it to AddSight, where a
 * PlayerMoveController joins the stick to the sight and keeps two corner objects as its bounds.
 */
using System.Numerics;
using Quadrille.Engine;
using Quadrille.Game.Modes.Shooting;

namespace Quadrille.Game.Sampler;

/// <summary>All toys of the shooting range at once, and a joystick that leads a sight about among them.</summary>
public sealed class ToysScene : Scene
{
    /// <summary>
    /// Loaded with the scene object, because both Needs and Build read it.
    /// </summary>
    private readonly GunsConfig guns = GunsConfig.Load();

    /// <summary>
    /// The id of a gun is also the name of its resource, so a new gun needs one under toys with the
    /// same name.
    /// </summary>
    public override IEnumerable<string> Needs => ["toys/fx", "toys/sheet", .. guns.listGuns.Select(static gun => "toys/" + gun.gunID)];

    public override void Build()
    {
        new SceneObject("camera").Add<Camera>(static camera => camera.Background = PaperColors.DeepNight);
        var page = Paper.Page(Canvas.Make("toys"));
        Paper.Title(page, "TOYS", 64).Rect.Place(new(0.5f, 1), new(0, -70), new(700, 100));
        // Three toys to a row, and each row is moved right by half a column. Toy 4 is in row 1 and
        // column 1, so it stands at x = 2.1 - 2.1 + 1.05 = 1.05 and y = 2.4 - 3.2 = -0.8.
        for (var i = 0; i < guns.listGuns.Count; i++)
            AddToy(guns.listGuns[i], new Vector3(i % 3 * 2.1f - 2.1f + i / 3 * 1.05f, 2.4f - i / 3 * 3.2f, 0));
        AddSight(AddStick(page));
    }

    private static void AddToy(WeaponProperty gun, Vector3 place)
    {
        var holder = new SceneObject("toy");
        (holder.Transform.LocalPosition, holder.Transform.UniformScale) = (place, 0.8f);
        ToyStand.Build(holder, gun);
    }

    private static Joystick AddStick(SceneObject page)
    {
        var ground = page.Child("stick");
        ground.Rect.Place(new(0.5f, 0), new(0, 260), new(330));
        // The ground is what is set to take touches; the knob is a picture on it that the joystick
        // gets below.
        ground.Add<RoundBox>(static disc => (disc.Color, disc.TakesTouch) = (PaperColors.Panel, true));
        var knob = ground.Child("knob");
        knob.Rect.Size = new(150);
        knob.Add<RoundBox>(static disc => disc.Color = PaperColors.Amber);
        return ground.Add<Joystick>(stick => stick.knob = knob.Rect);
    }

    private static void AddSight(Joystick stick)
    {
        var sight = new SceneObject("sight");
        sight.Add<SpriteRenderer>(picture => (picture.Sprite, picture.Order) = (sight.World.Content.GetSprite("toys/fx#sight"), DrawingOrders.Splash));
        sight.Add<PlayerMoveController>(mover =>
        {
            (mover.inputControl, mover.target, mover.moveSpeed) = (stick, sight.Transform, 0.06f);
            // The first corner holds the smaller x and y, the second the larger, so the bounds
            // span 4.8 across and 5.4 up.
            mover.boundaryTransform1 = AddCorner(-2.4f, -1.8f);
            mover.boundaryTransform2 = AddCorner(2.4f, 3.6f);
        });
    }

    private static Transform AddCorner(float x, float y) => new SceneObject("corner") { Transform = { LocalPosition = new Vector3(x, y, 0) } }.Transform;
}
