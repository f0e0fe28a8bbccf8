/*
 * Puts on an item: the worn slot is stored first, then the inventory, popup and battle are
 * refreshed from it.
 */
namespace Brimoth;

public sealed class WWWEquipment : WWWData<EquipmentReq, EquipmentAck>
{
    protected override void Ack(EquipmentReq req, EquipmentAck ack)
    {
        EquipmentManager.Instance.SetEquipmentEquip(ack._equipmentEquip, contentsFunctionDataUpdate: true);
        UpdateInventory();
        // Only one popup is told; the ego detail popup takes precedence when it is open.
        if (PopupManager.Find<PopupEquipment_EgoDetailInfo>() is { } ego)
        {
            ego.AckEquipment();
        }
        else
        {
            PopupManager.Find<PopupEquipment>()?.AckEquipment();
        }

        MainScene.CurrentBattle?.RefreshUserEquip();
        AddMission(DesignCriteria.Data.TYPE.Equip_Mount_Target, 1, ack._equipmentEquip._itemId);
        // The slot is known only from the answer, as the request holds just the item id.
        AddMission(DesignCriteria.Data.TYPE.Equip_Mount_Type_Target, 1, (int)ack._equipmentEquip._slot);
    }
}

public sealed class EquipmentReq : ReqParam
{
    public int _itemId;
}

public sealed class EquipmentAck : AckParam
{
    public EquipmentEquip _equipmentEquip = new();
}
