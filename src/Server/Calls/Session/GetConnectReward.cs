/*
 * Sends the connect mails that are on today and notes the date, so further calls that day get an
 * empty answer.
 */
namespace Brimoth.GameServer;

/// <summary>The mail of the day, once.</summary>
public sealed class GetConnectReward : Rule<GetConnectRewardReq, GetConnectRewardAck>
{
    protected override GetConnectRewardAck Answer(Call call, GetConnectRewardReq request)
    {
        var notes = call.Account.Notes;
        if (notes._connectMail >= call.Now.Date)
        {
            return new();
        }

        // The day counts as used even when no mail is on; _isReward is then false.
        notes._connectMail = call.Now.Date;
        var mails = call.Definitions.Lists.ConnectMail.FindAll(mail => mail.IsOn(call.Now));
        mails.ForEach(call.Mail);
        return new() { _isReward = mails.Count > 0 };
    }
}
