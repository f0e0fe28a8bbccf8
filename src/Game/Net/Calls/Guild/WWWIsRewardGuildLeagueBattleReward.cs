/*
 * Asks whether a league battle reward is waiting, stores the reply in League and then has the
 * marks updated; for a non-member the reply is ignored.
 */
namespace Brimoth;

public sealed class WWWIsRewardGuildLeagueBattleReward
    : GuildLeagueCall<IsRewardGuildLeagueBattleRewardReq, IsRewardGuildLeagueBattleRewardAck>
{
    protected override void Ack(IsRewardGuildLeagueBattleRewardReq req, IsRewardGuildLeagueBattleRewardAck ack)
    {
        if (IsMember)
        {
            League._IsRewardBattleReward = ack._IsRewardBattleReward;
            LeagueScreens.UpdateMarks();
        }
    }
}

public sealed class IsRewardGuildLeagueBattleRewardReq : ReqParam;

public sealed class IsRewardGuildLeagueBattleRewardAck : AckParam
{
    public bool _IsRewardBattleReward;
}
