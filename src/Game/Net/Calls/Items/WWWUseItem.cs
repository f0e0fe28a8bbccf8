/*
 * Books what a used item yields and shows the heroes that came out of it.
 */
namespace Brimoth;

public sealed class WWWUseItem : WWWData<UseItemReq, UseItemAck>
{
    protected override void Ack(UseItemReq req, UseItemAck ack)
    {
        NewHeroes.Add(ack._chars);
        Gain(ack._items, ack._itemMoneys, ack._chars);
        // An item that gives no heroes opens no popup; its goods are booked already.
        if (ack._chars.Count > 0)
        {
            PopupManager.Open<PopupCharacterGatchaResult>().InitPopup(ack._chars);
        }
    }
}

public sealed class UseItemReq : ReqParam
{
    public int _itemId;
}

public sealed class UseItemAck : GoodsAck
{
    public List<Character> _chars = [];
}
