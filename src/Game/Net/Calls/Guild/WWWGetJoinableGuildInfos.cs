namespace Brimoth;

public sealed class WWWGetJoinableGuildInfos : WWWData<GetJoinableGuildInfosReq, GetJoinableGuildInfosAck>;

public sealed class GetJoinableGuildInfosReq : ReqParam;

public sealed class GetJoinableGuildInfosAck : AckParam
{
    public List<JoinableGuildInfo> JoinableGuildInfos = [];
}
