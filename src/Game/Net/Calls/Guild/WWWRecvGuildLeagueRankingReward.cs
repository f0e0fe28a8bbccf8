/*
 * Claims the league ranking reward; LeagueRules looks it up from the answer, and Announce gets the
 * rewards found, or null if there are none.
 */
namespace Brimoth;

public sealed class WWWRecvGuildLeagueRankingReward
    : GuildLeagueRewardCall<RecvGuildLeagueRankingRewardReq, RecvGuildLeagueRankingRewardAck>
{
    protected override ref bool IsWaiting => ref League._IsRewardRanking;

    protected override void Show(RecvGuildLeagueRankingRewardAck ack) => Announce(LeagueRules.GetRankingReward(ack._rewardInfos)?._rewards);
}

public sealed class RecvGuildLeagueRankingRewardReq : ReqParam;

public sealed class RecvGuildLeagueRankingRewardAck : AckParam
{
    public GuildLeagueRankingReward? _rewardInfos;
}
