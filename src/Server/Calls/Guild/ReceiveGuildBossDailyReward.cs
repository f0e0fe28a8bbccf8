/*
 * Pays the guild boss reward once per calendar day, the rank row being chosen by the player's best
 * score.
 */
namespace Brimoth.GameServer;

/// <summary>For a day with a fight, by the best score ever.</summary>
public sealed class ReceiveGuildBossDailyReward : Rule<ReceiveGuildBossDailyRewardReq, ReceiveGuildBossDailyRewardAck>
{
    protected override ReceiveGuildBossDailyRewardAck Answer(Call call, ReceiveGuildBossDailyRewardReq request)
    {
        var (_, fights) = BossFights.Of(call);
        // The list pattern needs at least one reward item, since the answer names the first; Gain
        // gets the whole list.
        if (fights._fought.Date != call.Now.Date || fights._rewarded.Date >= call.Now.Date
            || Call.Table<DesignGuildBossRank>().GetDataByPointBounded(fights._best) is not { _rewardItem: [var first, ..] } rank)
        {
            throw new Refusal(WWWData.STATE.STATE_GUILD_NO_BOSS_BATTLE_RECORD);
        }

        fights._rewarded = call.Now;
        call.Purse.Gain(rank._rewardItem);
        return new() { DesignGuildBossRankID = rank._id, ReceivedItemReward = first };
    }
}
