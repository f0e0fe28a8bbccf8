/*
 * Fetches the player's world boss ranking and hands it to the WorldBossManager.
 */
namespace Brimoth;

public sealed class WWWGetWorldBossMyRank : WWWData<GetWorldBossMyRankReq, GetWorldBossMyRankAck>
{
    protected override void Ack(GetWorldBossMyRankReq req, GetWorldBossMyRankAck ack)
    {
        WorldBossManager.Instance.SetMyRanking(ack._ranking);
        // Only an open PopupWorld is redrawn; without one, the ranking is just stored.
        PopupManager.Find<PopupWorld>()?.UpdateView();
    }
}

public sealed class GetWorldBossMyRankReq : ReqParam
{
    public int _worldId;
}

public sealed class GetWorldBossMyRankAck : AckParam
{
    public Ranking _ranking = new();
}
