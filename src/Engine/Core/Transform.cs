using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Where a scene object stands: position, rotation and scale, relative to its parent and in the world.</summary>
/// <remarks>
/// Flat scenes see x and y and the turn around z, in degrees counter-clockwise. Turns around x and y squeeze the picture
/// as they would in depth (180° is a flip). A z scale is kept and means nothing to them. Below a <see cref="DepthView"/>
/// all of it counts: x to the right, y up, z away from the viewer.
/// </remarks>
public class Transform
{
    private Vector3 localPosition;
    private Vector3 localRotation;
    private Vector3 localScale = Vector3.One;
    private Matrix3x2 worldMatrix;
    private Matrix4x4 spaceMatrix;
    private bool isDirty = true;
    private bool isSpaceDirty = true;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    public Transform? Parent => Object.Parent?.Transform;

    /// <summary>Counts the changes of this place, so that whoever keeps something computed from it sees when it is old.</summary>
    public int Version { get; private set; }

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            Invalidate();
        }
    }

    /// <summary>Degrees around x, y and z.</summary>
    public Vector3 LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            Invalidate();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            Invalidate();
        }
    }

    /// <summary>From this object's own measures to the world's, as seen from the front.</summary>
    public ref readonly Matrix3x2 WorldMatrix
    {
        get
        {
            if (isDirty)
                UpdateWorldMatrix();
            return ref worldMatrix;
        }
    }

    /// <summary>From this object's own measures to the world's, in full depth: around x first, then y, then z.</summary>
    public ref readonly Matrix4x4 SpaceMatrix
    {
        get
        {
            if (isSpaceDirty)
                UpdateSpaceMatrix();
            return ref spaceMatrix;
        }
    }

    public Vector3 Position
    {
        get
        {
            var flat = WorldMatrix.Translation;
            return new Vector3(flat, WorldZ);
        }
        set
        {
            var flat = new Vector2(value.X, value.Y);
            if (Parent is { } parent)
            {
                flat = parent.ToLocal(flat);
                value.Z -= parent.WorldZ;
            }
            LocalPosition = new Vector3(flat, value.Z);
        }
    }

    /// <summary>Turn around z in the world, in degrees counter-clockwise.</summary>
    public float Rotation
    {
        get => LocalRotation.Z + (Parent?.Rotation ?? 0);
        set => LocalAngle = value - (Parent?.Rotation ?? 0);
    }

    /// <summary>Product of all scales above and its own.</summary>
    public Vector3 WorldScale => Parent is { } parent ? parent.WorldScale * LocalScale : LocalScale;

    public float LocalX
    {
        get => LocalPosition.X;
        set => LocalPosition = LocalPosition with { X = value };
    }

    public float LocalY
    {
        get => LocalPosition.Y;
        set => LocalPosition = LocalPosition with { Y = value };
    }

    public float X
    {
        get => Position.X;
        set => Position = Position with { X = value };
    }

    public float Y
    {
        get => Position.Y;
        set => Position = Position with { Y = value };
    }

    /// <summary>Turn around z relative to the parent, in degrees counter-clockwise.</summary>
    public float LocalAngle
    {
        get => localRotation.Z;
        set => LocalRotation = localRotation with { Z = value };
    }

    /// <summary>Sets x, y and z scale alike.</summary>
    public float UniformScale
    {
        set => LocalScale = new Vector3(value);
    }

    internal WorldPlace WorldPlace
    {
        get => new(Position, Rotation, WorldScale);
        set
        {
            Position = value.Position;
            Rotation = value.Rotation;
            var above = Parent?.WorldScale ?? Vector3.One;
            LocalScale = new Vector3(Ratio(value.Scale.X, above.X), Ratio(value.Scale.Y, above.Y), Ratio(value.Scale.Z, above.Z));
        }
    }

    private float WorldZ => LocalPosition.Z + (Parent?.WorldZ ?? 0);

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, WorldMatrix);

    public Vector2 ToLocal(Vector2 world) =>
        Matrix3x2.Invert(WorldMatrix, out var inverse) ? Vector2.Transform(world, inverse) : Vector2.Zero;

    internal virtual void Invalidate()
    {
        Version++;
        if (isDirty && isSpaceDirty)
            return;
        isDirty = isSpaceDirty = true;
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
            children[i].Transform.Invalidate();
    }

    internal virtual void CopyFrom(Transform source)
    {
        localPosition = source.localPosition;
        localRotation = source.localRotation;
        localScale = source.localScale;
        Invalidate();
    }

    private static float Ratio(float value, float above) => above == 0 ? value : value / above;

    private void UpdateWorldMatrix()
    {
        var position = LocalPosition;
        var scaleX = localScale.X * Squeeze(localRotation.Y);
        var scaleY = localScale.Y * Squeeze(localRotation.X);
        var (sin, cos) = localRotation.Z == 0 ? (0, 1) : MathF.SinCos(localRotation.Z * (MathF.PI / 180));
        worldMatrix = new Matrix3x2(cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, position.X, position.Y);
        if (Parent is { } parent)
            worldMatrix *= parent.WorldMatrix;
        isDirty = false;
    }

    private void UpdateSpaceMatrix()
    {
        spaceMatrix = Matrix4x4.CreateScale(localScale);
        if (localRotation != default)
        {
            var turn = localRotation * (MathF.PI / 180);
            spaceMatrix *= Matrix4x4.CreateRotationX(turn.X) * Matrix4x4.CreateRotationY(turn.Y) * Matrix4x4.CreateRotationZ(turn.Z);
        }
        spaceMatrix.Translation = LocalPosition;
        if (Parent is { } parent)
            spaceMatrix *= parent.SpaceMatrix;
        isSpaceDirty = false;
    }

    private static float Squeeze(float degrees) => degrees == 0 ? 1 : MathF.Cos(degrees * (MathF.PI / 180));
}

/// <summary>A place in the world, to be kept across a change of parent.</summary>
internal readonly record struct WorldPlace(Vector3 Position, float Rotation, Vector3 Scale);
