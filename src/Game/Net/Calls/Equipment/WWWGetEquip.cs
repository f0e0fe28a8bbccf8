/*
 * Loads equips and their presets, replacing what the manager held: Clear has to come first, or it
 * would drop the newly set data.
 */
namespace Brimoth;

public sealed class WWWGetEquip : WWWData<GetEquipReq, GetEquipAck>
{
    public static void Ack(GetEquipAck ack)
    {
        EquipManager.Instance.Clear();
        EquipManager.Instance.SetEquip(ack._datas);
        EquipManager.Instance.SetEquipPreset(ack._presetDatas);
    }

    protected override void Ack(GetEquipReq req, GetEquipAck ack) => Ack(ack);
}

public sealed class GetEquipReq : ReqParam;

public sealed class GetEquipAck : AckParam
{
    public List<Equip> _datas = [];
    public List<EquipPreset> _presetDatas = [];
}
