using System.Numerics;

namespace Brimoth.Engine;

/// <summary>The transform. Units are design units below "UI Root", x right, y up; angles are degrees.</summary>
public sealed partial class Node
{
    private Vector3 _position;
    private Vector3 _rotation;
    private Vector3 _scale = Vector3.One;
    private Matrix4x4 _world;
    private bool _worldValid;
    private bool _isTranslationOnly = true;

    public Vector3 Position
    {
        get => _position;
        set
        {
            if (_position != value)
            {
                _position = value;
                InvalidateWorld();
            }
        }
    }

    public Vector3 Rotation
    {
        get => _rotation;
        set
        {
            if (_rotation != value)
            {
                _rotation = value;
                _isTranslationOnly = _rotation == Vector3.Zero && _scale == Vector3.One;
                InvalidateWorld();
            }
        }
    }

    public Vector3 Scale
    {
        get => _scale;
        set
        {
            if (_scale != value)
            {
                _scale = value;
                _isTranslationOnly = _rotation == Vector3.Zero && _scale == Vector3.One;
                InvalidateWorld();
            }
        }
    }

    /// <summary>From this node's space to the world's.</summary>
    public Matrix4x4 World => WorldReference;

    internal ref readonly Matrix4x4 WorldReference
    {
        get
        {
            if (!_worldValid)
            {
                UpdateWorld();
            }

            return ref _world;
        }
    }

    public Vector3 WorldPosition
    {
        get => World.Translation;
        set => Position = Parent is null ? value : Parent.ToLocal(value);
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    /// <summary>A node with a scale of 0 has no inverse: every point then reads as its origin.</summary>
    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    /// <summary>
    /// True for a leaf that was only moved since its matrix was last asked for: what moves all the time is drawn by its
    /// parent's matrix and <see cref="Position"/>, and needs none of its own.
    /// </summary>
    internal bool IsMovedLeaf => !_worldValid && _isTranslationOnly && _children == NoChildren && Parent is not null;

    private void UpdateWorld()
    {
        _worldValid = true;
        if (Parent is not null && _isTranslationOnly)
        {
            // Most nodes are only moved.
            ref readonly var above = ref Parent.WorldReference;
            _world = above;
            _world.Translation = Vector3.Transform(_position, above);
            return;
        }

        _world = Matrix4x4.CreateScale(_scale);
        if (_rotation != Vector3.Zero)
        {
            var radians = _rotation * Angle.RadiansPerDegree;
            _world *= Matrix4x4.CreateRotationX(radians.X) * Matrix4x4.CreateRotationY(radians.Y) * Matrix4x4.CreateRotationZ(radians.Z);
        }

        _world.Translation = _position;
        if (Parent is not null)
        {
            _world *= Parent.WorldReference;
        }
    }

    private void InvalidateWorld()
    {
        if (HasDrawable && ActiveInHierarchy)
        {
            Drawing?.Touch();
        }

        // A node whose matrix is not valid has no valid one below it.
        if (!_worldValid)
        {
            return;
        }

        _worldValid = false;

        for (var i = 0; i < _children.Count; i++)
        {
            _children[i].InvalidateWorld();
        }
    }
}
