/*
 * Asks whether a league battle reward is concerned, as one flag; GuildLeagueCall handles the
 * league's refusals.
 */
namespace Brimoth;

public sealed class WWWIsRewardGuildLeagueBattleReward
    : GuildLeagueCall<IsRewardGuildLeagueBattleRewardReq, IsRewardGuildLeagueBattleRewardAck>;

public sealed class IsRewardGuildLeagueBattleRewardReq : ReqParam;

public sealed class IsRewardGuildLeagueBattleRewardAck : AckParam
{
    public bool _IsRewardBattleReward;
}
