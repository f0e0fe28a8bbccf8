namespace Brimoth;

/// <summary>Base of the answers that carry the new totals of the items and currencies which the call has spent or given.</summary>
public abstract class GoodsAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
