/*
 * Produces an item in a town facility. The goods are booked first, since the production card and
 * the detail view redraw right after.
 */
namespace Brimoth;

public sealed class WWWProduceTownFacility : WWWData<ProduceTownFacilityReq, ProduceTownFacilityAck>
{
    protected override void Ack(ProduceTownFacilityReq req, ProduceTownFacilityAck ack)
    {
        Gain(ack);
        PopupManager.Find<PopupTown_Facility_Production>()?.UpdateCard();
        PopupManager.Find<PopupTown_Facility_ProductionDetail>()?.UpdateInfo();
        // The reply adds no fields to its goods, so the row to show comes from the request.
        PopupManager.Open<PopupFx_Item_Crafting>().InitPopupProduction(req._designId);
    }
}

public sealed class ProduceTownFacilityReq : ReqParam
{
    public TownFacility _facility = new();

    /// <summary>The production row.</summary>
    public int _designId;
}

public sealed class ProduceTownFacilityAck : GoodsAck;
