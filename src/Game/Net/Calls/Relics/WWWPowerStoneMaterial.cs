/*
 * Defines the call that works on one power stone slot and returns the stone, its material, items
 * and money.
 */
namespace Brimoth;

public sealed class WWWPowerStoneMaterial : WWWData<PowerStoneMaterialReq, PowerStoneMaterialAck>;

public sealed class PowerStoneMaterialReq : ReqParam
{
    public int _slot;
}

public sealed class PowerStoneMaterialAck : AckParam
{
    public PowerStone _powerStone = new();
    public PowerStoneMaterial _powerStoneMaterial = new();
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
