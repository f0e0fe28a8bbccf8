/*
 * Puts material into a power stone slot; the request names only the slot, and the answer brings
 * back both the stone and the material.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWPowerStoneMaterial : WWWData<PowerStoneMaterialReq, PowerStoneMaterialAck>
{
    protected override void Ack(PowerStoneMaterialReq req, PowerStoneMaterialAck ack)
    {
        // Both are stored before the popup is told, so that it can read the new state of stone and
        // material.
        PowerStoneManager.Instance.SetPowerStone(ack._powerStone, contentsFunctionDataUpdate: true);
        PowerStoneManager.Instance.SetPowerStoneMaterial(ack._powerStoneMaterial);
        Gain(ack);
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.PowerStoneMaterial, ack._powerStone._powerStoneId);
        AddMission(TYPE.PowerStone_LevelUp, 1);
    }
}

public sealed class PowerStoneMaterialReq : ReqParam
{
    public int _slot;
}

public sealed class PowerStoneMaterialAck : GoodsAck
{
    public PowerStone _powerStone = new();
    public PowerStoneMaterial _powerStoneMaterial = new();
}
