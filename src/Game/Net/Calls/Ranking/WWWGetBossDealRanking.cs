/*
 * Defines the call that asks for the boss deal ranking of one world, which may come back null.
 */
namespace Brimoth;

public sealed class WWWGetBossDealRanking : WWWData<GetBossDealRankingReq, GetBossDealRankingAck>;

public sealed class GetBossDealRankingReq : ReqParam
{
    public int _worldId;
}

public sealed class GetBossDealRankingAck : AckParam
{
    public BossDealRankingData? _data;
}
