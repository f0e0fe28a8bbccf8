/*
 * Claims the league's area win or lose reward; the answer's reward info may be null.
 */
namespace Brimoth;

public sealed class WWWRecvGuildLeagueAreaWinloseReward
    : GuildLeagueCall<RecvGuildLeagueAreaWinloseRewardReq, RecvGuildLeagueAreaWinloseRewardAck>;

public sealed class RecvGuildLeagueAreaWinloseRewardReq : ReqParam;

public sealed class RecvGuildLeagueAreaWinloseRewardAck : AckParam
{
    public GuildLeagueAreaWinloseReward? _rewardInfo;
}
