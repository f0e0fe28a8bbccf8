/*
 * Handles the answer to making a relic: it is stored and the goods booked before the popup hears
 * of it.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWMakeRelic : WWWData<MakeRelicReq, MakeRelicAck>
{
    protected override void Ack(MakeRelicReq req, MakeRelicAck ack)
    {
        RelicManager.Instance.SetRelic(ack._relic, contentsFunctionDataUpdate: true);
        Gain(ack);
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.RelicMake, ack._relic._relicId);
        // Making one counts for the same mission as a level-up.
        AddMission(TYPE.Collection_LevelUp, 1);
    }
}

public sealed class MakeRelicReq : ReqParam
{
    public bool _isRuby;
    public int _relicId;
}

public sealed class MakeRelicAck : GoodsAck
{
    public Relic _relic = new();
}
