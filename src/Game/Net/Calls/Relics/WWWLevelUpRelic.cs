/*
 * Defines the call that levels up one relic, with a ruby flag; the relic, items and money come
 * back.
 */
namespace Brimoth;

public sealed class WWWLevelUpRelic : WWWData<LevelUpRelicReq, LevelUpRelicAck>;

public sealed class LevelUpRelicReq : ReqParam
{
    public bool _isRuby;
    public int _relicId;
}

public sealed class LevelUpRelicAck : AckParam
{
    public Relic _relic = new();
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
