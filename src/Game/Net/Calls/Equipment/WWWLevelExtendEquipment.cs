/*
 * Raises an item's level limit: the manager's Grow takes the returned equipment and the goods are
 * booked before any popup is told.
 */
namespace Brimoth;

public sealed class WWWLevelExtendEquipment : WWWData<LevelExtendEquipmentReq, LevelExtendEquipmentAck>
{
    protected override void Ack(LevelExtendEquipmentReq req, LevelExtendEquipmentAck ack)
    {
        EquipmentManager.Instance.Grow(ack._equipment);
        Gain(ack);
        PopupManager.Find<PopupEquipmentExpandLevel>()?.AckExpandLevel();
        // The ego detail popup, when open, is told in place of the equipment popup; the other two
        // calls do not depend on this choice.
        if (PopupManager.Find<PopupEquipment_EgoDetailInfo>() is { } ego)
        {
            ego.AckExpandLevel();
        }
        else
        {
            PopupManager.Find<PopupEquipment>()?.AckExpandLevel();
        }

        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.ArtifactExpandLevel);
    }
}

public sealed class LevelExtendEquipmentReq : ReqParam
{
    public Equipment _equipment = new();
}

public sealed class LevelExtendEquipmentAck : GoodsAck
{
    public Equipment _equipment = new();
}
