/*
 * Raises a treasure to the requested level, books the remaining goods and then redraws the open
 * collection.
 */
namespace Brimoth;

public sealed class WWWLevelUpTreasure : WWWData<LevelUpTreasureReq, LevelUpTreasureAck>
{
    protected override void Ack(LevelUpTreasureReq req, LevelUpTreasureAck ack)
    {
        // Without data the stored treasure stays as it was, yet the goods below are still booked.
        if (ack._data is { } treasure)
        {
            TreasureManager.Instance.SetTreasure(treasure);
        }

        // This reply is a plain AckParam, so its two lists are passed one by one.
        Gain(ack._items, ack._itemMoneys);
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.TreasureLevelUp);
    }
}

public sealed class LevelUpTreasureReq : ReqParam
{
    public int _treasureId;

    /// <summary>The target level.</summary>
    public int _level;

    /// <summary>Rubies paid in place of the cost; 0 for none.</summary>
    public long _isCash;
}

public sealed class LevelUpTreasureAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public TreasureData? _data;
}
