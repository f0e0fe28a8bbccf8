/*
 * Defines the call that fetches a world's boss ranking; a null ranking is a possible answer.
 */
namespace Brimoth;

public sealed class WWWGetBossRanking : WWWData<GetBossRankingReq, GetBossRankingAck>
{
    public override bool IsGuarded => false;
}

public sealed class GetBossRankingReq : ReqParam
{
    public int worldId;
}

public sealed class GetBossRankingAck : AckParam
{
    public Ranking? _ranking;
}
