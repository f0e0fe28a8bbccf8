/*
 * Fills the item inventory from the first answer only.
 */
namespace Brimoth;

public sealed class WWWGetItems : WWWData<GetItemsReq, GetItemsAck>
{
    public static void Ack(GetItemsAck ack)
    {
        // Once IsLoaded is set, a later answer is dropped whole, so its items are not added a
        // second time.
        if (!Inventory._item.IsLoaded)
        {
            (Inventory._item.IsLoading, Inventory._item.IsLoaded) = (false, true);
            Inventory.Add(ack._items);
        }
    }

    protected override void Ack(GetItemsReq req, GetItemsAck ack) => Ack(ack);
}

public sealed class GetItemsReq : ReqParam;

public sealed class GetItemsAck : AckParam
{
    public List<Item> _items = [];
}
