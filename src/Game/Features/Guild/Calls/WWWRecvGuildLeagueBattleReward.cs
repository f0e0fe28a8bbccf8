/*
 * Claims the league's battle reward and announces the item of the grade that the answer names.
 */
namespace Brimoth;

public sealed class WWWRecvGuildLeagueBattleReward
    : GuildLeagueRewardCall<RecvGuildLeagueBattleRewardReq, RecvGuildLeagueBattleRewardAck>
{
    protected override ref bool IsWaiting => ref League._IsRewardBattleReward;

    /// <summary>
    /// Without reward info the lookup uses id 0, and a grade that is not found passes null to
    /// Announce.
    /// </summary>
    protected override void Show(RecvGuildLeagueBattleRewardAck ack) =>
        Announce(TableManager.Require<DesignGuildBossRank>().GetData(ack._rewardInfo?._designId ?? 0)?._rewardItem);
}

public sealed class RecvGuildLeagueBattleRewardReq : ReqParam;

public sealed class RecvGuildLeagueBattleRewardAck : AckParam
{
    public GuildLeagueBattleReward? _rewardInfo;
}
