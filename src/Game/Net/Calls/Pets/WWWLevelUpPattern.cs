/*
 * Defines the call that levels up a pattern: one pattern goes out, and the pattern, items and
 * money come back.
 */
namespace Brimoth;

public sealed class WWWLevelUpPattern : WWWData<LevelUpPatternReq, LevelUpPatternAck>;

public sealed class LevelUpPatternReq : ReqParam
{
    public Pattern _data = new();
}

public sealed class LevelUpPatternAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public Pattern _data = new();
}
