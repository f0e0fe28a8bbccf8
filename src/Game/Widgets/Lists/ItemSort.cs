namespace Brimoth;

/// <summary>Picks the ordinary items and sorts them: new ones first, then by their card's colour and by name.</summary>
public sealed class ItemSort : CardSort<Item>
{
    private Filter _filter;
    private bool _isAscending;

    public enum Filter
    {
        Normal,
        Max,
    }

    private RadioGroup Tabs => Node.Require<RadioGroup>("Filter");

    public void Init(Action<bool> changeDelegate)
    {
        _changeDelegate = changeDelegate;
        Node.OnClick("Sort", Message);
        Node.Require<TabBar>("Filter").Init(SelectFilter);
    }

    /// <summary>Takes effect when the list is built next.</summary>
    public void ChangeTab(Filter filter)
    {
        _filter = filter;
        ShowSort();
    }

    public void SelectFilter(string name)
    {
        ChangeTab(Util.FindEnumValue<Filter>(name));
        UpdateList();
    }

    /// <summary>The one sort key was pressed: the order turns round.</summary>
    public void Message(UIButton button)
    {
        _isAscending = !_isAscending;
        ShowSort();
        UpdateViewList();
    }

    public void ShowFilter(bool isShow) => Node.SetActive("Filter", isShow);

    public void FixFilter(Filter filter) => Tabs.FixMenu($"{filter}");

    public void ReleaseFixFilter() => Tabs.ReleaseFixFilter();

    protected override IEnumerable<Item> FilterAndSort() => Global.Instance._inventory._item.GetList()
        .Where(item => _filter == Filter.Normal && item.GetDesignItem()?._type == DesignItem.Data.Type.Normal)
        .OrderByDescending(static item => item._isNew)
        .CreateOrderedEnumerable(static item => item.GetDesignItem()!._background._image, StringComparer.Ordinal, !_isAscending)
        .ThenBy(static item => item.GetName(), StringComparer.Ordinal)
        .ThenBy(static item => item._idx);

    private void ShowSort()
    {
        Node.SetIcon("Sort/Fame", "subbt01-yellow");
        Node.SetIcon("Sort/Fame/Arrow", _isAscending ? "tri-up" : "tri");
    }
}
