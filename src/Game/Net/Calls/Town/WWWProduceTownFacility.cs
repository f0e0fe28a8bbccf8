namespace Brimoth;

public sealed class WWWProduceTownFacility : WWWData<ProduceTownFacilityReq, ProduceTownFacilityAck>
{
    protected override void Ack(ProduceTownFacilityReq req, ProduceTownFacilityAck ack)
    {
        Gain(ack._items, ack._itemMoneys);
        // TODO(PopupTown_Facility_Production): UpdateCard(); UpdateInfo() of PopupTown_Facility_ProductionDetail
        PopupManager.Open<PopupFx_Item_Crafting>().InitPopupProduction(req._designId);
    }
}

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
