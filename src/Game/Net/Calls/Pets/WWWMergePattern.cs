namespace Brimoth;

public sealed class WWWMergePattern : WWWData<MergePatternReq, MergePatternAck>;

public sealed class MergePatternReq : ReqParam
{
    /// <summary>The one that stays first, then the material.</summary>
    public List<Pattern> _list = [];
}

public sealed class MergePatternAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];

    /// <summary>Consumed ones have no row id.</summary>
    public List<Pattern> _list = [];
}
