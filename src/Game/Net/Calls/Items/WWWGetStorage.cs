namespace Brimoth;

public sealed class WWWGetStorage : WWWData<GetStorageReq, GetStorageAck>
{
    public override bool IsGuarded => false;
}

public sealed class GetStorageReq : ReqParam
{
    public Storage.eType _type;
}

public sealed class GetStorageAck : AckParam
{
    public List<Storage> _listData = [];
}
