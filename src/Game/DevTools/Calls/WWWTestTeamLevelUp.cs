namespace Brimoth;

public sealed class WWWTestTeamLevelUp : WWWData<TestTeamLevelUpReq, TestTeamLevelUpAck>;

public sealed class TestTeamLevelUpReq : ReqParam
{
    public bool _isAdd;
    public long _exp;
    public bool _isLevel;
}

public sealed class TestTeamLevelUpAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
