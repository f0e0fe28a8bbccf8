/*
 * Stores fetched currencies in the inventory, one entry at a time.
 */
namespace Brimoth;

public sealed class WWWGetItemMoneys : WWWData<GetItemMoneysReq, GetItemMoneysAck>
{
    public override bool IsGuarded => false;

    /// <summary>
    /// The design id is the key; being static, this can also apply an answer without a request
    /// object.
    /// </summary>
    public static void Ack(GetItemMoneysAck ack) => ack._list.ForEach(static item => Inventory._itemMoney.Add(item._designId, item));

    protected override void Ack(GetItemMoneysReq req, GetItemMoneysAck ack) => Ack(ack);
}

public sealed class GetItemMoneysReq : ReqParam
{
    public List<int> _itemIds = [];
    public bool _isMoney;
}

public sealed class GetItemMoneysAck : AckParam
{
    public List<ItemMoney> _list = [];
}
