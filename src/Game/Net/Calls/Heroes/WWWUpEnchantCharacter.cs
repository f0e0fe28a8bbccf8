/*
 * Applies the answer to a hero enchant. The changed heroes go into the inventory first, so that
 * the contents check, the inventory refresh and an open enchant popup can find them there.
 */
namespace Brimoth;

public sealed class WWWUpEnchantCharacter : WWWData<UpEnchantCharacterReq, UpEnchantCharacterAck>
{
    protected override void Ack(UpEnchantCharacterReq req, UpEnchantCharacterAck ack)
    {
        Inventory.Add(ack._chars);
        Global.Instance.UpdateCharacterEnchantContentsFunction();
        UpdateInventory();
        KeepNew(req._char);
        PopupManager.Find<PopupCharacterEnchant>()?.OnEnchant();
    }
}

public sealed class UpEnchantCharacterReq : ReqParam
{
    public Character _char = new();
}

public sealed class UpEnchantCharacterAck : AckParam
{
    public List<Character> _chars = [];
}
