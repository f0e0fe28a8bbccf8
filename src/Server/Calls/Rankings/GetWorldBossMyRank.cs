/*
 * Cuts a freshly built ranking down to the player's own row, or to none before he scores this
 * week; the total count still covers all rows.
 */
namespace Brimoth.GameServer;

public sealed class GetWorldBossMyRank : Rule<GetWorldBossMyRankReq, GetWorldBossMyRankAck>
{
    protected override GetWorldBossMyRankAck Answer(Call call, GetWorldBossMyRankReq request)
    {
        var ranking = call.Rankings.Of(request._worldId);
        ranking._rankings = ranking._myRanking is { } mine ? [mine] : [];
        return new() { _ranking = ranking };
    }
}
