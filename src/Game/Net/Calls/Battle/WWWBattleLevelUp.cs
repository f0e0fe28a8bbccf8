namespace Brimoth;

public sealed class WWWBattleLevelUp : WWWData<BattleLevelUpReq, BattleLevelUpAck>
{
    public override bool IsGuarded => false;

    public override bool isIndicator() => false;
}

public sealed class BattleLevelUpReq : ReqParam
{
    public int _afterLevel;
}

public sealed class BattleLevelUpAck : AckParam
{
    public bool _isLevelUp;
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
