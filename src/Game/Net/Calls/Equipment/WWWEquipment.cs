namespace Brimoth;

public sealed class WWWEquipment : WWWData<EquipmentReq, EquipmentAck>;

public sealed class EquipmentReq : ReqParam
{
    public int _itemId;
}

public sealed class EquipmentAck : AckParam
{
    public EquipmentEquip _equipmentEquip = new();
}
