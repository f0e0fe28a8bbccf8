/*
 * Defines the call that fetches the ranking of one world; callers must allow for a null ranking.
 */
namespace Brimoth;

public sealed class WWWGetWorldRanking : WWWData<GetWorldRankingReq, GetWorldRankingAck>
{
    public override bool IsGuarded => false;
}

public sealed class GetWorldRankingReq : ReqParam
{
    public int worldId;
}

public sealed class GetWorldRankingAck : AckParam
{
    public Ranking? _ranking;
}
