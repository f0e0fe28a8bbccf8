/*
 * Claims the daily reward for the player's grade at the guild boss.
 */
namespace Brimoth;

public sealed class WWWReceiveGuildBossDailyReward : GuildCall<ReceiveGuildBossDailyRewardReq, ReceiveGuildBossDailyRewardAck>
{
    protected override bool GetAckState(AckParam ack)
    {
        // When the server knows of no fight, the ranking is requested again, so that the client
        // gets the server's present state; other results go to GuildCall.
        if (ack._result != STATE.STATE_GUILD_NO_BOSS_BATTLE_RECORD)
        {
            return base.GetAckState(ack);
        }

        WebConnector.Add<WWWGetMyGuildBossRanking>().Req();
        return Handled(ack);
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
