/*
 * Answers with the notices whose start and end enclose the present time, both included. The
 * indexes sent are kept in the account's notes, so a repeated call brings only new ones.
 */
namespace Brimoth.GameServer;

/// <summary>The running notices that the player has not got since the login, in his language.</summary>
public sealed class GetNotice : Rule<GetNoticeReq, GetNoticeAck>
{
    protected override GetNoticeAck Answer(Call call, GetNoticeReq request)
    {
        var notes = call.Account.Notes;
        // A change of language forgets what was seen, so the running notices are sent again in the
        // new one.
        if (notes._noticeLanguage != call.Language)
        {
            notes._noticeLanguage = call.Language;
            notes._noticesSeen.Clear();
        }

        // The Add stands last in the condition, so a notice outside its time is not marked as
        // seen.
        return new()
        {
            _list =
            [
                .. call.Definitions.Lists.Notices
                    .Where(notice => notice.start <= call.Now && call.Now <= notice.end && notes._noticesSeen.Add(notice._idx))
                    .Select(notice => new NoticeInfo { _idx = notice._idx, _msg = notice.text.In(call.Language) }),
            ],
        };
    }
}
