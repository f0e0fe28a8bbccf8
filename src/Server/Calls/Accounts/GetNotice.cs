namespace Brimoth.GameServer;

/// <summary>The running notices that the player has not got since the login.</summary>
public sealed class GetNotice : Rule<GetNoticeReq, GetNoticeAck>
{
    protected override GetNoticeAck Answer(Call call, GetNoticeReq request) => new()
    {
        _list =
        [
            .. call.Definitions.Lists.Notices
                .Where(notice => notice.start <= call.Now && call.Now <= notice.end
                    && call.Account.Notes._noticesSeen.Add(notice._idx))
                .Select(notice => new NoticeInfo { _idx = notice._idx, _msg = notice.In(call.Language) }),
        ],
    };
}
