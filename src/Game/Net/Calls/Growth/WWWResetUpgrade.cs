namespace Brimoth;

public sealed class WWWResetUpgrade : WWWData<ResetUpgradeReq, ResetUpgradeAck>;

public sealed class ResetUpgradeReq : ReqParam
{
    public DesignUpgrade.Data.Type _resetType;
    public byte _slot;
}

public sealed class ResetUpgradeAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<UpgradeData> _data = [];
}
