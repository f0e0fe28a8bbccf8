/*
 * Takes the area results' reward from the league book, sends it through LeaguePay and shows the
 * same reward in the answer.
 */
namespace Brimoth.GameServer;

public sealed class RecvGuildLeagueAreaWinloseReward
    : Rule<RecvGuildLeagueAreaWinloseRewardReq, RecvGuildLeagueAreaWinloseRewardAck>
{
    protected override RecvGuildLeagueAreaWinloseRewardAck Answer(Call call, RecvGuildLeagueAreaWinloseRewardReq request)
    {
        var reward = new LeagueBook(call).TakeAreaReward();
        new LeaguePay(call).Send(reward);
        return new() { _rewardInfo = reward };
    }
}
