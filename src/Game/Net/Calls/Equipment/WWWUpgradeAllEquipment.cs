/*
 * Upgrades the equipment of one slot at once, then refreshes the open lists and shows the items
 * made.
 */
namespace Brimoth;

public sealed class WWWUpgradeAllEquipment : WWWData<UpgradeAllEquipmentReq, UpgradeAllEquipmentAck>
{
    protected override void Ack(UpgradeAllEquipmentReq req, UpgradeAllEquipmentAck ack)
    {
        Gain(ack);
        PopupManager.Find<PopupEquipment>()?.UpdateCardList();
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.ArtifactUpgrade);
        PopupManager.Open<PopupEquipmentUpgradeAll>().InitPopup(ack._makeItemIdList);
        // The number of upgrades is known only from the answer, while the slot for the target
        // mission comes from the request.
        AddMission(DesignCriteria.Data.TYPE.Equip_GradeUp, ack._upgradeCount);
        AddMission(DesignCriteria.Data.TYPE.Equip_GradeUp_Target, ack._upgradeCount, (int)req._slot);
    }
}

public sealed class UpgradeAllEquipmentReq : ReqParam
{
    public DesignEquipment.Data.Slot _slot;
}

public sealed class UpgradeAllEquipmentAck : GoodsAck
{
    public List<int> _makeItemIdList = [];
    public long _upgradeCount;
}
