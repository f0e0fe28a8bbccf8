/*
 * Fetches the boss deal ranking of one world.
 */
namespace Brimoth;

public sealed class WWWGetBossDealRanking : WWWData<GetBossDealRankingReq, GetBossDealRankingAck>
{
    protected override void Ack(GetBossDealRankingReq req, GetBossDealRankingAck ack)
    {
        // Stored before the main scene is told to update, so that the update can find the new
        // data.
        Global.Instance._dealRankingData.Add(ack._data);
        MainScene.InvokeUpdateNew();
    }
}

public sealed class GetBossDealRankingReq : ReqParam
{
    public int _worldId;
}

public sealed class GetBossDealRankingAck : AckParam
{
    public BossDealRankingData? _data;
}
