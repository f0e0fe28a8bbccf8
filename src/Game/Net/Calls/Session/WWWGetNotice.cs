namespace Brimoth;

public sealed class WWWGetNotice : WWWData<GetNoticeReq, GetNoticeAck>
{
    public override bool IsGuarded => false;
}

public sealed class GetNoticeReq : ReqParam;

public sealed class GetNoticeAck : AckParam
{
    public List<NoticeInfo> _list = [];
}
