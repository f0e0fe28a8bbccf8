namespace Brimoth;

public sealed class WWWUseCoupon : WWWData<UseCouponReq, UseCouponAck>
{
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_COUPON_INVALID_CODE => HandledWithToast(ack, 46139),
        STATE.STATE_COUPON_ALREADY_USED => HandledWithToast(ack, 46138),
        STATE.STATE_COUPON_GROUP_ALREADY_USED => HandledWithToast(ack, 46141),
        _ => base.GetAckState(ack),
    };

    protected override void Ack(UseCouponReq req, UseCouponAck ack) => WebConnector.Add<WWWGetLastStorage>().Req();
}

public sealed class UseCouponReq : ReqParam
{
    public string Code = "";
}

public sealed class UseCouponAck : AckParam;
