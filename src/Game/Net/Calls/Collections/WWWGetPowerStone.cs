/*
 * Loads the power stones and their materials from one answer, through a static Ack that needs no
 * request.
 */
namespace Brimoth;

public sealed class WWWGetPowerStone : WWWData<GetPowerStoneReq, GetPowerStoneAck>
{
    public static void Ack(GetPowerStoneAck ack)
    {
        PowerStoneManager.Instance.SetPowerStoneList(ack._powerStoneList, contentsFunctionDataUpdate: false);
        // Materials are kept in a list of their own, set separately from the stones.
        PowerStoneManager.Instance.SetPowerStoneMaterialList(ack._powerStoneMaterialList);
    }

    protected override void Ack(GetPowerStoneReq req, GetPowerStoneAck ack) => Ack(ack);
}

public sealed class GetPowerStoneReq : ReqParam;

public sealed class GetPowerStoneAck : AckParam
{
    public List<PowerStone> _powerStoneList = [];
    public List<PowerStoneMaterial> _powerStoneMaterialList = [];
}
