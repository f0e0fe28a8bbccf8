/*
 * Loads the equipment owned and what is worn in one go; the static Ack sets the owned list before
 * the worn one and can be called without a request.
 */
namespace Brimoth;

public sealed class WWWGetEquipment : WWWData<GetEquipmentReq, GetEquipmentAck>
{
    public static void Ack(GetEquipmentAck ack)
    {
        EquipmentManager.Instance.SetEquipmentList(ack._equipment, contentsFunctionDataUpdate: false);
        EquipmentManager.Instance.SetEquipmentEquipList(ack._equipmentEquip, contentsFunctionDataUpdate: false);
    }

    protected override void Ack(GetEquipmentReq req, GetEquipmentAck ack) => Ack(ack);
}

public sealed class GetEquipmentReq : ReqParam;

public sealed class GetEquipmentAck : AckParam
{
    public List<Equipment> _equipment = [];
    public List<EquipmentEquip> _equipmentEquip = [];
}
