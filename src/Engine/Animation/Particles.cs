using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Many small sprites that fly off and fade: sparks, confetti, dust.</summary>
/// <remarks>They live in the object's own measures, so that a mirrored object mirrors their flight too.</remarks>
public sealed class Particles : Renderer
{
    [NotCopied] private Particle[] particles = [];
    [NotCopied] private int count;
    [NotCopied] private double emittingTime;
    [NotCopied] private float due;

    public Sprite? Sprite { get; set; } = Sprite.Square;

    public bool PlayOnEnable { get; set; } = true;

    /// <summary>How many leave at once at the start.</summary>
    public int Burst { get; set; }

    /// <summary>How many leave a second after that.</summary>
    public float Rate { get; set; }

    /// <summary>Seconds for which they go on leaving.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Goes on without end, with a new burst after each duration.</summary>
    public bool Loop { get; set; }

    /// <summary>Seconds that each one lasts.</summary>
    public Between Life { get; set; } = 1;

    /// <summary>Units a second at the start.</summary>
    public Between Speed { get; set; } = 1;

    /// <summary>Where they fly, in degrees: 0 to the right, 90 up.</summary>
    public float Direction { get; set; } = 90;

    /// <summary>Full angle around the direction into which they fly; 360 is all around.</summary>
    public float Spread { get; set; } = 360;

    /// <summary>The box around the object in which they begin.</summary>
    public Vector2 Area { get; set; }

    /// <summary>Units a second that they fall faster each second.</summary>
    public float Gravity { get; set; }

    /// <summary>Scale of the sprite.</summary>
    public Between Size { get; set; } = 1;

    /// <summary>Factors of the size at even steps from the first moment to the last.</summary>
    public float[] SizeOverLife { get; set; } = [1];

    /// <summary>Degrees at the start.</summary>
    public Between Angle { get; set; }

    /// <summary>Degrees a second.</summary>
    public Between Spin { get; set; }

    public Color StartColor { get; set; } = Color.White;

    /// <summary>With this, each one takes some colour between the two.</summary>
    public Color? OtherStartColor { get; set; }

    /// <summary>Tints at even steps from the first moment to the last.</summary>
    public Color[] ColorOverLife { get; set; } = [Color.White, Color.Clear];

    /// <summary>Adds light instead of covering what is behind.</summary>
    public bool Glows { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>What the particles cover now; without any, the object's place.</summary>
    public override Bounds Bounds
    {
        get
        {
            var place = Transform.WorldMatrix.Translation;
            var bounds = new Bounds(place, place);
            for (var i = 0; i < count; i++)
            {
                var reach = new Vector2(particles[i].Size * (Sprite?.Size.Length() ?? 0));
                bounds = bounds.Union(Bounds.Of(particles[i].Position - reach, particles[i].Position + reach, Transform.WorldMatrix));
            }
            return bounds;
        }
    }

    /// <summary>Starts from the beginning; those that still fly go on. Nothing happens while it is off.</summary>
    public void Play(bool withChildren = true)
    {
        if (withChildren)
            ForAllBelow(Object, static child => child.Play(withChildren: false));
        if (!IsWorking)
            return;
        IsPlaying = true;
        emittingTime = 0;
        due = 0;
        Emit(Burst);
    }

    /// <summary>Lets no more leave; those that fly go on to their end.</summary>
    public void Stop(bool withChildren = true)
    {
        if (withChildren)
            ForAllBelow(Object, static child => child.Stop(withChildren: false));
        IsPlaying = false;
    }

    internal override void Draw(DrawList list)
    {
        if (Sprite == null || count == 0)
            return;
        list.Use(new DrawState(Sprite.Texture, DrawSpace.World, Mask));
        for (var i = 0; i < count; i++)
        {
            ref readonly var particle = ref particles[i];
            var share = particle.Age / particle.Life;
            var matrix = Matrix3x2.CreateScale(particle.Size * At(SizeOverLife, share))
                * Matrix3x2.CreateRotation(particle.Angle * (MathF.PI / 180))
                * Matrix3x2.CreateTranslation(particle.Position) * Sheet;
            var color = (particle.Color * At(ColorOverLife, share) * Color).Pack();
            list.Quad(matrix, Sprite.Min, Sprite.Max, Sprite.UvMin, Sprite.UvMax, Glows ? color & 0xFFFFFF : color);
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (PlayOnEnable)
            Play(withChildren: false);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        IsPlaying = false;
        count = 0;
    }

    protected override void OnStep()
    {
        Move(Clock.Delta);
        if (!IsPlaying)
            return;
        emittingTime += Clock.Delta;
        due += Rate * Clock.Delta;
        Emit((int)due);
        due -= (int)due;
        if (emittingTime < Duration)
            return;
        IsPlaying = Loop;
        emittingTime = 0;
        if (Loop)
            Emit(Burst);
    }

    private static void ForAllBelow(SceneObject parent, Action<Particles> act)
    {
        for (var i = 0; i < parent.Children.Count; i++)
        {
            if (parent.Children[i].Get<Particles>() is { } child)
                act(child);
            ForAllBelow(parent.Children[i], act);
        }
    }

    private static float At(float[] steps, float share)
    {
        if (steps.Length == 0)
            return 1;
        var place = share * (steps.Length - 1);
        var index = Math.Clamp((int)place, 0, steps.Length - 1);
        return index + 1 < steps.Length ? float.Lerp(steps[index], steps[index + 1], place - index) : steps[index];
    }

    private static Color At(Color[] steps, float share)
    {
        if (steps.Length == 0)
            return Color.White;
        var place = share * (steps.Length - 1);
        var index = Math.Clamp((int)place, 0, steps.Length - 1);
        return index + 1 < steps.Length ? Color.Lerp(steps[index], steps[index + 1], place - index) : steps[index];
    }

    private void Move(float seconds)
    {
        for (var i = count - 1; i >= 0; i--)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            particle.Velocity.Y -= Gravity * seconds;
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
            if (particle.Age >= particle.Life)
                particle = particles[--count];
        }
    }

    private void Emit(int more)
    {
        if (count + more > particles.Length)
            Array.Resize(ref particles, Math.Max(count + more, particles.Length * 2));
        for (; more > 0; more--)
            particles[count++] = Make();
    }

    private Particle Make()
    {
        var (sin, cos) = MathF.SinCos((Direction + Spread * (Random.Shared.NextSingle() - 0.5f)) * (MathF.PI / 180));
        return new Particle
        {
            Position = Area * new Vector2(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f),
            Velocity = new Vector2(cos, sin) * Speed.Choose(),
            Life = Math.Max(Life.Choose(), 0.001f),
            Size = Size.Choose(),
            Angle = Angle.Choose(),
            Spin = Spin.Choose(),
            Color = OtherStartColor is { } other ? Color.Lerp(StartColor, other, Random.Shared.NextSingle()) : StartColor,
        };
    }

    private struct Particle
    {
        public Vector2 Position;
        public Vector2 Velocity;
        public float Age;
        public float Life;
        public float Size;
        public float Angle;
        public float Spin;
        public Color Color;
    }
}
