/*
 * Takes the ranking reward from the league book, sends it through LeaguePay and returns the same
 * reward.
 */
namespace Brimoth.GameServer;

public sealed class RecvGuildLeagueRankingReward : Rule<RecvGuildLeagueRankingRewardReq, RecvGuildLeagueRankingRewardAck>
{
    protected override RecvGuildLeagueRankingRewardAck Answer(Call call, RecvGuildLeagueRankingRewardReq request)
    {
        var reward = new LeagueBook(call).TakeRankingReward();
        new LeaguePay(call).Send(reward);
        return new() { _rewardInfos = reward };
    }
}
