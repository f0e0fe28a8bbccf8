/*
 * Returns the player's damage record for one world, made on the first request; an unknown world id
 * is refused.
 */
namespace Brimoth.GameServer;

public sealed class GetBossDealRanking : Rule<GetBossDealRankingReq, GetBossDealRankingAck>
{
    protected override GetBossDealRankingAck Answer(Call call, GetBossDealRankingReq request) =>
        new() { _data = call.Deals.Record(request._worldId) };
}
