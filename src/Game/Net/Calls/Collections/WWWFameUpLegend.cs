/*
 * Handles the answer to raising a legend's fame: the legend is stored and the goods booked before
 * battle skills and popups refresh, and missions are counted last.
 */
namespace Brimoth;

public sealed class WWWFameUpLegend : WWWData<FameUpLegendReq, FameUpLegendAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(FameUpLegendReq req, FameUpLegendAck ack)
    {
        LegendManager.Instance.SetLegend(ack._legend, contentsFunctionDataUpdate: true);
        Gain(ack);
        MainScene.CurrentBattle?.RefreshSkills();
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.LegendFameUp, ack._legend._legendId);
        PopupManager.Find<PopupLegendFameUp>()?.FameUp();
        AddMission(DesignCriteria.Data.TYPE.Skin_FameUp, 1);
        AddMission(DesignCriteria.Data.TYPE.Skin_FameUp2, 1);
        // The target mission also gets the legend id, taken from the answer, while the two above
        // count a fame-up of any legend.
        AddMission(DesignCriteria.Data.TYPE.Skin_FameUp_Target2, 1, ack._legend._legendId);
    }
}

public sealed class FameUpLegendReq : ReqParam
{
    public int _legendId;
}

public sealed class FameUpLegendAck : GoodsAck
{
    public Legend _legend = new();
}
