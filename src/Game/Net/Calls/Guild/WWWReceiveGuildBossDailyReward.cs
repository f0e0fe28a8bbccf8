/*
 * Claims the daily guild boss reward. Success adds the goods, sets the reward date to the current
 * time, announces the rewards and updates the screens. If the server has no boss battle record,
 * the ranking is fetched again and the state counts as handled.
 */
namespace Brimoth;

public sealed class WWWReceiveGuildBossDailyReward : GuildBossCall<ReceiveGuildBossDailyRewardReq, ReceiveGuildBossDailyRewardAck>
{
    protected override bool GetAckState(AckParam ack)
    {
        if (ack._result != STATE.STATE_GUILD_NO_BOSS_BATTLE_RECORD)
        {
            return base.GetAckState(ack);
        }

        WebConnector.Add<WWWGetMyGuildBossRanking>().Req();
        return Handled(ack);
    }

    /// <summary>The answer names only the first of the grade's rewards.</summary>
    protected override void Ack(ReceiveGuildBossDailyRewardReq req, ReceiveGuildBossDailyRewardAck ack)
    {
        Gain(ack.RemainingItems, ack.RemainingItemMonies);
        Global.Instance._guildNotification?.UpdateDailyRewardDate(Util.GetCurrentTime());
        var grade = TableManager.Require<DesignGuildBossRank>().GetData(ack.DesignGuildBossRankID);
        // The grade's whole reward list is announced if the table has it; without a matching row,
        // the single reward from the answer is used.
        PopupMailGetAll.Announce(grade?._rewardItem ?? [ack.ReceivedItemReward]);
        UpdateScreens();
    }
}

public sealed class ReceiveGuildBossDailyRewardReq : ReqParam;

public sealed class ReceiveGuildBossDailyRewardAck : AckParam
{
    public int DesignGuildBossRankID;
    public ItemReward ReceivedItemReward = new();
    public List<Item> RemainingItems = [];
    public List<ItemMoney> RemainingItemMonies = [];
}
