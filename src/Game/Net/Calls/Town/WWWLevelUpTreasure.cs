namespace Brimoth;

public sealed class WWWLevelUpTreasure : WWWData<LevelUpTreasureReq, LevelUpTreasureAck>;

public sealed class LevelUpTreasureReq : ReqParam
{
    public int _treasureId;

    /// <summary>To reach.</summary>
    public int _level;

    /// <summary>Rubies paid in place of the cost; 0 for none.</summary>
    public long _isCash;
}

public sealed class LevelUpTreasureAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public TreasureData? _data;
}
