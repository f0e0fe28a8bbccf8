/*
 * Opens one upgrade slot, named by upgrade type and slot number; the answer carries only items and
 * money.
 */
namespace Brimoth;

public sealed class WWWOpenUpgradeSlot : WWWData<OpenUpgradeSlotReq, OpenUpgradeSlotAck>;

public sealed class OpenUpgradeSlotReq : ReqParam
{
    public DesignUpgrade.Data.Type _openType;
    public byte _slot;
}

public sealed class OpenUpgradeSlotAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
