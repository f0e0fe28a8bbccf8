namespace Brimoth;

public sealed class WWWSetEquip : WWWData<SetEquipReq, SetEquipAck>
{
    public override bool IsGuarded => false;
}

public sealed class SetEquipReq : ReqParam
{
    public List<Equip> _datas = [];
    public List<EquipPreset> _presetDatas = [];
}

public sealed class SetEquipAck : AckParam;
