/*
 * Sends one upgrade to be raised. The answer can hold its state before and after, and either may
 * be null.
 */
namespace Brimoth;

public sealed class WWWUpUpgrade : WWWData<UpUpgradeReq, UpUpgradeAck>
{
    public override bool IsGuarded => false;
}

public sealed class UpUpgradeReq : ReqParam
{
    public UpgradeData _data = new();
}

public sealed class UpUpgradeAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public UpgradeData? _before;
    public UpgradeData? _data;
}
