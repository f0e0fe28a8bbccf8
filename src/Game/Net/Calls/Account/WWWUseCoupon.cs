namespace Brimoth;

public sealed class WWWUseCoupon : WWWData<UseCouponReq, UseCouponAck>;

public sealed class UseCouponReq : ReqParam
{
    public string Code = "";
}

public sealed class UseCouponAck : AckParam;
