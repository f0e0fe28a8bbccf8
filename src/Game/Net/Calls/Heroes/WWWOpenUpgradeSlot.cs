/*
 * Opens an upgrade slot: the goods are booked, then the slot named in the request is marked open
 * and an open PopupCharacter updates its preset filter.
 */
namespace Brimoth;

public sealed class WWWOpenUpgradeSlot : WWWData<OpenUpgradeSlotReq, OpenUpgradeSlotAck>
{
    protected override void Ack(OpenUpgradeSlotReq req, OpenUpgradeSlotAck ack)
    {
        Gain(ack);
        UpgradeManager.Instance.UpdateOpenSlot(req._openType, req._slot);
        PopupManager.Find<PopupCharacter>()?.UpdatePresetFilter();
    }
}

public sealed class OpenUpgradeSlotReq : ReqParam
{
    public DesignUpgrade.Data.Type _openType;
    public byte _slot;
}

public sealed class OpenUpgradeSlotAck : GoodsAck;
