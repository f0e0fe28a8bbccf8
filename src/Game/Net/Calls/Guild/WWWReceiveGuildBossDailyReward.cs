namespace Brimoth;

public sealed class WWWReceiveGuildBossDailyReward : WWWData<ReceiveGuildBossDailyRewardReq, ReceiveGuildBossDailyRewardAck>;

public sealed class ReceiveGuildBossDailyRewardReq : ReqParam;

public sealed class ReceiveGuildBossDailyRewardAck : AckParam
{
    public int DesignGuildBossRankID;
    public ItemReward ReceivedItemReward = new();
    public List<Item> RemainingItems = [];
    public List<ItemMoney> RemainingItemMonies = [];
}
