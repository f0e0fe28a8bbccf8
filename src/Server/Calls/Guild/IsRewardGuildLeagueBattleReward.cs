/*
 * Tells whether league fights still wait for their reward, by the player's count of fights due.
 */
namespace Brimoth.GameServer;

public sealed class IsRewardGuildLeagueBattleReward
    : Rule<IsRewardGuildLeagueBattleRewardReq, IsRewardGuildLeagueBattleRewardAck>
{
    protected override IsRewardGuildLeagueBattleRewardAck Answer(Call call, IsRewardGuildLeagueBattleRewardReq request) =>
        new() { _IsRewardBattleReward = new LeagueBook(call).Player._fightsDue > 0 };
}
