/*
 * Loads the altar's state into AltarManager; the static Ack does the same for an answer without
 * its request.
 */
namespace Brimoth;

public sealed class WWWGetAltar : WWWData<GetAltarReq, GetAltarAck>
{
    public static void Ack(GetAltarAck ack) => AltarManager.Instance.Set(ack._data, contentsFunctionDataUpdate: false);

    protected override void Ack(GetAltarReq req, GetAltarAck ack) => Ack(ack);
}

public sealed class GetAltarReq : ReqParam;

public sealed class GetAltarAck : AckParam
{
    public AltarData _data = new();
}
