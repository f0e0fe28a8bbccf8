namespace Brimoth.Engine;

/// <summary>
/// Takes out of a draw list what nobody can see: quads outside the frame, without colour, or below opaque ones that are as wide as
/// the frame. A large picture that is covered in part loses that part.
/// </summary>
internal sealed class OcclusionCulling
{
    /// <summary>A colour without any of these bits changes a pixel by 1/255 at most.</summary>
    private const uint VisibleBits = 0xFEFEFEFE;

    private const float MinCutWidth = Projection.Width / 3;

    /// <summary>Rounding may part what touches by less than this.</summary>
    private const float MaxGap = 0.01f;

    /// <summary>The GPU rounds a clip region to whole pixels.</summary>
    private const float ClipTolerance = 2;

    /// <summary>Rows of the frame that are covered, in any order; none touches another.</summary>
    private readonly List<(float From, float To)> _covered = [];
    private bool[] _isHidden = [];

    public void Apply(DrawList list)
    {
        _covered.Clear();
        _covered.Add((float.MinValue, 0));
        _covered.Add((Projection.Height, float.MaxValue));
        if (_isHidden.Length < list.QuadCount)
        {
            _isHidden = new bool[list.QuadCount * 2];
        }

        var hidden = 0;
        for (var i = list.Batches.Count - 1; i >= 0; i--)
        {
            var batch = list.Batches[i];
            var vertices = list.VertexArray.AsSpan(batch.FirstQuad * 4, batch.QuadCount * 4);
            for (var quad = batch.QuadCount - 1; quad >= 0; quad--)
            {
                var isHidden = IsHidden(vertices.Slice(quad * 4, 4), batch);
                _isHidden[batch.FirstQuad + quad] = isHidden;
                hidden += isHidden ? 1 : 0;
            }
        }

        if (hidden > 0)
        {
            list.Remove(_isHidden);
        }
    }

    private bool IsHidden(Span<Vertex> quad, in DrawBatch batch)
    {
        var (a, b, c, d) = (quad[0].Position, quad[1].Position, quad[2].Position, quad[3].Position);
        var (top, bottom) = (MathF.Min(MathF.Min(a.Y, b.Y), MathF.Min(c.Y, d.Y)), MathF.Max(MathF.Max(a.Y, b.Y), MathF.Max(c.Y, d.Y)));
        if (batch.Clip is { } clip)
        {
            (top, bottom) = (MathF.Max(top, clip.Y - ClipTolerance), MathF.Min(bottom, clip.Bottom + ClipTolerance));
        }

        if (IsCovered(top, bottom) || ((quad[0].Color | quad[1].Color | quad[2].Color | quad[3].Color) & VisibleBits) == 0
            || MathF.Max(MathF.Max(a.X, b.X), MathF.Max(c.X, d.X)) <= 0
            || MathF.Min(MathF.Min(a.X, b.X), MathF.Min(c.X, d.X)) >= Projection.Width)
        {
            return true;
        }

        if (b.X - a.X >= MinCutWidth && a.Y < c.Y && a.Y == b.Y && c.Y == d.Y && a.X == c.X && b.X == d.X)
        {
            var whole = (Span<Vertex>)[quad[0], quad[1], quad[2], quad[3]];
            Cut(quad, whole);
            if (batch.Clip is null && batch.Blend == Blend.Normal && a.X <= MaxGap && b.X >= Projection.Width - MaxGap)
            {
                Cover(whole, batch.Texture);
            }
        }

        return false;
    }

    private bool IsCovered(float from, float to)
    {
        foreach (var rows in _covered)
        {
            if (from >= rows.From && to <= rows.To)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Takes the covered rows away from the top and the bottom of an upright quad.</summary>
    private void Cut(Span<Vertex> quad, ReadOnlySpan<Vertex> whole)
    {
        var (from, to) = (whole[0].Position.Y, whole[2].Position.Y);
        var height = to - from;
        foreach (var rows in _covered)
        {
            if (rows.From <= from && rows.To > from)
            {
                var cut = (rows.To - from) / height;
                (quad[0], quad[1]) = (QuadWriter.Interpolate(whole, 0, cut), QuadWriter.Interpolate(whole, 1, cut));
            }
            else if (rows.From < to && rows.To >= to)
            {
                var cut = (rows.From - from) / height;
                (quad[2], quad[3]) = (QuadWriter.Interpolate(whole, 0, cut), QuadWriter.Interpolate(whole, 1, cut));
            }
        }
    }

    /// <summary>Whatever is drawn before this quad is hidden where the quad is opaque from edge to edge of the frame.</summary>
    private void Cover(ReadOnlySpan<Vertex> quad, Texture texture)
    {
        if ((quad[0].Color & quad[2].Color) >> 24 != byte.MaxValue)
        {
            return;
        }

        var (position, size) = (quad[0].Position, quad[3].Position - quad[0].Position);
        var (uv, uvSize) = (quad[0].Uv, quad[3].Uv - quad[0].Uv);
        foreach (var area in texture.OpaqueAreas)
        {
            var (left, right) = Share(area.X, area.Right, uv.X, uvSize.X);
            var (top, bottom) = Share(area.Y, area.Bottom, uv.Y, uvSize.Y);
            if (top < bottom && position.X + (left * size.X) <= MaxGap && position.X + (right * size.X) >= Projection.Width - MaxGap)
            {
                Cover(position.Y + (top * size.Y), position.Y + (bottom * size.Y));
            }
        }
    }

    /// <summary>From where to where, as fractions of the quad, one axis of it shows that part of the texture.</summary>
    private static (float From, float To) Share(float from, float to, float start, float length)
    {
        if (length == 0)
        {
            return start >= from && start <= to ? (0, 1) : (0, 0);
        }

        var (a, b) = ((from - start) / length, (to - start) / length);
        return (Math.Clamp(MathF.Min(a, b), 0, 1), Math.Clamp(MathF.Max(a, b), 0, 1));
    }

    private void Cover(float from, float to)
    {
        for (var i = _covered.Count - 1; i >= 0; i--)
        {
            var rows = _covered[i];
            if (rows.From <= to + MaxGap && rows.To >= from - MaxGap)
            {
                (from, to) = (MathF.Min(from, rows.From), MathF.Max(to, rows.To));
                _covered.RemoveAt(i);
            }
        }

        _covered.Add((from, to));
    }
}
