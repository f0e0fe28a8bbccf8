namespace Brimoth.GameServer;

public static class Names
{
    /// <summary>Gives the player a new name and returns the one before; refuses with the code that the name screen knows.</summary>
    public static string Change(Call call, string name)
    {
        if (NameRules.CheckUserName(name) is not WWWData.STATE.STATE_SUCCESS and var refusal)
        {
            throw new Refusal(refusal);
        }

        var before = call.User._name;
        if (!name.Equals(before, StringComparison.OrdinalIgnoreCase) && !call.TryReserveName(name))
        {
            throw new Refusal(WWWData.STATE.STATE_USERNAME_EXIST);
        }

        call.User._name = call.NewName = name;
        return before;
    }
}

public sealed class ChangeName : Rule<ChangeNameReq, ChangeNameAck>
{
    protected override ChangeNameAck Answer(Call call, ChangeNameReq request) =>
        new() { _prevUserName = Names.Change(call, request._userName) };
}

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
        if (!notes._coupons.Add(coupon.Code.ToUpperInvariant()))
        {
            throw new Refusal(WWWData.STATE.STATE_COUPON_ALREADY_USED);
        }

        if (coupon.Group > 0 && !notes._couponGroups.Add(coupon.Group))
        {
            throw new Refusal(WWWData.STATE.STATE_COUPON_GROUP_ALREADY_USED);
        }

        call.Mail(coupon);
        return new();
    }
}

/// <summary>No sign-in service can be asked here, so no link is believed.</summary>
public sealed class Integration : Rule<IntegrationReq, IntegrationAck>
{
    protected override IntegrationAck Answer(Call call, IntegrationReq request) => throw new Refusal(Texts.Closed);
}

public sealed class ResetAccount : Rule<ResetAccountReq, ResetAccountAck>
{
    protected override ResetAccountAck Answer(Call call, ResetAccountReq request)
    {
        call.Guilds.RemovePlayer(call.User._id);
        call.IsDeleted = true;
        return new();
    }
}
