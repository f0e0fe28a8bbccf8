/*
 * Takes the group ranking reward from the league book, sends it through LeaguePay and returns the
 * same reward to the player.
 */
namespace Brimoth.GameServer;

public sealed class RecvGuildLeagueGroupRankingReward
    : Rule<RecvGuildLeagueGroupRankingRewardReq, RecvGuildLeagueGroupRankingRewardAck>
{
    protected override RecvGuildLeagueGroupRankingRewardAck Answer(Call call, RecvGuildLeagueGroupRankingRewardReq request)
    {
        var reward = new LeagueBook(call).TakeGroupReward();
        new LeaguePay(call).Send(reward);
        return new() { _rewardInfos = reward };
    }
}
