namespace Brimoth;

public sealed class WWWLevelUpTown : WWWData<LevelUpTownReq, LevelUpTownAck>;

public sealed class LevelUpTownReq : ReqParam;

public sealed class LevelUpTownAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public TownInfo? _townInfo;
    public List<TownFacility>? _facilitys;
}
