/*
 * Learns one legend by its id; the answer carries the legend, items and money.
 */
namespace Brimoth;

public sealed class WWWLearnLegend : WWWData<LearnLegendReq, LearnLegendAck>;

public sealed class LearnLegendReq : ReqParam
{
    public int _legendId;
}

public sealed class LearnLegendAck : AckParam
{
    public Legend _legend = new();
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
