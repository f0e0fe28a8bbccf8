/*
 * Builds the whole ranking to get the player's own row, which is null until he scores this week.
 */
namespace Brimoth.GameServer;

public sealed class GetMyBossRanking : Rule<GetMyBossRankingReq, GetMyBossRankingAck>
{
    protected override GetMyBossRankingAck Answer(Call call, GetMyBossRankingReq request) =>
        new() { _myRanking = call.Rankings.Of(request.worldId)._myRanking };
}
