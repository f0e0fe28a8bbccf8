/*
 * Builds this week's ranking of a world; an id without a score gets one without the player's row.
 */
namespace Brimoth.GameServer;

public sealed class GetWorldRanking : Rule<GetWorldRankingReq, GetWorldRankingAck>
{
    protected override GetWorldRankingAck Answer(Call call, GetWorldRankingReq request) =>
        new() { _ranking = call.Rankings.Of(request.worldId) };
}
