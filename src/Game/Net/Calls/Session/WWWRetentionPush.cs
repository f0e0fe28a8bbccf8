namespace Brimoth;

public sealed class WWWRetentionPush : WWWData<RetentionPushReq, RetentionPushAck>
{
    public override short Tries => 255;
}

public sealed class RetentionPushReq : ReqParam;

public sealed class RetentionPushAck : AckParam
{
    public List<RetentionPushReward> _rewardList = [];
}
