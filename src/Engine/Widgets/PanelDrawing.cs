using System.Numerics;
using System.Runtime.InteropServices;

namespace Brimoth.Engine;

/// <summary>What one panel draws: its widgets in order, their batches, and their quads in frame units until something changes.</summary>
internal sealed class PanelDrawing(Painter painter, UIPanel? panel)
{
    private readonly List<UIWidget> _sorted = [];
    private readonly List<Batch> _batches = [];
    private readonly List<PanelRun> _runs = [];
    private List<UIWidget> _found = [];
    private List<UIWidget> _last = [];
    private long[] _keys = [];
    private Vertex[] _vertices = new Vertex[16];
    private bool _isDirty = true;
    private bool _isUnsorted = true;

    /// <summary>Null for widgets that no panel holds.</summary>
    public UIPanel? Panel { get; } = panel;

    public PanelDrawing? Above { get; set; }

    /// <summary>The outermost panel above: free renderers never leave it.</summary>
    public PanelDrawing Group => Above is { Panel: not null } above ? above.Group : this;

    public bool IsWorld { get; set; }

    public bool IsHidden { get; set; }

    public float Alpha { get; set; }

    public Rect? Clip { get; private set; }

    public int Depth => Panel?.Depth ?? 0;

    /// <summary>Place in the order of the tree.</summary>
    public int Age { get; set; }

    public int FirstNumber { get; set; }

    public int BatchCount => _batches.Count;

    /// <summary>Numbers of the first and the last batch of a group; only right for <see cref="Group"/> itself.</summary>
    public int GroupFirst { get; set; }

    public int GroupLast { get; set; }

    /// <summary>A widget changed or moved: the quads are made anew for the next frame.</summary>
    public void Touch()
    {
        if (!_isDirty)
        {
            _isDirty = true;
            painter.Changed();
        }
    }

    public void Reorder()
    {
        _isUnsorted = true;
        painter.StructureChanged();
    }

    // ---- Widgets of the panel, found anew after the tree changed

    public void BeginSearch()
    {
        (_found, _last) = (_last, _found);
        _found.Clear();
    }

    public void Add(UIWidget widget, float alphaAbove)
    {
        if (widget.PanelDrawing != this || widget.AlphaAbove != alphaAbove)
        {
            widget.PanelDrawing = this;
            widget.AlphaAbove = alphaAbove;
            _isDirty = true;
        }

        _found.Add(widget);
    }

    public void EndSearch()
    {
        if (!_isUnsorted && CollectionsMarshal.AsSpan(_found).SequenceEqual(CollectionsMarshal.AsSpan(_last)))
        {
            return;
        }

        foreach (var widget in _last)
        {
            // Whoever went to another panel, or was hidden, and came back is set right by the next search.
            if (widget.PanelDrawing == this)
            {
                widget.Batch = -1;
            }
        }

        _isDirty = true;
        _isUnsorted = false;
        _sorted.Clear();
        _sorted.AddRange(_found);
        var isOrdered = true;
        for (var i = 1; i < _sorted.Count && isOrdered; i++)
        {
            isOrdered = _sorted[i - 1].Depth <= _sorted[i].Depth;
        }

        if (!isOrdered)
        {
            if (_keys.Length < _sorted.Count)
            {
                _keys = new long[_sorted.Count * 2];
            }

            for (var i = 0; i < _sorted.Count; i++)
            {
                _keys[i] = ((long)_sorted[i].Depth << 32) + i;
            }

            _keys.AsSpan(0, _sorted.Count).Sort(CollectionsMarshal.AsSpan(_sorted));
        }
    }

    /// <summary>Nothing of this panel is drawn any more.</summary>
    public void Forget()
    {
        foreach (var widget in _found)
        {
            if (widget.PanelDrawing == this)
            {
                widget.PanelDrawing = null;
                widget.Batch = -1;
            }
        }

        _found.Clear();
        _last.Clear();
        _sorted.Clear();
        _isUnsorted = true;
    }

    // ---- Quads

    public void Prepare(Projection projection)
    {
        var clip = Above?.Clip;
        if (Panel is { ClipRegion: { } region })
        {
            var offset = Panel.ClipOffset;
            var half = new Vector2(region.Z, region.W) / 2;
            var centre = new Vector2(region.X, region.Y) + offset;
            var a = projection.ToFrame(Panel.Node.ToWorld(new(centre - half, 0)));
            var b = projection.ToFrame(Panel.Node.ToWorld(new(centre + half, 0)));
            var (min, max) = (Vector2.Min(a, b), Vector2.Max(a, b));
            if (clip is { } outer)
            {
                min = Vector2.Max(min, new(outer.X, outer.Y));
                max = Vector2.Max(min, Vector2.Min(max, new(outer.Right, outer.Bottom)));
            }

            clip = new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        }

        if (clip != Clip)
        {
            Clip = clip;
            _isDirty = true;
        }

        if (_isDirty)
        {
            _isDirty = false;
            Compose(projection);
        }
    }

