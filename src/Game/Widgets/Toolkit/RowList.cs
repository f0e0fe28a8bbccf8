using System.Numerics;

namespace Brimoth;

/// <summary>
/// A list that scrolls up and down, in one column or several, with a note while it is empty ("Common/List"). Its rows are
/// copies of its hidden child "Row". Filling it again keeps the place to which it is scrolled.
/// </summary>
public sealed class RowList : Component
{
    /// <summary>Above the first and below the last line.</summary>
    public int _padding = 8;

    /// <summary>Lines that don't fill the view stand in its middle.</summary>
    public bool _centred;

    private int _count;

    /// <summary>Fills a recycled row for an index; null while every item has a row of its own.</summary>
    [NotCopied]
    private Action<Node, int>? _refill;

    /// <summary>The index that each recycled row shows.</summary>
    [NotCopied]
    private int[] _shown = [];

    private float _coveredHeight;
    private UIScrollView? _scrollView;
    private UIGrid? _grid;

    /// <summary>The rows or cards as they were added; of a recycled list only the few in use, in no order.</summary>
    public IReadOnlyList<Node> Rows => Grid.Node.Children;

    /// <summary>So much of the lower end lies under a sheet: the last rows can be scrolled up from under it.</summary>
    public float CoveredHeight
    {
        get => _coveredHeight;
        set
        {
            _coveredHeight = value;
            Resize(_count);
        }
    }

    /// <summary>The upper edge stays where it is.</summary>
    public float Height
    {
        set
        {
            var well = Node.Require<UISprite>("Well");
            var added = value - well.Height;
            if (added != 0)
            {
                well.Height = (int)value;
                Node.Position -= new Vector3(0, added * Node.Scale.Y / 2, 0);
                var clip = ScrollView.ClipRegion!.Value;
                ScrollView.ClipRegion = clip with { W = clip.W + added };
                Resize(_count);
            }
        }
    }

    /// <summary>A list that is higher than its rows gets as high as they are, and the window around it follows.</summary>
    public void ShrinkWindow()
    {
        var removed = MathF.Floor(Math.Max(0, ViewHeight - RowsHeight));
        Height = Node.Require<UISprite>("Well").Height - removed;
        Node.Parent!.ShrinkBelow(Node, removed);
    }

    private UIScrollView ScrollView => _scrollView ??= Node.Require<UIScrollView>("ScrollView");

    private UIGrid Grid => _grid ??= Node.Require<UIGrid>("ScrollView/Grid");

    private float ViewHeight => ScrollView.ClipRegion!.Value.W;

    private float RowsHeight => ((_count + Grid.PerLine - 1) / Grid.PerLine * Grid.CellHeight) + (2 * _padding);

    private float Top => _padding + (_centred ? Math.Max(0, ViewHeight - RowsHeight) / 2 : 0);

    private float ContentHeight => Math.Max(ViewHeight, RowsHeight + _coveredHeight);

    /// <summary>A new row for each item.</summary>
    public void Fill<T>(IEnumerable<T> items, Action<Node, T> fill) => FillCards(items, (_, item) => fill(AddRow(), item));

    /// <summary>The same for children that make themselves, such as cards: <paramref name="add"/> gets their parent.</summary>
    public void FillCards<T>(IEnumerable<T> items, Action<Node, T> add)
    {
        _refill = null;
        Grid.Node.FillGrid("", items, add);
        Resize(Grid.Node.Children.Count(row => row.ActiveSelf));
    }

    /// <summary>
    /// For long lists and those that change often: only the rows in sight exist, and each is filled again and again, so
    /// <paramref name="fill"/> must set all that differs between items.
    /// </summary>
    public void Recycle<T>(IReadOnlyList<T> items, Action<Node, T> fill)
    {
        if (_refill is null)
        {
            Grid.Node.RemoveChildren();
        }

        var inSight = ((int)MathF.Ceiling(ViewHeight / Grid.CellHeight) + 1) * Grid.PerLine;
        while (Rows.Count < Math.Min(items.Count, inSight))
        {
            AddRow();
        }

        Util.ActiveChild(Grid.Node, false);
        _shown = [.. Enumerable.Repeat(-1, Rows.Count)];
        _refill = (row, index) => fill(row, items[index]);
        Resize(items.Count);
    }

    /// <summary>The middle of one of the <see cref="Rows"/> can be seen.</summary>
    public bool IsInSight(Node row) => Math.Abs(ScrollView.Node.Position.Y + Grid.Node.Position.Y + row.Position.Y) <= ViewHeight / 2;

    public void ScrollToTop() => ScrollTo(0);

    /// <summary>Brings that item to the middle, as far as the ends allow, below a whole row.</summary>
    public void Focus(int index)
    {
        var linesAbove = (index / Grid.PerLine) + 0.5f - ((ViewHeight - _coveredHeight) / 2 / Grid.CellHeight);
        ScrollTo(MathF.Round(linesAbove) * Grid.CellHeight);
    }

    protected override void OnLateUpdate() => FillRowsInSight();

    private Node AddRow()
    {
        var row = Grid.Node.AddChild(Node.Require("Row"));
        foreach (var area in row.AllBelow<Collider>())
        {
            area.Node.GetOrAdd<UIDragScrollView>();
        }

        return row;
    }

    private void Resize(int count)
    {
        _count = count;
        Node.SetActive("Empty", count == 0);
        ShowScenery();
        Grid.Node.Position = new Vector3((1 - Grid.PerLine) * Grid.CellWidth / 2, ((ViewHeight - Grid.CellHeight) / 2) - Top, 0);

        // The view scrolls over the bounds of its widgets; this unseen one stands for all rows, made or not.
        var extent = ScrollView.Node.Require<UISprite>("Extent");
        extent.Height = (int)ContentHeight;
        extent.Node.Position = new Vector3(0, ViewHeight / 2, 0);
        ScrollTo(ScrollView.Node.Position.Y);
    }

    /// <summary>Of the pictures in "Well/Scenery", the first that fits below the rows is shown.</summary>
    private void ShowScenery()
    {
        if (Node.Require("Well").Child("Scenery") is not { } scenery)
        {
            return;
        }

        Util.ActiveChild(scenery, false);
        var room = _count > 0 ? ViewHeight - RowsHeight : 0;
        scenery.Children.FirstOrDefault(picture => picture.Require<UIWidget>().Height <= room)?.SetActive(true);
    }

    private void ScrollTo(float offset)
    {
        ScrollView.MoveBy(new Vector2(0, Math.Clamp(offset, 0, ContentHeight - ViewHeight) - ScrollView.Node.Position.Y));
        FillRowsInSight();
    }

    private void FillRowsInSight()
    {
        if (_refill is null)
        {
            return;
        }

        var firstLine = Math.Max(0, (int)((ScrollView.Node.Position.Y - _padding) / Grid.CellHeight));
        var first = Math.Clamp(firstLine * Grid.PerLine, 0, Math.Max(0, _count - _shown.Length));
        for (var index = first; index < Math.Min(_count, first + _shown.Length); index++)
        {
            var slot = index % _shown.Length;
            if (_shown[slot] != index)
            {
                _shown[slot] = index;
                Rows[slot].Position = new Vector3(index % Grid.PerLine * Grid.CellWidth, -(index / Grid.PerLine) * Grid.CellHeight, 0);
                Rows[slot].SetActive(true);
                _refill(Rows[slot], index);
            }
        }
    }
}
