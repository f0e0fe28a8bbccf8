namespace Brimoth;

public sealed class WWWFinishBattleReward : WWWData<FinishBattleRewardReq, FinishBattleRewardAck>;

public sealed class FinishBattleRewardReq : ReqParam
{
    public int _worldId;
    public int _stageNum;
    public int _sweepCount = 1;
    public bool _isSweep;
}

public sealed class FinishBattleRewardAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public string _exp = "0";
    public List<ItemReward> FirstClearedItemReward = [];
    public List<ItemReward> ItemRewardsWithoutFirstClearedItemReward = [];
    public List<ItemReward> ItemRewardsWithoutFirstClearedRandomItemReward = [];
    public List<ItemReward> _rankingReward = [];
    public PatternInfo? _patternInfo;
    public List<Pattern> _patterns = [];
}