    public void Draw(DrawList list, int batch)
    {
        var (firstRun, endRun) = (_batches[batch].FirstRun, batch + 1 < _batches.Count ? _batches[batch + 1].FirstRun : _runs.Count);
        for (var i = firstRun; i < endRun; i++)
        {
            var run = _runs[i];
            _vertices.AsSpan(run.FirstQuad * 4, run.Quads * 4).CopyTo(list.Add(run.Texture, run.Quads, Blend.Normal, Clip));
        }
    }

    private void Compose(Projection projection)
    {
        _batches.Clear();
        _runs.Clear();
        var quads = 0;
        object? source = null;
        foreach (var widget in _sorted)
        {
            var alpha = widget.AlphaAbove;
            if (widget.Alpha <= 0 || alpha <= 0)
            {
                widget.Batch = -1;
                continue;
            }

            // A widget without picture keeps a place in the order, for the figures that follow it.
            var own = widget.Source;
            if (_batches.Count == 0 || (own is not null && own != source))
            {
                if (_batches.Count == 0 || source is not null)
                {
                    _batches.Add(new Batch(_runs.Count));
                }

                source = own;
            }

            widget.Batch = _batches.Count - 1;
            if (own is null)
            {
                continue;
            }

            var geometry = widget.Quads;
            var needed = (quads + geometry.Count) * 4;
            if (needed > _vertices.Length)
            {
                Array.Resize(ref _vertices, Math.Max(needed, _vertices.Length * 2));
            }

            var target = _vertices.AsSpan(quads * 4, geometry.Count * 4);
            if (!Transform(geometry.Vertices, target, widget, projection, alpha))
            {
                continue;
            }

            foreach (var run in geometry.Runs)
            {
                if (_runs.Count > _batches[^1].FirstRun && _runs[^1] is var last && last.Texture == run.Texture)
                {
                    _runs[^1] = last with { Quads = last.Quads + run.Quads };
                }
                else
                {
                    _runs.Add(new PanelRun(run.Texture, quads, run.Quads));
                }

                quads += run.Quads;
            }
        }
    }

    /// <summary>From the node's space to the frame; false when all of it lies outside of the clip region.</summary>
    private bool Transform(ReadOnlySpan<Vertex> from, Span<Vertex> to, UIWidget widget, Projection projection, float alpha)
    {
        ref readonly var world = ref widget.Node.WorldReference;
        var unit = projection.UnitsPerWorld;
        var x = new Vector2(world.M11, -world.M12) * unit;
        var y = new Vector2(world.M21, -world.M22) * unit;
        var origin = projection.Centre + (new Vector2(world.M41, -world.M42) * unit);
        if (widget.SnapsToPixels && MathF.Abs(x.X - 1) < 1e-3f && MathF.Abs(y.Y + 1) < 1e-3f && MathF.Abs(x.Y) < 1e-3f)
        {
            var scale = painter.PixelScale;
            origin = new Vector2(MathF.Round(origin.X * scale), MathF.Round(origin.Y * scale)) / scale;
        }

        for (var i = 0; i < from.Length; i++)
        {
            ref readonly var vertex = ref from[i];
            to[i] = new Vertex(origin + (x * vertex.Position.X) + (y * vertex.Position.Y), vertex.Uv, vertex.Color);
        }

        if (alpha < 1)
        {
            var part = (uint)((alpha * 256) + 0.5f);
            foreach (ref var vertex in to)
            {
                vertex = vertex with { Color = Fade(vertex.Color, part) };
            }
        }

        return Clip is not { } clip || IsInside(to, clip);
    }

    private static bool IsInside(ReadOnlySpan<Vertex> vertices, Rect clip)
    {
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        foreach (ref readonly var vertex in vertices)
        {
            min = Vector2.Min(min, vertex.Position);
            max = Vector2.Max(max, vertex.Position);
        }

        return max.X > clip.X && min.X < clip.Right && max.Y > clip.Y && min.Y < clip.Bottom;
    }

    /// <summary>All four premultiplied channels by a part of 256.</summary>
    private static uint Fade(uint color, uint part) =>
        ((((color & 0xFF00FF) * part) >> 8) & 0xFF00FF) | ((((color >> 8) & 0xFF00FF) * part) & 0xFF00FF00);

    private readonly record struct Batch(int FirstRun);

    private readonly record struct PanelRun(Texture Texture, int FirstQuad, int Quads);
}
