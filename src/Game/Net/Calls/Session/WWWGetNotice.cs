/*
 * Fetches the notices and adds the answer's list to NoticeMsg, without clearing anything here
 * first.
 */
namespace Brimoth;

public sealed class WWWGetNotice : WWWData<GetNoticeReq, GetNoticeAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(GetNoticeReq req, GetNoticeAck ack) => NoticeMsg.Add(ack._list);
}

public sealed class GetNoticeReq : ReqParam;

public sealed class GetNoticeAck : AckParam
{
    public List<NoticeInfo> _list = [];
}
