/*
 * Sends a coupon code and turns the answer into a message. Three refusals get a toast of their own
 * in GetAckState, any other result goes to the base class, and Ack confirms the coupon.
 */
namespace Brimoth;

public sealed class WWWUseCoupon : WWWData<UseCouponReq, UseCouponAck>
{
    private const int AcceptedText = 46137;
    private const int InvalidText = 46139;
    private const int UsedText = 46138;
    private const int GroupUsedText = 46141;

    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_COUPON_INVALID_CODE => HandledWithToast(ack, InvalidText),
        STATE.STATE_COUPON_ALREADY_USED => HandledWithToast(ack, UsedText),
        STATE.STATE_COUPON_GROUP_ALREADY_USED => HandledWithToast(ack, GroupUsedText),
        _ => base.GetAckState(ack),
    };

    /// <summary>The player may have left the settings by now.</summary>
    protected override void Ack(UseCouponReq req, UseCouponAck ack)
    {
        InstanceMsg.AddMsg(AcceptedText);
        // The answer has no reward fields of its own, so the storage is asked for with a separate
        // call.
        WebConnector.Add<WWWGetLastStorage>().Req();
    }
}

public sealed class UseCouponReq : ReqParam
{
    public string Code = "";
}

public sealed class UseCouponAck : AckParam;
