/*
 * Defines the call that fetches a single entry, the player's own, from a world's boss ranking.
 */
namespace Brimoth;

public sealed class WWWGetMyBossRanking : WWWData<GetMyBossRankingReq, GetMyBossRankingAck>;

public sealed class GetMyBossRankingReq : ReqParam
{
    public int worldId;
}

public sealed class GetMyBossRankingAck : AckParam
{
    public Ranking.Data? _myRanking;
}
