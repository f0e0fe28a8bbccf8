/*
 * Defines the call that makes one relic, with a ruby flag, and returns it with items and money.
 */
namespace Brimoth;

public sealed class WWWMakeRelic : WWWData<MakeRelicReq, MakeRelicAck>;

public sealed class MakeRelicReq : ReqParam
{
    public bool _isRuby;
    public int _relicId;
}

public sealed class MakeRelicAck : AckParam
{
    public Relic _relic = new();
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
