/*
 * Removes a sold treasure, books the goods received and closes the confirm popup.
 */
namespace Brimoth;

public sealed class WWWSellTreasure : WWWData<SellTreasureReq, SellTreasureAck>
{
    protected override void Ack(SellTreasureReq req, SellTreasureAck ack)
    {
        // The id comes from the request, as this answer type adds no fields to GoodsAck.
        TreasureManager.Instance.DelTreasure(req._treasureId);
        Gain(ack);
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.TreasureSell);
        PopupManager.Find<PopupCollection_TreasureDestroyConfirm>()?.Close();
    }
}

public sealed class SellTreasureReq : ReqParam
{
    public int _treasureId;
}

public sealed class SellTreasureAck : GoodsAck;
