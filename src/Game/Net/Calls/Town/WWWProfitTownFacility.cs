namespace Brimoth;

public sealed class WWWProfitTownFacility : WWWData<ProfitTownFacilityReq, ProfitTownFacilityAck>;

public sealed class ProfitTownFacilityReq : ReqParam
{
    /// <summary>Absent for all.</summary>
    public TownFacility? _facility;
}

public sealed class ProfitTownFacilityAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<ItemReward> _rewards = [];
    public List<TownFacility>? _facilitys;
}
