/*
 * Takes the group ranking result from LeagueBook and mails the goods for its tier and rank.
 * Without a matching row no mail goes out, but the result is returned.
 */
namespace Brimoth.GameServer;

public sealed class RecvGuildLeagueGroupRankingReward
    : Rule<RecvGuildLeagueGroupRankingRewardReq, RecvGuildLeagueGroupRankingRewardAck>
{
    protected override RecvGuildLeagueGroupRankingRewardAck Answer(Call call, RecvGuildLeagueGroupRankingRewardReq request)
    {
        var reward = new LeagueBook(call).TakeGroupReward();
        if (LeagueRules.GetGroupReward(LeagueRules.GetTier(reward._leagueGroup), reward._ranking!._rank) is { } row)
        {
            call.Mail(row._rewards, row.mailId);
        }

        return new() { _rewardInfos = reward };
    }
}
