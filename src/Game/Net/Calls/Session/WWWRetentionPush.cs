/*
 * Claims the rewards for returning after a push reminder.
 */
namespace Brimoth;

public sealed class WWWRetentionPush : WWWData<RetentionPushReq, RetentionPushAck>
{
    public override short Tries => PersistentTries;

    protected override void Ack(RetentionPushReq req, RetentionPushAck ack)
    {
        if (ack._rewardList is { Count: > 0 } rewards)
        {
            // Reminders of the rewards now received are cancelled, then the last storage is
            // requested; an empty or null list does neither.
            rewards.ForEach(static reward => reward.CancelReminder());
            WebConnector.Add<WWWGetLastStorage>().Req();
        }
    }
}

public sealed class RetentionPushReq : ReqParam;

public sealed class RetentionPushAck : AckParam
{
    public List<RetentionPushReward> _rewardList = [];
}
