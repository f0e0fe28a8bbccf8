/*
 * Asks for the stored entries of one type, which is written into the request before the inherited
 * Req sends it.
 */
namespace Brimoth;

public sealed class WWWGetStorage : WWWData<GetStorageReq, GetStorageAck>
{
    public override bool IsGuarded => false;

    public bool Req(Storage.eType type)
    {
        GetReq()._type = type;
        return Req();
    }
}

public sealed class GetStorageReq : ReqParam
{
    public Storage.eType _type;
}

public sealed class GetStorageAck : AckParam
{
    public List<Storage> _listData = [];
}
