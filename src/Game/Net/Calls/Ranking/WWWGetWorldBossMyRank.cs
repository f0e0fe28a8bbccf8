/*
 * Defines the call that asks for the player's world boss ranking in one world.
 */
namespace Brimoth;

public sealed class WWWGetWorldBossMyRank : WWWData<GetWorldBossMyRankReq, GetWorldBossMyRankAck>;

public sealed class GetWorldBossMyRankReq : ReqParam
{
    public int _worldId;
}

public sealed class GetWorldBossMyRankAck : AckParam
{
    public Ranking _ranking = new();
}
