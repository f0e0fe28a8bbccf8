/*
 * Defines the call that fetches the world boss ranking of one world, possibly null.
 */
namespace Brimoth;

public sealed class WWWGetWorldBossRank : WWWData<GetWorldBossRankReq, GetWorldBossRankAck>;

public sealed class GetWorldBossRankReq : ReqParam
{
    public int _worldId;
}

public sealed class GetWorldBossRankAck : AckParam
{
    public Ranking? _ranking;
}
