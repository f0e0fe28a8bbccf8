namespace Brimoth;

public sealed class WWWRecvGuildLeagueBattleReward
    : GuildLeagueCall<RecvGuildLeagueBattleRewardReq, RecvGuildLeagueBattleRewardAck>;

public sealed class RecvGuildLeagueBattleRewardReq : ReqParam;

public sealed class RecvGuildLeagueBattleRewardAck : AckParam
{
    public GuildLeagueBattleReward? _rewardInfo;
}
