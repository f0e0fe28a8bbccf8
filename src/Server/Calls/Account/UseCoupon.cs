/*
 * Looks up a running coupon, notes its code and group as used, and mails the goods only after both
 * checks have passed.
 */
namespace Brimoth.GameServer;

/// <summary>One use for each code and each group of codes; the goods come by mail.</summary>
public sealed class UseCoupon : Rule<UseCouponReq, UseCouponAck>
{
    protected override UseCouponAck Answer(Call call, UseCouponReq request)
    {
        var coupon = call.Definitions.Lists.Coupons.Find(coupon =>
            coupon.Code.Equals(request.Code.Trim(), StringComparison.OrdinalIgnoreCase) && coupon.Start <= call.Now
                && call.Now <= coupon.End)
            ?? throw new Refusal(WWWData.STATE.STATE_COUPON_INVALID_CODE);
        var notes = call.Account.Notes;
        // Add is false when the code is already noted; upper case keeps spellings that differ only
        // in case together.
        if (!notes._coupons.Add(coupon.Code.ToUpperInvariant()))
        {
            throw new Refusal(WWWData.STATE.STATE_COUPON_ALREADY_USED);
        }

        // A group of 0 or less means that the coupon belongs to none.
        if (coupon.Group > 0 && !notes._couponGroups.Add(coupon.Group))
        {
            throw new Refusal(WWWData.STATE.STATE_COUPON_GROUP_ALREADY_USED);
        }

        call.Mail(coupon);
        return new();
    }
}
