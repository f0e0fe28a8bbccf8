/*
 * Claims the league's group ranking reward; the answer's reward info may be null.
 */
namespace Brimoth;

public sealed class WWWRecvGuildLeagueGroupRankingReward
    : GuildLeagueCall<RecvGuildLeagueGroupRankingRewardReq, RecvGuildLeagueGroupRankingRewardAck>;

public sealed class RecvGuildLeagueGroupRankingRewardReq : ReqParam;

public sealed class RecvGuildLeagueGroupRankingRewardAck : AckParam
{
    public GuildLeagueGroupRankingReward? _rewardInfos;
}
