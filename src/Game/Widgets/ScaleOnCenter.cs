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

        _isRecycled = recycled is not null;
        _isHorizontal = recycled is null ? grid!.Direction == Direction.Horizontal : _scrollView.Movement == Movement.Horizontal;
        _maxOffset = _childsInvolved * (recycled?.ItemSize ?? (_isHorizontal ? grid!.CellWidth : grid!.CellHeight));
        _offsetSize = _fixedSize * (_isHorizontal ? _scaleIncreaseBy.Y : _scaleIncreaseBy.X) * (_isRecycled ? 1 : 0.5f);
        _offsetPos = Node.Child(0) is { } first ? _isHorizontal ? first.Position.Y : first.Position.X : 0;
        foreach (var entry in Node.Children)
        {
            // In a grid the mark lies in the entry's first child.
            var holder = _isRecycled ? entry : entry.Child(0);
            if (holder is not null)
            {
                _items.Add((entry, entry.GetOrAdd<UIPanel>(), _focusObject.Length > 0 ? holder.Path(_focusObject) : null));
                if (Node.Get<CenterOnChild>() is not null)
                {
                    holder.GetOrAdd<CenterOnClick>();
                }
            }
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
        var depth = _scrollView.Depth;
        var (best, nearest, top) = (0, -1f, -1);
        _depthList.Clear();
        for (var i = 0; i < _items.Count; i++)
        {
            var entry = _items[i].Entry;
            var distance = _isHorizontal ? _shownAt.X + entry.Position.X : _shownAt.Y + entry.Position.Y;
            var share = 1 - (MathF.Abs(distance) / _maxOffset);
            if (share > nearest)
            {
                (best, nearest) = (i, share);
            }

            _depthList.Add(depth + (_isRollingMode && !_isRecycled ? (int)MathF.Round(MathF.Abs(share) - 0.1f) : 1));
            top = Math.Max(top, _depthList[i]);
            share = Math.Max(0, share);
            var across = _offsetPos + (share * _offsetSize);
            entry.Scale = Vector3.One + (_scaleIncreaseBy * share);
            entry.Position = _isHorizontal ? entry.Position with { Y = across } : entry.Position with { X = across };
        }

        for (var i = 0; i < _items.Count; i++)
        {
            var (_, panel, focus) = _items[i];
            panel.Depth = i == best ? top + 1 : _isRecycled ? _depthList[i] : top + depth - _depthList[i];
            focus?.SetActive(i == best);
        }
    }
}
