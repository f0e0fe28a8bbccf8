/*
 * Puts an item on a hero and takes over the changed items and heroes from the answer.
 */
namespace Brimoth;

public sealed class WWWEquipItemCharacter : WWWData<EquipItemCharacterReq, EquipItemCharacterAck>
{
    protected override void Ack(EquipItemCharacterReq req, EquipItemCharacterAck ack)
    {
        // No money changes here, hence the null; the inventory is brought up to date before the
        // popup hears of the slot.
        Gain(ack._items, null, ack._chars);
        KeepNew(req._char);
        PopupManager.Find<PopupCharacterEnchant>()?.OnEquip(req._equipSlot);
    }
}

public sealed class EquipItemCharacterReq : ReqParam
{
    public Character _char = new();
    public int _equipSlot;
    public Item _item = new();
}

public sealed class EquipItemCharacterAck : AckParam
{
    public List<Character> _chars = [];
    public List<Item> _items = [];
}
