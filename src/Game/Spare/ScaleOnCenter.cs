using System.Numerics;

namespace Brimoth;

/// <summary>
/// Enlarges the entry nearest to the middle of the scroll view, lifts it above its neighbours and shows its focus mark.
/// Its node has the entries, and lays them out by a grid or a recycled list.
/// </summary>
public sealed class ScaleOnCenter : Component
{
    private readonly List<(Node Entry, UIPanel Panel, Node? Focus)> _items = [];
    private readonly List<int> _depthList = [];
    private UIScrollView? _scrollView;
    private bool _isHorizontal;
    private bool _isRecycled;
    private float _maxOffset;
    private float _offsetSize;
    private float _offsetPos;
    private Vector3 _shownAt = new(float.NaN);

    /// <summary>Extra scale in the very middle.</summary>
    public Vector3 _scaleIncreaseBy;

    /// <summary>Cells from the middle to where the effect ends.</summary>
    public int _childsInvolved = 1;

    /// <summary>Size of an entry, by which the enlarged one shifts across the scroll direction.</summary>
    public float _fixedSize;

    /// <summary>Path of the focus mark inside an entry; empty for none.</summary>
    public string _focusObject = "";

    /// <summary>Entries sink the further they are from the middle; else all but the nearest lie equally deep.</summary>
    public bool _isRollingMode = true;

    /// <summary>To be called when the entries of a list have changed.</summary>
    public static void UpdateScaleOnCenter(Node list, bool isFirstFocus) => list.Get<ScaleOnCenter>()?.UpdateList(isFirstFocus);

    public void UpdateList(bool isFirstFocus)
    {
        _items.Clear();
        var grid = Node.Get<UIGrid>();
        var recycled = Node.Get<UIWrapContentReBase>();
        _scrollView ??= Node.GetAbove<UIScrollView>();
        if (_scrollView is null || (grid is null && (recycled is null || _scrollView.Movement == Movement.Free)))
        {
            Destroy();
            return;
        }

        Measure(grid, recycled);
        foreach (var entry in Node.Children)
        {
            AddItem(entry);
        }

        if (isFirstFocus && _items.Count > 0)
        {
            Util.MoveScrollView(_scrollView, _items[0].Entry, ignoreCalculateConstrain: true, isSpring: false);
        }

        _shownAt = new Vector3(float.NaN);
    }

    protected override void OnUpdate()
    {
        if (_items.Count == 0 || !_scrollView.Alive() || _scrollView.Node.Position == _shownAt)
        {
            return;
        }

        _shownAt = _scrollView.Node.Position;
        var (nearest, nearestShare) = (-1, -1f);
        _depthList.Clear();
        for (var i = 0; i < _items.Count; i++)
        {
            var share = Closeness(_items[i].Entry);
            if (share > nearestShare)
            {
                (nearest, nearestShare) = (i, share);
            }

            _depthList.Add(_isRollingMode && !_isRecycled ? (int)MathF.Round(MathF.Abs(share) - 0.1f) : 1);
            Enlarge(_items[i].Entry, Math.Max(0, share));
        }

        Stack(nearest, _scrollView.Depth);
    }

    private void Measure(UIGrid? grid, UIWrapContentReBase? recycled)
    {
        _isRecycled = recycled is not null;
        _isHorizontal = _isRecycled ? _scrollView!.Movement == Movement.Horizontal : grid!.Direction == Direction.Horizontal;
        var cellSize = recycled?.ItemSize ?? (_isHorizontal ? grid!.CellWidth : grid!.CellHeight);
        _maxOffset = _childsInvolved * cellSize;
        _offsetSize = _fixedSize * Across(_scaleIncreaseBy) * (_isRecycled ? 1 : 0.5f);
        _offsetPos = Node.Child(0) is { } first ? Across(first.Position) : 0;
    }

    private void AddItem(Node entry)
    {
        // In a grid the mark lies in the entry's first child.
        if ((_isRecycled ? entry : entry.Child(0)) is not { } holder)
        {
            return;
        }

        _items.Add((entry, entry.GetOrAdd<UIPanel>(), _focusObject.Length > 0 ? holder.Path(_focusObject) : null));
        if (Node.Get<CenterOnChild>() is not null)
        {
            holder.GetOrAdd<CenterOnClick>();
        }
    }

    private float Along(Vector3 vector) => _isHorizontal ? vector.X : vector.Y;

    private float Across(Vector3 vector) => _isHorizontal ? vector.Y : vector.X;

    /// <summary>1 in the middle, 0 where the effect ends, negative beyond.</summary>
    private float Closeness(Node entry) => 1 - (MathF.Abs(Along(_shownAt + entry.Position)) / _maxOffset);

    private void Enlarge(Node entry, float share)
    {
        var across = _offsetPos + (share * _offsetSize);
        entry.Scale = Vector3.One + (_scaleIncreaseBy * share);
        entry.Position = _isHorizontal ? entry.Position with { Y = across } : entry.Position with { X = across };
    }

    /// <summary>Puts the nearest entry on top, with its focus mark; -1 when all are far from the middle.</summary>
    private void Stack(int nearest, int baseDepth)
    {
        var levels = _depthList.Max();
        for (var i = 0; i < _items.Count; i++)
        {
            var (_, panel, focus) = _items[i];
            var level = _isRecycled ? _depthList[i] : levels - _depthList[i];
            panel.Depth = baseDepth + (i == nearest ? levels + 1 : level);
            focus?.SetActive(i == nearest);
        }
    }
}
