namespace Brimoth;

public sealed class WWWBattleStageBoss : WWWData<BattleStageBossReq, BattleStageBossAck>
{
    public override bool isIndicator() => false;
}

public sealed class BattleStageBossReq : ReqParam
{
    public int _worldId;
    public int _stage;
}

public sealed class BattleStageBossAck : AckParam
{
    public Stage? _stage;
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public List<ItemReward> _firstRewards = [];
}
