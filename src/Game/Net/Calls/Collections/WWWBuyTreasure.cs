/*
 * Handles the answer to buying a treasure: the owned list is stored first, then the goods are
 * booked and the open collection view told.
 */
namespace Brimoth;

public sealed class WWWBuyTreasure : WWWData<BuyTreasureReq, BuyTreasureAck>
{
    protected override void Ack(BuyTreasureReq req, BuyTreasureAck ack)
    {
        TreasureManager.Instance.SetList(ack._list, contentsFunctionDataUpdate: true);
        Gain(ack);
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.TreasureBuy);
        // Matches only a list with at least one entry, so null or empty opens no crafting effect.
        if (ack._list is [.., var made])
        {
            PopupManager.Open<PopupFx_Item_Crafting>().InitPopupTreasure(made._treasureId);
        }
    }
}

public sealed class BuyTreasureReq : ReqParam;

public sealed class BuyTreasureAck : GoodsAck
{
    /// <summary>Every one owned, the new one last.</summary>
    public List<TreasureData>? _list;
}
