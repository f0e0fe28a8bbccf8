/*
 * Transforms, fades and clips the quads of widgets and gathers them into runs of one texture for a
 * draw list. Write takes one of three ways: corner by corner through a lens, a short way for moved
 * leaves, or the general flat one. They all reserve room, fill it and then count the quads that
 * are to stay. Counted quads are committed when the texture changes or Finish is called, so the
 * caller must end with Finish or the last run is lost. The writer holds this state itself, so a
 * copy of it must not be used alongside.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Brimoth.Engine;

/// <summary>Brings widgets from their nodes' space into the frame and writes them into a draw list.</summary>
internal ref struct QuadWriter(DrawList list, Rect? clip, Projection projection, float pixelScale)
{
    /// <summary>Opacities are fixed-point numbers, and this one is 1.</summary>
    private const uint Opaque = 256;
    /// <summary>
    /// Per side, so one quad becomes at most 256.
    /// </summary>
    private const int MaxSubdivisions = 16;

    /// <summary>Up to this ratio of its farthest to its nearest corner a quad counts as facing the camera.</summary>
    private const float FlatDepthRatio = 1.002f;

    private readonly Vector2 _clipFrom = clip is { } c ? new(c.X, c.Y) : default;
    private readonly Vector2 _clipTo = clip is { } c ? new(c.Right, c.Bottom) : default;
    /// <summary>
    /// Guards the two corners above, which are zero and mean nothing when there is no clip region.
    /// </summary>
    private readonly bool _isClipped = clip is not null;
    private Texture? _texture;
    /// <summary>
    /// Room lent by the list, beginning at the first quad that isn't committed yet.
    /// </summary>
    private Span<Vertex> _buffer;

    // Where the last parent puts its children.
    private Node? _parent;
    /// <summary>
    /// These three are worked out from _parent's matrix and hold as long as it doesn't move while
    /// this writer is in use.
    /// </summary>
    private Vector2 _origin;
    private Vector2 _scale;
    private bool _isUpright;
    /// <summary>
    /// Quads at the start of _buffer that are written but not committed; they all use _texture.
    /// </summary>
    private int _quads;

    public void Write(UIWidget widget)
    {
        var node = widget.Node;
        if (projection.Lens is { } lens)
        {
            WritePerspective(lens, widget, in node.WorldReference);
        }
        else if (node.IsMovedLeaf)
        {
            // Works from the parent's matrix and the leaf's position, so the leaf's own world
            // matrix isn't asked for. The node must have a parent.
            WriteMovedLeaf(widget, node.Parent!, node.Position);
        }
        else
        {
            WriteFlat(widget, in node.WorldReference, default);
        }
    }

    /// <summary>Most of all that moves: a sprite among many with the same parent.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void WriteMovedLeaf(UIWidget widget, Node parent, Vector3 place)
    {
        if (parent != _parent)
        {
            _parent = parent;
            ref readonly var world = ref parent.WorldReference;
            // M31 and M32 matter because they would let the leaf's z shift it sideways; when they
            // are zero, the short way may ignore z.
            _isUpright = world.M12 == 0 && world.M21 == 0 && world.M31 == 0 && world.M32 == 0;
            _scale = ScaleOf(world);
            _origin = OriginOf(world, default);
        }

        // With nothing faded above, the colour can be used as it is. Widgets with several quads,
        // turned parents and faded ones take the general way.
        if (_isUpright && widget.AlphaAbove >= 1 && widget.Plain(out _) is { Texture: { } texture } plain)
        {
            WriteUpright(texture, plain, _origin + (new Vector2(place.X, place.Y) * _scale), _scale, plain.Color);
        }
        else
        {
            WriteFlat(widget, in parent.WorldReference, place);
        }
    }

    private void WriteFlat(UIWidget widget, in Matrix4x4 world, Vector3 offset)
    {
        var origin = OriginOf(world, offset);
        var opacity = OpacityOf(widget);
        var isUpright = world.M12 == 0 && world.M21 == 0;
        ref readonly var plain = ref widget.Plain(out var quads);
        // Two opposite corners describe the rectangle only while its sides stay parallel to the
        // frame's; a turned one needs all four transformed.
        if (plain.Texture is not null && isUpright)
        {
            WriteUpright(plain.Texture, plain, origin, ScaleOf(world), Fade(plain.Color, opacity));
        }
        else if (plain.Texture is not null)
        {
            Span<Vertex> corners = stackalloc Vertex[4];
            plain.CopyTo(corners);
            WriteRun(plain.Texture, corners, world, origin, opacity);
        }
        else if (quads is not null)
        {
            var snaps = isUpright && widget.SnapsToPixels && IsUnscaled(world);
            // Rounds to whole pixels and goes back to frame units: at pixel scale 2, an origin of
            // 10.3 becomes 20.6, then 21, then 10.5.
            WriteRuns(quads, world, snaps ? Vector2.Round(origin * pixelScale) / pixelScale : origin, opacity);
        }
    }

    private void WriteRuns(Quads quads, in Matrix4x4 world, Vector2 origin, uint opacity)
    {
        var vertices = quads.Vertices;
        foreach (ref readonly var run in quads.Runs)
        {
            WriteRun(run.Texture, vertices[..(run.Quads * 4)], world, origin, opacity);
            // The runs' vertices lie one after another, so the next run begins where this one
            // ends.
            vertices = vertices[(run.Quads * 4)..];
        }
    }

    private void WriteRun(Texture texture, scoped ReadOnlySpan<Vertex> vertices, in Matrix4x4 world, Vector2 origin, uint opacity)
    {
        // World y goes up and frame y goes down, hence the minus signs.
        var xAxis = new Vector2(world.M11, -world.M12) * projection.UnitsPerWorld;
        var yAxis = new Vector2(world.M21, -world.M22) * projection.UnitsPerWorld;
        var target = Reserve(texture, vertices.Length / 4);
        for (var i = 0; i < vertices.Length; i++)
        {
            ref readonly var vertex = ref vertices[i];
            var place = origin + (xAxis * vertex.Position.X) + (yAxis * vertex.Position.Y);
            target[i] = new Vertex(place, vertex.Uv, Fade(vertex.Color, opacity));
        }

        // The run is kept or dropped as a whole, by the box around all its vertices.
        KeepUnlessClipped(target);
    }

    private void WritePerspective(Lens lens, UIWidget widget, in Matrix4x4 world)
    {
        var opacity = OpacityOf(widget);
        ref readonly var plain = ref widget.Plain(out var quads);
        if (plain.Texture is { } texture)
        {
            Span<Vertex> corners = stackalloc Vertex[4];
            plain.CopyTo(corners);
            WritePerspective(lens, texture, corners, world, opacity);
        }
        else if (quads is not null)
        {
            var vertices = quads.Vertices;
            foreach (ref readonly var run in quads.Runs)
            {
                // Goes quad by quad, since each may need a different number of pieces.
                for (var i = 0; i < run.Quads; i++, vertices = vertices[4..])
                {
                    WritePerspective(lens, run.Texture, vertices[..4], world, opacity);
                }
            }
        }
    }

    /// <summary>Texture mapping is affine here, so a quad that leans away is subdivided to hide the distortion.</summary>
    private void WritePerspective(Lens lens, Texture texture, scoped ReadOnlySpan<Vertex> quad, in Matrix4x4 world, uint opacity)
    {
        var pieces = Subdivisions(lens, quad, world);
        for (var piece = 0; piece < pieces * pieces; piece++)
        {
            var (row, column) = Math.DivRem(piece, pieces);
            var target = Reserve(texture, 1);
            for (var corner = 0; corner < 4; corner++)
            {
                // Corners go upper left, upper right, lower left, lower right, so corner % 2 steps
                // one column on and corner / 2 one row.
                var vertex = Interpolate(quad, (column + (corner % 2)) / (float)pieces, (row + (corner / 2)) / (float)pieces);
                var place = projection.ToFrame(Vector3.Transform(new Vector3(vertex.Position, 0), world));
                target[corner] = new Vertex(place, vertex.Uv, Fade(vertex.Color, opacity));
            }

            // Pieces are tested one by one, so those outside the clip region are dropped even if
            // others of the quad stay.
            KeepUnlessClipped(target);
        }
    }

    private static int Subdivisions(Lens lens, ReadOnlySpan<Vertex> quad, in Matrix4x4 world)
    {
        var (near, far) = (float.MaxValue, 0f);
        foreach (ref readonly var vertex in quad)
        {
            var depth = lens.DepthOf(Vector3.Transform(new Vector3(vertex.Position, 0), world));
            (near, far) = (MathF.Min(near, depth), MathF.Max(far, depth));
        }

        // Depths of 10 and 11 have the ratio 1.1, which gives 1.57 and so 2 pieces per side, 4
        // quads in all. A ratio up to 1.002 gives 1, and one of 2 gives 16.
        return Math.Clamp((int)MathF.Ceiling(((far / near) - FlatDepthRatio) * MaxSubdivisions), 1, MaxSubdivisions);
    }

    /// <summary>The point of a quad at these fractions of its width and height. Its colour changes only from top to bottom.</summary>
    public static Vertex Interpolate(ReadOnlySpan<Vertex> quad, float x, float y)
    {
        // y must lie between 0 and 1. The two shares add up to 256, so the faded colours can be
        // added without a channel running over into its neighbour: y = 0.25 takes 192 parts of the
        // top and 64 of the bottom.
        var (top, bottom, bottomShare) = (quad[0].Color, quad[2].Color, (uint)(y * Opaque));
        return new Vertex(
            Vector2.Lerp(Vector2.Lerp(quad[0].Position, quad[1].Position, x), Vector2.Lerp(quad[2].Position, quad[3].Position, x), y),
            Vector2.Lerp(Vector2.Lerp(quad[0].Uv, quad[1].Uv, x), Vector2.Lerp(quad[2].Uv, quad[3].Uv, x), y),
            top == bottom ? top : Fade(top, Opaque - bottomShare) + Fade(bottom, bottomShare));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void WriteUpright(Texture texture, in PlainQuad plain, Vector2 origin, Vector2 scale, uint color)
    {
        var from = origin + (plain.From * scale);
        var to = origin + (plain.To * scale);
        // The scale's y is negative for an unmirrored node, so from and to must be put in order
        // before the test.
        if (_isClipped && IsOutside(Vector2.Min(from, to), Vector2.Max(from, to)))
        {
            return;
        }

        // Unsafe.Add checks no bounds; this relies on Reserve returning four vertices for one
        // quad.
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
            // Moves past the committed quads, so the rest of the room serves the next run. With
            // nothing counted, Finish does nothing.
            _buffer = _buffer[(_quads * 4)..];
            _quads = 0;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private Span<Vertex> Reserve(Texture texture, int quads)
    {
        // A run has one texture, so a change commits what is pending first. This must come before
        // _quads is read below.
        if (texture != _texture)
        {
            Finish();
            _texture = texture;
        }

        var from = _quads * 4;
        if (from + (quads * 4) > _buffer.Length)
        {
            // The request includes the pending quads, as the room is counted from the first of
            // them, and relies on the list handing them back at its start. Doubling keeps requests
            // rare: 64 pending and 1 more ask for 130.
            _buffer = list.Reserve(Math.Max(64, (_quads + quads) * 2));
        }

        return _buffer.Slice(from, quads * 4);
    }

    /// <summary>Counts the quads that were just reserved and written; the next ones overwrite any that aren't counted.</summary>
    private void KeepUnlessClipped(scoped ReadOnlySpan<Vertex> vertices) => _quads += IsOutside(vertices) ? 0 : vertices.Length / 4;

    private readonly Vector2 OriginOf(in Matrix4x4 world, Vector3 offset)
    {
        var point = Vector3.Transform(offset, world);
        return projection.Centre + (new Vector2(point.X, -point.Y) * projection.UnitsPerWorld);
    }

    private readonly Vector2 ScaleOf(in Matrix4x4 world) => new Vector2(world.M11, -world.M22) * projection.UnitsPerWorld;

    /// <summary>
    /// Compares with +1, so mirrored nodes don't pass and aren't snapped to pixels.
    /// </summary>
    private readonly bool IsUnscaled(in Matrix4x4 world) =>
        MathF.Abs((world.M11 * projection.UnitsPerWorld) - 1) < 1e-3f && MathF.Abs((world.M22 * projection.UnitsPerWorld) - 1) < 1e-3f;

    /// <summary>
    /// Rounds to the nearest step, so 0.5 becomes 128. From 1 up it is exactly Opaque, which lets
    /// Fade return the colour untouched.
    /// </summary>
    private static uint OpacityOf(UIWidget widget) => widget.AlphaAbove < 1 ? (uint)((widget.AlphaAbove * Opaque) + 0.5f) : Opaque;

    /// <summary>
    /// A box that merely touches the clip region's edge counts as outside.
    /// </summary>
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

    /// <summary>Scales all four premultiplied channels, two at a time.</summary>
    private static uint Fade(uint color, uint opacity) => opacity == Opaque
        ? color
        : ((((color & 0xFF00FF) * opacity) >> 8) & 0xFF00FF) | ((((color >> 8) & 0xFF00FF) * opacity) & 0xFF00FF00);
}
