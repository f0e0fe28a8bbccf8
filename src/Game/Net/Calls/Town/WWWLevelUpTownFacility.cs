namespace Brimoth;

public sealed class WWWLevelUpTownFacility : WWWData<LevelUpTownFacilityReq, LevelUpTownFacilityAck>;

public sealed class LevelUpTownFacilityReq : ReqParam
{
    public TownFacility _facility = new();
}

public sealed class LevelUpTownFacilityAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<TownFacility>? _facilitys;
}
