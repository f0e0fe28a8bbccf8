/*
 * Upgrades one item a requested number of times, books the goods and then updates the open popups.
 */
namespace Brimoth;

public sealed class WWWUpgradeEquipment : WWWData<UpgradeEquipmentReq, UpgradeEquipmentAck>
{
    protected override void Ack(UpgradeEquipmentReq req, UpgradeEquipmentAck ack)
    {
        Gain(ack);
        PopupManager.Find<PopupEquipment>()?.UpdateCardList();
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.ArtifactUpgrade);
        PopupManager.Find<PopupEquipmentUpgrade>()?.Ack();
        AddMission(DesignCriteria.Data.TYPE.Equip_GradeUp, req._count);
        // The request has no slot, so it is looked up by item id; without a row only the general
        // mission counts.
        if (TableManager.Get<DesignEquipment>()?.FindDataFromItemId(req._itemId) is { } row)
        {
            AddMission(DesignCriteria.Data.TYPE.Equip_GradeUp_Target, req._count, (int)row._slot);
        }
    }
}

public sealed class UpgradeEquipmentReq : ReqParam
{
    public int _itemId;
    public long _count;
}

public sealed class UpgradeEquipmentAck : GoodsAck
{
    public int _itemId;
}
