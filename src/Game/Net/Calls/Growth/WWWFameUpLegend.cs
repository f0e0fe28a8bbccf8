/*
 * Raises the fame of one legend, named by id. The answer carries that legend along with items and
 * money.
 */
namespace Brimoth;

public sealed class WWWFameUpLegend : WWWData<FameUpLegendReq, FameUpLegendAck>
{
    public override bool IsGuarded => false;
}

public sealed class FameUpLegendReq : ReqParam
{
    public int _legendId;
}

public sealed class FameUpLegendAck : AckParam
{
    public Legend _legend = new();
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
