/*
 * Loads the server's game configuration into the shared DBGameConfig list.
 */
namespace Brimoth;

public sealed class WWWGetDBGameConfig : WWWData<GetDBGameConfigReq, GetDBGameConfigAck>
{
    public static void Ack(GetDBGameConfigAck ack)
    {
        // Emptied and refilled in place, so holders of the list see the new values; a null answer
        // leaves it empty.
        DBGameConfig._list.Clear();
        DBGameConfig._list.AddRange(ack._list ?? []);
    }

    protected override void Ack(GetDBGameConfigReq req, GetDBGameConfigAck ack) => Ack(ack);
}

public sealed class GetDBGameConfigReq : ReqParam;

public sealed class GetDBGameConfigAck : AckParam
{
    public List<DBGameConfig.Data> _list = [];
}
