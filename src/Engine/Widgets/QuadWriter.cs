using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Brimoth.Engine;

/// <summary>Brings widgets from their nodes' space into the frame and writes them into a draw list.</summary>
internal ref struct QuadWriter(DrawList list, Rect? clip, Projection projection, float pixelScale)
{
    private readonly Vector2 _clipFrom = clip is { } c ? new(c.X, c.Y) : default;
    private readonly Vector2 _clipTo = clip is { } c ? new(c.Right, c.Bottom) : default;
    private readonly bool _isClipped = clip is not null;
    private Texture? _texture;
    private Span<Vertex> _buffer;

    // Where the last parent puts its children.
    private Node? _parent;
    private Vector2 _origin;
    private Vector2 _scale;
    private bool _isUpright;
    private int _quads;

    public void Write(UIWidget widget)
    {
        var node = widget.Node;
        if (projection.Lens is { } lens)
        {
            WritePerspective(lens, widget, in node.WorldReference);
            return;
        }

        if (!node.IsMovedLeaf)
        {
            Write(widget, in node.WorldReference, default);
            return;
        }

        var parent = node.Parent!;
        var place = node.Position;
        if (parent != _parent)
        {
            _parent = parent;
            ref readonly var world = ref parent.WorldReference;
            _isUpright = world.M12 == 0 && world.M21 == 0 && world.M31 == 0 && world.M32 == 0;
            _scale = new Vector2(world.M11, -world.M22) * projection.UnitsPerWorld;
            _origin = projection.Centre + (new Vector2(world.M41, -world.M42) * projection.UnitsPerWorld);
        }

        if (_isUpright && widget.AlphaAbove >= 1 && widget.Plain(out _) is { Texture: { } texture } plain)
        {
            // Most of all that moves: a sprite among many with the same parent.
            WriteUpright(texture, plain, _origin + (new Vector2(place.X, place.Y) * _scale), _scale, plain.Color);
            return;
        }

        Write(widget, in parent.WorldReference, place);
    }

    private void Write(UIWidget widget, in Matrix4x4 world, Vector3 offset)
    {
        var unit = projection.UnitsPerWorld;
        var x = world.M41 + (offset.X * world.M11) + (offset.Y * world.M21) + (offset.Z * world.M31);
        var y = world.M42 + (offset.X * world.M12) + (offset.Y * world.M22) + (offset.Z * world.M32);
        var origin = projection.Centre + (new Vector2(x, -y) * unit);
        var isUpright = world.M12 == 0 && world.M21 == 0;
        var opacity = widget.AlphaAbove < 1 ? (uint)((widget.AlphaAbove * 256) + 0.5f) : 256;
        ref readonly var plain = ref widget.Plain(out var quads);
        if (plain.Texture is { } texture)
        {
            var color = opacity < 256 ? Fade(plain.Color, opacity) : plain.Color;
            if (isUpright)
            {
                WriteUpright(texture, plain, origin, new Vector2(world.M11, -world.M22) * unit, color);
                return;
            }

            var target = Reserve(texture, 1);
            target[0] = new Vertex(plain.From, plain.UvFrom, color);
            target[1] = new Vertex(new(plain.To.X, plain.From.Y), new(plain.UvTo.X, plain.UvFrom.Y), color);
            target[2] = new Vertex(new(plain.From.X, plain.To.Y), new(plain.UvFrom.X, plain.UvTo.Y), color);
            target[3] = new Vertex(plain.To, plain.UvTo, color);
            Move(target, world, origin, unit);
            _quads += IsOutside(target) ? 0 : 1;
            return;
        }

        if (quads is null)
        {
            return;
        }

        if (isUpright && widget.SnapsToPixels
            && MathF.Abs((world.M11 * unit) - 1) < 1e-3f && MathF.Abs((world.M22 * unit) - 1) < 1e-3f)
        {
            origin = new Vector2(MathF.Round(origin.X * pixelScale), MathF.Round(origin.Y * pixelScale)) / pixelScale;
        }

        var vertices = quads.Vertices;
        foreach (ref readonly var run in quads.Runs)
        {
            var target = Reserve(run.Texture, run.Quads);
            if (isUpright)
            {
                var scale = new Vector2(world.M11, -world.M22) * unit;
                ref readonly var from = ref MemoryMarshal.GetReference(vertices);
                ref var to = ref MemoryMarshal.GetReference(target);
                for (var i = 0; i < target.Length; i++)
                {
                    ref readonly var vertex = ref Unsafe.Add(ref Unsafe.AsRef(in from), i);
                    Unsafe.Add(ref to, i) = new Vertex(origin + (vertex.Position * scale), vertex.Uv, vertex.Color);
                }
            }
            else
            {
                vertices[..target.Length].CopyTo(target);
                Move(target, world, origin, unit);
            }

            vertices = vertices[target.Length..];
            if (opacity < 256)
            {
                foreach (ref var vertex in target)
                {
                    vertex = vertex with { Color = Fade(vertex.Color, opacity) };
                }
            }

            _quads += IsOutside(target) ? 0 : run.Quads;
        }
    }

    private void WritePerspective(Lens lens, UIWidget widget, in Matrix4x4 world)
    {
        var opacity = widget.AlphaAbove < 1 ? (uint)((widget.AlphaAbove * 256) + 0.5f) : 256;
        ref readonly var plain = ref widget.Plain(out var quads);
        if (plain.Texture is { } texture)
        {
            WritePerspective(lens, texture, [
                new(plain.From, plain.UvFrom, plain.Color),
                new(new(plain.To.X, plain.From.Y), new(plain.UvTo.X, plain.UvFrom.Y), plain.Color),
                new(new(plain.From.X, plain.To.Y), new(plain.UvFrom.X, plain.UvTo.Y), plain.Color),
                new(plain.To, plain.UvTo, plain.Color)], world, opacity);
            return;
        }

        var vertices = quads is null ? [] : quads.Vertices;
        foreach (ref readonly var run in quads is null ? [] : quads.Runs)
        {
            for (var i = 0; i < run.Quads; i++)
            {
                WritePerspective(lens, run.Texture, vertices[..4], world, opacity);
                vertices = vertices[4..];
            }
        }
    }

    /// <summary>Texture mapping is affine here, so a quad that leans away is subdivided to hide the distortion.</summary>
    private void WritePerspective(Lens lens, Texture texture, scoped ReadOnlySpan<Vertex> quad, in Matrix4x4 world, uint opacity)
    {
        var (near, far) = (float.MaxValue, 0f);
        foreach (ref readonly var vertex in quad)
        {
            var depth = lens.DepthOf(Vector3.Transform(new Vector3(vertex.Position, 0), world));
            (near, far) = (MathF.Min(near, depth), MathF.Max(far, depth));
        }

        var pieces = Math.Clamp((int)MathF.Ceiling(((far / near) - 1.002f) * 16), 1, 16);
        for (var row = 0; row < pieces; row++)
        {
            for (var column = 0; column < pieces; column++)
            {
                var target = Reserve(texture, 1);
                for (var corner = 0; corner < 4; corner++)
                {
                    var x = (column + (corner & 1)) / (float)pieces;
                    var y = (row + (corner >> 1)) / (float)pieces;
                    var place = Vector2.Lerp(
                        Vector2.Lerp(quad[0].Position, quad[1].Position, x), Vector2.Lerp(quad[2].Position, quad[3].Position, x), y);
                    var uv = Vector2.Lerp(Vector2.Lerp(quad[0].Uv, quad[1].Uv, x), Vector2.Lerp(quad[2].Uv, quad[3].Uv, x), y);
                    var below = (uint)(y * 256);
                    var color = quad[0].Color == quad[2].Color
                        ? quad[0].Color
                        : Fade(quad[0].Color, 256 - below) + Fade(quad[2].Color, below);
                    target[corner] = new Vertex(
                        projection.ToFrame(Vector3.Transform(new Vector3(place, 0), world)),
                        uv, opacity < 256 ? Fade(color, opacity) : color);
                }

                _quads += IsOutside(target) ? 0 : 1;
            }
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void WriteUpright(Texture texture, in PlainQuad plain, Vector2 origin, Vector2 scale, uint color)
    {
        var from = origin + (plain.From * scale);
        var to = origin + (plain.To * scale);
        if (_isClipped && IsOutside(Vector2.Min(from, to), Vector2.Max(from, to)))
        {
            return;
        }

        ref var first = ref MemoryMarshal.GetReference(Reserve(texture, 1));
        first = new Vertex(from, plain.UvFrom, color);
        Unsafe.Add(ref first, 1) = new Vertex(new(to.X, from.Y), new(plain.UvTo.X, plain.UvFrom.Y), color);
        Unsafe.Add(ref first, 2) = new Vertex(new(from.X, to.Y), new(plain.UvFrom.X, plain.UvTo.Y), color);
        Unsafe.Add(ref first, 3) = new Vertex(to, plain.UvTo, color);
        _quads++;
    }

    public void Finish()
    {
        if (_quads > 0)
        {
            list.Commit(_texture!, _quads, clip);
            _buffer = _buffer[(_quads * 4)..];
            _quads = 0;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private Span<Vertex> Reserve(Texture texture, int quads)
    {
        if (texture != _texture)
        {
            Finish();
            _texture = texture;
        }

        var from = _quads * 4;
        if (from + (quads * 4) > _buffer.Length)
        {
            _buffer = list.Reserve(Math.Max(64, (_quads + quads) * 2));
        }

        return _buffer.Slice(from, quads * 4);
    }

    private static void Move(Span<Vertex> vertices, in Matrix4x4 world, Vector2 origin, float unit)
    {
        var x = new Vector2(world.M11, -world.M12) * unit;
        var y = new Vector2(world.M21, -world.M22) * unit;
        foreach (ref var vertex in vertices)
        {
            // The place is the first of a vertex's fields.
            ref var place = ref Unsafe.As<Vertex, Vector2>(ref vertex);
            place = origin + (x * place.X) + (y * place.Y);
        }
    }

    private readonly bool IsOutside(Vector2 from, Vector2 to) =>
        to.X <= _clipFrom.X || from.X >= _clipTo.X || to.Y <= _clipFrom.Y || from.Y >= _clipTo.Y;

    private readonly bool IsOutside(ReadOnlySpan<Vertex> vertices)
    {
        if (!_isClipped)
        {
            return false;
        }

        var from = new Vector2(float.MaxValue);
        var to = new Vector2(float.MinValue);
        foreach (ref readonly var vertex in vertices)
        {
            from = Vector2.Min(from, vertex.Position);
            to = Vector2.Max(to, vertex.Position);
        }

        return IsOutside(from, to);
    }

    /// <summary>Scales all four premultiplied channels by opacity / 256.</summary>
    private static uint Fade(uint color, uint opacity) =>
        ((((color & 0xFF00FF) * opacity) >> 8) & 0xFF00FF) | ((((color >> 8) & 0xFF00FF) * opacity) & 0xFF00FF00);
}

/// <summary>One rectangle with one colour, which is all that most widgets are.</summary>
[StructLayout(LayoutKind.Auto)]
internal readonly record struct PlainQuad(Texture? Texture, Vector2 From, Vector2 To, Vector2 UvFrom, Vector2 UvTo, uint Color);
