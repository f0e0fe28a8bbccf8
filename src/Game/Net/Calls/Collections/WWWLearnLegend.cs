/*
 * Handles the answer to learning a legend: it is stored and the goods booked before skills are
 * refreshed and the collection popup is told which legend was learned.
 */
namespace Brimoth;

public sealed class WWWLearnLegend : WWWData<LearnLegendReq, LearnLegendAck>
{
    protected override void Ack(LearnLegendReq req, LearnLegendAck ack)
    {
        LegendManager.Instance.SetLegend(ack._legend, contentsFunctionDataUpdate: true);
        Gain(ack);
        MainScene.CurrentBattle?.RefreshSkills();
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.LegendLearn, ack._legend._legendId);
    }
}

public sealed class LearnLegendReq : ReqParam
{
    public int _legendId;
}

public sealed class LearnLegendAck : GoodsAck
{
    public Legend _legend = new();
}
