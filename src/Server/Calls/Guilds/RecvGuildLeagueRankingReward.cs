/*
 * Takes the league ranking result and mails its goods if a reward row matches; the result is
 * returned either way.
 */
namespace Brimoth.GameServer;

public sealed class RecvGuildLeagueRankingReward : Rule<RecvGuildLeagueRankingRewardReq, RecvGuildLeagueRankingRewardAck>
{
    protected override RecvGuildLeagueRankingRewardAck Answer(Call call, RecvGuildLeagueRankingRewardReq request)
    {
        var reward = new LeagueBook(call).TakeRankingReward();
        if (LeagueRules.GetRankingReward(reward) is { } row)
        {
            call.Mail(row._rewards, row._mailId);
        }

        return new() { _rewardInfos = reward };
    }
}
