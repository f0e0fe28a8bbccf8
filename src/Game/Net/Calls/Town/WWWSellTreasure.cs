/*
 * Sells one treasure: when the answer arrives, the treasure leaves TreasureManager, the returned
 * items and currencies go to Gain, and the collection popups are updated if they are found.
 */
namespace Brimoth;

public sealed class WWWSellTreasure : WWWData<SellTreasureReq, SellTreasureAck>
{
    protected override void Ack(SellTreasureReq req, SellTreasureAck ack)
    {
        // The answer carries no treasure id, so it is taken from the request.
        TreasureManager.Instance.DelTreasure(req._treasureId);
        Gain(ack._items, ack._itemMoneys);
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.TreasureSell);
        PopupManager.Find<PopupCollection_TreasureDestroyConfirm>()?.Close();
    }
}

public sealed class SellTreasureReq : ReqParam
{
    public int _treasureId;
}

public sealed class SellTreasureAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
