/*
 * Loads the player's power stones and their materials into the shared Records.
 */
namespace Brimoth;

public sealed class WWWGetPowerStone : WWWData<GetPowerStoneReq, GetPowerStoneAck>
{
    /// <summary>Also for the login's batches.</summary>
    public static void Ack(GetPowerStoneAck ack) => Global.Instance.Records.Set(ack);

    /// <summary>
    /// Forwards to the static overload, so a single call and a WWWGetGameData batch store the
    /// answer in the same way.
    /// </summary>
    protected override void Ack(GetPowerStoneReq req, GetPowerStoneAck ack) => Ack(ack);
}

public sealed class GetPowerStoneReq : ReqParam;

public sealed class GetPowerStoneAck : AckParam
{
    public List<PowerStone> _powerStoneList = [];
    public List<PowerStoneMaterial> _powerStoneMaterialList = [];
}
