namespace Brimoth;

public sealed class WWWGetEquipment : WWWData<GetEquipmentReq, GetEquipmentAck>
{
    /// <summary>Also for the login's batches.</summary>
    public static void Ack(GetEquipmentAck ack)
    {
    }

    protected override void Ack(GetEquipmentReq req, GetEquipmentAck ack) => Ack(ack);
}

public sealed class GetEquipmentReq : ReqParam;

public sealed class GetEquipmentAck : AckParam
{
    public List<Equipment> _equipment = [];
    public List<EquipmentEquip> _equipmentEquip = [];
}
