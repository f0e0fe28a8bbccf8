namespace Brimoth;

/// <summary>The player's ordinary items as cards; a long press opens an item's details.</summary>
public sealed class ItemList : CardList<Item, ItemCard>
{
    private ItemSort _sort = null!;

    /// <summary>The amount of each item that is being sold; null when the list is not for selling.</summary>
    private IReadOnlyDictionary<int, long>? _sellInfo;

    protected override bool IsSelecting => SelectCount > 0;

    public static ItemList Add(Node parent, Action<UIButton, Item>? selectDelegate)
    {
        var list = parent.AddTemplate("Prefab/Object/", "Prefab_ItemList").Add<ItemList>();
        list.Init(selectDelegate);
        list.ChangeDepth(parent.GetAbove<UIPanel>()?.Depth ?? 0);
        return list;
    }

    public void Init(Action<UIButton, Item>? selectDelegate)
    {
        _sort = AddSortBar<ItemSort>("Prefab_ItemSort");
        _sort.Init(ChangeSortDelegate);
        Init("Item", _sort, selectDelegate);
    }

    public void FixFilter(ItemSort.Filter filter) => _sort.FixFilter(filter);

    public void ReleaseFixFilter() => _sort.ReleaseFixFilter();

    /// <summary>Shown from the next filling on.</summary>
    public void SetSellInfo(IReadOnlyDictionary<int, long>? sellInfo) => _sellInfo = sellInfo;

    protected override void AddCard(Node cell) => ItemCard.Add(cell, null, baseTouch: false, isCondtion: true).SetLongTouch(null);

    protected override void Fill(ItemCard card, Item data)
    {
        var sold = _sellInfo?.GetValueOrDefault(data._designId) ?? 0;
        card.SetCard(data);
        card.SellInfo(sold > 0, sold);
        if (_sellInfo is null)
        {
            card.Check(IsSelected(data));
        }
    }

    protected override bool CanTap(ItemCard card) => !card.IsProhibition();
}
