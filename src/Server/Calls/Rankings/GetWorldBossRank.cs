/*
 * Builds this week's ranking of the requested world, with the player's row once he has scored.
 */
namespace Brimoth.GameServer;

public sealed class GetWorldBossRank : Rule<GetWorldBossRankReq, GetWorldBossRankAck>
{
    protected override GetWorldBossRankAck Answer(Call call, GetWorldBossRankReq request) =>
        new() { _ranking = call.Rankings.Of(request._worldId) };
}
