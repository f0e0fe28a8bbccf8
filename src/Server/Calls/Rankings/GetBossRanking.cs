/*
 * Builds this week's ranking of a world, with the player's row once he has scored.
 */
namespace Brimoth.GameServer;

public sealed class GetBossRanking : Rule<GetBossRankingReq, GetBossRankingAck>
{
    protected override GetBossRankingAck Answer(Call call, GetBossRankingReq request) =>
        new() { _ranking = call.Rankings.Of(request.worldId) };
}
