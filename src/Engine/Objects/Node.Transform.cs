/*
 * Keeps each node's local position, rotation and scale, and derives its place in the world only
 * when somebody asks. Setters store a local value and call Touch, which marks the node and its
 * subtree stale; the next read of World rebuilds the matrix and the depth, going up through stale
 * parents first. A node with a fresh matrix therefore has fresh parents, and Touch relies on that.
 * World-space setters convert to local values and go through the same path.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// Where a node stands. x goes right and y up, in world units; z only decides what is nearer. Angles are degrees
/// counter-clockwise.
/// </summary>
public sealed partial class Node
{
    private Vector3 _localPosition;
    private float _localRotation;
    private Vector2 _localScale = Vector2.One;
    private Matrix3x2 _world = Matrix3x2.Identity;
    private float _depth;
    private bool _worldIsStale = true;

    /// <summary>Grows whenever the place in the world changes, for views that keep what they computed from it.</summary>
    public int Moves { get; private set; }

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (_localPosition == value) return;
            _localPosition = value;
            Touch();
        }
    }

    public float LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation == value) return;
            _localRotation = value;
            Touch();
        }
    }

    public Vector2 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value) return;
            _localScale = value;
            Touch();
        }
    }

    public Vector3 Position
    {
        get
        {
            // Reading World comes first, as it also brings _depth up to date.
            var world = World;
            return new Vector3(world.M31, world.M32, _depth);
        }
        // Depth is a plain sum along the parents: under a parent at z 2, a world z of 5 is stored
        // as 3.
        set => LocalPosition = Parent == null ? value : new Vector3(Parent.ToLocal(new Vector2(value.X, value.Y)), value.Z - Parent.Position.Z);
    }

    /// <summary>The flat part of <see cref="Position"/>; setting it keeps the depth.</summary>
    public Vector2 Position2
    {
        get
        {
            var world = World;
            return new Vector2(world.M31, world.M32);
        }
        set => Position = new Vector3(value, Position.Z);
    }

    public float Rotation
    {
        get => _localRotation + (Parent?.Rotation ?? 0);
        set => LocalRotation = value - (Parent?.Rotation ?? 0);
    }

    public Vector2 Scale
    {
        get => _localScale * (Parent?.Scale ?? Vector2.One);
        set
        {
            var above = Parent?.Scale ?? Vector2.One;
            // Under a parent scale of 2, a wanted 3 is stored as 1.5. A parent scale of 0 cannot
            // be divided by, so the value is stored as it is.
            LocalScale = new Vector2(above.X == 0 ? value.X : value.X / above.X, above.Y == 0 ? value.Y : value.Y / above.Y);
        }
    }

    /// <summary>From this node's own coordinates to the world's.</summary>
    public Matrix3x2 World
    {
        get
        {
            if (!_worldIsStale) return _world;
            var (sin, cos) = _localRotation == 0 ? (0f, 1f) : MathF.SinCos(_localRotation * MathF.PI / 180);
            _world = new Matrix3x2(
                cos * _localScale.X, sin * _localScale.X,
                -sin * _localScale.Y, cos * _localScale.Y,
                _localPosition.X, _localPosition.Y);
            _depth = _localPosition.Z;
            if (Parent != null)
            {
                // The node's own matrix stands on the left, so it applies before the parent's.
                // This read also refreshes the parent's _depth, which the next line needs.
                _world *= Parent.World;
                _depth += Parent._depth;
            }
            _worldIsStale = false;
            return _world;
        }
    }

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, World);

    /// <summary>
    /// A scale of 0 on either axis leaves no inverse; the answer is then zero.
    /// </summary>
    public Vector2 ToLocal(Vector2 world) => Matrix3x2.Invert(World, out var inverse) ? Vector2.Transform(world, inverse) : Vector2.Zero;

    private void Touch()
    {
        // Everything below a stale node is stale already, so the walk can stop here. Moves thus
        // grows once for several changes in a row, until World is read again.
        if (_worldIsStale) return;
        _worldIsStale = true;
        Moves++;
        foreach (var child in _children) child.Touch();
    }
}
