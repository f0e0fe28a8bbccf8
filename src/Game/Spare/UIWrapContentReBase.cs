using System.Numerics;

namespace Brimoth;

/// <summary>
/// A long list made of a few rows: a row that leaves the view on one side comes back on the other with new data. Rows
/// are the children of its node, one <see cref="ItemSize"/> apart. Vertical lists run downwards from 0, so their data
/// indexes count 0, -1, -2 ...
/// </summary>
public sealed class UIWrapContentReBase : Component
{
    private readonly List<Node> _rows = [];
    private Action<Node, int, int>? _onInitializeItem;
    private UIScrollView? _scrollView;
    private int _minIndex;
    private int _maxIndex;

    [NotCopied]
    private Vector3 _shownAt = new(float.NaN);

    /// <summary>From one row to the next.</summary>
    public int ItemSize { get; set; } = 100;

    public IReadOnlyList<Node> Rows => _rows;

    private bool IsHorizontal => _scrollView?.Movement == Movement.Horizontal;

    // ---- Set-up

    /// <summary>
    /// Makes the rows that the view needs, or refills those that are there. The callback gets the row, its number and
    /// its data index.
    /// </summary>
    public static void SetupWrapContentItem(UIScrollView scrollView, Node item, int count, Action<Node, int, int> callback)
    {
        if (scrollView.Node.GetBelow<UIWrapContentReBase>() is not { } list)
        {
            return;
        }

        if (list._rows.Count > 0)
        {
            list.Update(scrollView, item, count, callback);
            return;
        }

        list.Begin(scrollView, count, callback);
        list.Node.RemoveChildren();
        list.AddRows(item, count);
        list.ResetPositions();
        scrollView.ResetPosition();
        scrollView.Enabled = list.IsScrollable(count);
        list.EndSetup();
    }

    /// <inheritdoc cref="SetupWrapContentItem"/>
    public static void UpdateWrapContentItem(UIScrollView scrollView, Node item, int count, Action<Node, int, int> callback) =>
        scrollView.Node.GetBelow<UIWrapContentReBase>()?.Update(scrollView, item, count, callback);

    /// <summary>Rows that fill the view, and one to spare where there is more data.</summary>
    public static int CalcClipItemCount(UIScrollView scrollView, int itemSize, int count)
    {
        var clip = scrollView.ClipRegion ?? default;
        var visible = scrollView.Movement switch
        {
            Movement.Horizontal => (int)MathF.Ceiling(clip.Z / itemSize),
            Movement.Vertical => (int)MathF.Ceiling(clip.W / itemSize),
            _ => 0,
        };
        return visible < count ? visible + 1 : visible;
    }

    private void Update(UIScrollView scrollView, Node item, int count, Action<Node, int, int> callback)
    {
        Begin(scrollView, count, callback);
        if (AddRows(item, count))
        {
            ResetPositions();
        }

        scrollView.Enabled = IsScrollable(count);
        if (!scrollView.Enabled)
        {
            ResetPositions();
            scrollView.ResetPosition();
        }
        else
        {
            if (_rows.Exists(row => Math.Abs(IndexAt(row.Position)) >= count))
            {
                // After the list has shrunk, the view may be past its end: scroll it back to the rows.
                ResetPositions(Math.Max(0, count - _rows.Count));
            }
            else
            {
                UpdateItem();
            }

            scrollView.PullInside(spring: false);
        }

        EndSetup();
    }

    private void Begin(UIScrollView scrollView, int count, Action<Node, int, int> callback)
    {
        _scrollView = scrollView;
        _onInitializeItem = callback;
        _shownAt = new Vector3(float.NaN);
        (_minIndex, _maxIndex) = IsHorizontal ? (0, count - 1) : (1 - count, 0);
    }

    private bool IsScrollable(int count) => count >= CalcClipItemCount(_scrollView!, ItemSize, count);

    /// <summary>Returns whether any row was added.</summary>
    private bool AddRows(Node item, int count)
    {
        var before = _rows.Count;
        var need = CalcClipItemCount(_scrollView!, ItemSize, count) + (IsScrollable(count) ? 1 : 0);
        while (_rows.Count < need)
        {
            var row = Node.AddChild(item);
            _rows.Add(row);
            row.Name = $"Item {_rows.Count}";
        }

        return _rows.Count > before;
    }

    private void EndSetup()
    {
        ScaleOnCenter.UpdateScaleOnCenter(Node, isFirstFocus: false);
        SoundManager.Instance.UpdateButtonSound(Node);
    }

    // ---- Rows

    /// <summary>Fills every row again where it stands.</summary>
    public void UpdateItem()
    {
        for (var i = 0; i < _rows.Count; i++)
        {
            Fill(i);
        }
    }

    /// <summary>Lines the rows up in order, starting at that data index.</summary>
    private void ResetPositions(int first = 0)
    {
        for (var i = 0; i < _rows.Count; i++)
        {
            var place = (first + i) * ItemSize;
            _rows[i].Position = IsHorizontal ? new Vector3(place, 0, 0) : new Vector3(0, -place, 0);
            Fill(i);
        }
    }

    protected override void OnUpdate()
    {
        // A view that stands still has nothing to wrap.
        if (_scrollView.Alive() && _scrollView.Node.Position != _shownAt)
        {
            _shownAt = _scrollView.Node.Position;
            WrapContent();
        }
    }

    /// <summary>Sends rows that are far from the middle of the view to its other end.</summary>
    private void WrapContent()
    {
        if (_rows.Count == 0 || _scrollView!.ClipRegion is not { } clip)
        {
            return;
        }

        var middle = Node.ToLocal(_scrollView.Node.ToWorld(
            new Vector3(clip.X + _scrollView.ClipOffset.X, clip.Y + _scrollView.ClipOffset.Y, 0)));
        var length = (float)(_rows.Count * ItemSize);
        for (var i = 0; i < _rows.Count; i++)
        {
            var place = _rows[i].Position;
            var distance = IsHorizontal ? middle.X - place.X : middle.Y - place.Y;
            if (MathF.Abs(distance) <= length / 2)
            {
                continue;
            }

            var shift = MathF.Round(distance / length) * length;
            place += IsHorizontal ? new Vector3(shift, 0, 0) : new Vector3(0, shift, 0);
            if (IndexAt(place) is var index && index >= _minIndex && index <= _maxIndex)
            {
                _rows[i].Position = place;
                Fill(i);
            }
        }
    }

    private int IndexAt(Vector3 place) => (int)MathF.Round((IsHorizontal ? place.X : place.Y) / ItemSize);

    private void Fill(int number)
    {
        var row = _rows[number];
        var index = IndexAt(row.Position);
        var hasData = index >= _minIndex && index <= _maxIndex;
        row.SetActive(hasData);
        if (hasData)
        {
            _onInitializeItem?.Invoke(row, number, index);
        }
    }
}
