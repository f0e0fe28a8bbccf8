namespace Brimoth;

public sealed class WWWProduceTownFacility : WWWData<ProduceTownFacilityReq, ProduceTownFacilityAck>;

public sealed class ProduceTownFacilityReq : ReqParam
{
    public TownFacility _facility = new();

    /// <summary>The production row.</summary>
    public int _designId;
}

public sealed class ProduceTownFacilityAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
