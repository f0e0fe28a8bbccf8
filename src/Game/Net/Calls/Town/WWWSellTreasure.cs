namespace Brimoth;

public sealed class WWWSellTreasure : WWWData<SellTreasureReq, SellTreasureAck>
{
    protected override void Ack(SellTreasureReq req, SellTreasureAck ack)
    {
        TreasureManager.Instance.DelTreasure(req._treasureId);
        Gain(ack._items, ack._itemMoneys);
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.TreasureSell);
        // TODO(PopupCollection_TreasureDestroyConfirm): close it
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
