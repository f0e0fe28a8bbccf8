namespace Brimoth;

public sealed class WWWGetMyGuildName : WWWData<GetMyGuildNameReq, GetMyGuildNameAck>;

public sealed class GetMyGuildNameReq : ReqParam;

public sealed class GetMyGuildNameAck : AckParam
{
    public string _guildName = "";
}
