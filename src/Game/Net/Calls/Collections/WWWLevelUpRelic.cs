/*
 * Handles the answer to a relic level-up: the relic is stored and the goods booked before the
 * collection popup is told its id, and the collection mission gains one per answer.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWLevelUpRelic : WWWData<LevelUpRelicReq, LevelUpRelicAck>
{
    protected override void Ack(LevelUpRelicReq req, LevelUpRelicAck ack)
    {
        RelicManager.Instance.SetRelic(ack._relic, contentsFunctionDataUpdate: true);
        Gain(ack);
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.RelicLevelUp, ack._relic._relicId);
        AddMission(TYPE.Collection_LevelUp, 1);
    }
}

public sealed class LevelUpRelicReq : ReqParam
{
    public bool _isRuby;
    public int _relicId;
}

public sealed class LevelUpRelicAck : GoodsAck
{
    public Relic _relic = new();
}
