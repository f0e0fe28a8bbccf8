/*
 * Stores the labyrinth rewards left after a clear, hands the answer's goods to Gain and asks for
 * the latest storage. The labyrinth popup, if open, is told last, once the manager already holds
 * the new rows.
 */
namespace Brimoth;

public sealed class WWWEventClearRewardLabyrinth : WWWData<EventClearRewardLabyrinthReq, EventClearRewardLabyrinthAck>
{
    protected override void Ack(EventClearRewardLabyrinthReq req, EventClearRewardLabyrinthAck ack)
    {
        Global.Instance._eventLabyrinthManager.SetRewardData(ack._rewardDatas);
        Gain(ack);
        WebConnector.Add<WWWGetLastStorage>().Req();

        PopupManager.Find<PopupWorldEventLabyrinth>()?.AckClearReward();
    }
}

public sealed class EventClearRewardLabyrinthReq : ReqParam
{
    public int _designId;
}

public sealed class EventClearRewardLabyrinthAck : GoodsAck
{
    public List<EventLabyrinthRewardData> _rewardDatas = [];
}
