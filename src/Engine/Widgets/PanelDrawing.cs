using System.Numerics;
using System.Runtime.InteropServices;

namespace Brimoth.Engine;

/// <summary>
/// What one panel draws: its widgets in order and their batches. Quads are written straight into the frame's list; a panel
/// that rests while others move keeps its own, and copies them.
/// </summary>
internal sealed class PanelDrawing(Painter painter, UIPanel? panel)
{
    private readonly List<UIWidget> _sorted = [];

    /// <summary>Those of <see cref="_sorted"/> that show something, and where each batch of them begins.</summary>
    private readonly List<UIWidget> _drawn = [];
    private readonly List<int> _batches = [];
    private readonly List<int> _cachedBatches = [];
    private DrawList? _cache;
    private List<UIWidget> _found = [];
    private List<UIWidget> _last = [];
    private long[] _keys = [];
    private bool _isDirty = true;
    private bool _isCached;
    private bool _isUnsorted = true;
    private bool _isRegrouped = true;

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

    /// <summary>The last search that found the panel.</summary>
    public int Search { get; set; }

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

    /// <summary>A widget's look changed, and maybe the batch that it belongs to.</summary>
    public void Touch(UIWidget widget)
    {
        _isRegrouped |= (widget.Batch >= 0) != (widget.Alpha > 0) || widget.BatchSource != widget.Source;
        Touch();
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
            _isRegrouped |= widget.PanelDrawing != this || (widget.AlphaAbove <= 0) != (alphaAbove <= 0);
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

        Release(_last);
        foreach (var widget in _found)
        {
            widget.PanelDrawing = this;
        }

        _isDirty = _isRegrouped = true;
        _isUnsorted = false;
        SortByDepth();
    }

    /// <summary>Nothing of this panel is drawn any more.</summary>
    public void Forget()
    {
        Release(_found);
        _found.Clear();
        _last.Clear();
        _sorted.Clear();
        _drawn.Clear();
        _isUnsorted = true;
    }

    /// <summary>Leaves alone those that another panel has taken meanwhile.</summary>
    private void Release(List<UIWidget> widgets)
    {
        foreach (var widget in widgets)
        {
            if (widget.PanelDrawing == this)
            {
                widget.PanelDrawing = null;
                widget.Batch = -1;
            }
        }
    }

    /// <summary>The index is part of the key, which makes the sort stable.</summary>
    private void SortByDepth()
    {
        _sorted.Clear();
        _sorted.AddRange(_found);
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

    // ---- Quads

    /// <summary>Clip region, batches, and whether the quads of the last frame still hold.</summary>
    public void Prepare(Projection projection)
    {
        var clip = FindClip(projection);
        if (clip != Clip)
        {
            Clip = clip;
            _isDirty = true;
        }

        if (_isRegrouped)
        {
            _isRegrouped = false;
            FormBatches();
        }

        if (_isDirty)
        {
            _isDirty = false;
            _isCached = false;
        }
        else if (!_isCached)
        {
            _isCached = true;
            _cache ??= new DrawList();
            _cache.Clear();
            _cachedBatches.Clear();
            for (var i = 0; i < _batches.Count; i++)
            {
                _cachedBatches.Add(_cache.Batches.Count);
                _cache.Separate();
                Write(_cache, i, projection);
            }
        }
    }

    public void Draw(DrawList list, int batch, Projection projection)
    {
        if (!_isCached)
        {
            Write(list, batch, projection);
            return;
        }

        var end = batch + 1 < _cachedBatches.Count ? _cachedBatches[batch + 1] : _cache!.Batches.Count;
        for (var i = _cachedBatches[batch]; i < end; i++)
        {
            var run = _cache!.Batches[i];
            var quads = _cache.Vertices.Slice(run.FirstQuad * 4, run.QuadCount * 4);
            quads.CopyTo(list.Add(run.Texture, run.QuadCount, Blend.Normal, Clip));
        }
    }

    /// <summary>The panel's clip region in frame units, intersected with those of the panels above.</summary>
    private Rect? FindClip(Projection projection)
    {
        if (Panel is not { ClipArea: { } area })
        {
            return Above?.Clip;
        }

        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        ReadOnlySpan<Vector2> corners =
            [new(area.X, area.Y), new(area.Right, area.Y), new(area.X, area.Bottom), new(area.Right, area.Bottom)];
        foreach (var corner in corners)
        {
            var place = projection.ToFrame(Panel.Node.ToWorld(new(corner, 0)));
            (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
        }

        if (Above?.Clip is { } outer)
        {
            min = Vector2.Max(min, new(outer.X, outer.Y));
            max = Vector2.Max(min, Vector2.Min(max, new(outer.Right, outer.Bottom)));
        }

        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    private void FormBatches()
    {
        _batches.Clear();
        _drawn.Clear();
        object? source = null;
        foreach (var widget in _sorted)
        {
            widget.BatchSource = widget.Source;
            if (widget.Alpha <= 0 || widget.AlphaAbove <= 0)
            {
                widget.Batch = -1;
                continue;
            }

            // A widget without picture keeps a place in the order, for the figures that follow it.
            var own = widget.BatchSource;
            if (_batches.Count == 0 || (own is not null && source is not null && own != source))
            {
                _batches.Add(_drawn.Count);
            }

            source = own ?? source;
            widget.Batch = _batches.Count - 1;
            if (own is not null)
            {
                _drawn.Add(widget);
            }
        }
    }

    private void Write(DrawList list, int batch, Projection projection)
    {
        var end = batch + 1 < _batches.Count ? _batches[batch + 1] : _drawn.Count;
        var writer = new QuadWriter(list, Clip, projection, painter.PixelScale);
        foreach (var widget in CollectionsMarshal.AsSpan(_drawn)[_batches[batch]..end])
        {
            writer.Write(widget);
        }

        writer.Finish();
    }
}
