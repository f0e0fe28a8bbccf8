/*
 * Loads the legends owned and the ids worn; the static Ack holds the work, so an answer obtained
 * elsewhere can be applied the same way.
 */
namespace Brimoth;

public sealed class WWWGetLegend : WWWData<GetLegendReq, GetLegendAck>
{
    public static void Ack(GetLegendAck ack)
    {
        LegendManager.Instance.SetLegendEquip(ack._legendEquipId);
        LegendManager.Instance.SetLegendList(ack._legendList, contentsFunctionDataUpdate: false);
    }

    protected override void Ack(GetLegendReq req, GetLegendAck ack) => Ack(ack);
}

public sealed class GetLegendReq : ReqParam;

public sealed class GetLegendAck : AckParam
{
    public List<Legend> _legendList = [];
    public List<int> _legendEquipId = [];
}
