/*
 * Claims the league's ranking reward; the answer's reward info may be null.
 */
namespace Brimoth;

public sealed class WWWRecvGuildLeagueRankingReward
    : GuildLeagueCall<RecvGuildLeagueRankingRewardReq, RecvGuildLeagueRankingRewardAck>;

public sealed class RecvGuildLeagueRankingRewardReq : ReqParam;

public sealed class RecvGuildLeagueRankingRewardAck : AckParam
{
    public GuildLeagueRankingReward? _rewardInfos;
}
