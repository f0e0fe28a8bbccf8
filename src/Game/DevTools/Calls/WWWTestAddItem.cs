/*
 * Asks for an item by id and count; the answer's items and item moneys go through Gain, its pets
 * to their own manager.
 */
namespace Brimoth;

public sealed class WWWTestAddItem : DevCall<TestAddItemReq, TestAddItemAck>
{
    protected override void Apply(TestAddItemReq req, TestAddItemAck ack)
    {
        Gain(ack._items, ack._itemMoneys);
        PetManager.Instance.Gain(ack._pets);
        // The answer has no list for soul stones, so these are fetched again. An id without a row
        // skips this.
        if (TableManager.Require<DesignItem>().GetData(req._itemId)?._type == DesignItem.Data.Type.SoulStone)
        {
            Reload<WWWGetSoulStone>();
        }
    }
}

public sealed class TestAddItemReq : ReqParam
{
    public int _itemId;
    public long _itemCount;
}

public sealed class TestAddItemAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<Pet> _pets = [];
}
